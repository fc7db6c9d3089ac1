// Rewarded adverts: their limits, and the rewards of those that belong to no other feature.
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/net/AdvertMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/shop/Adverts.h"

namespace StandIn {
namespace {

using ResDef::AdType;
using ResDef::CurrencyType;

const DataFile<net::CSNotifyAdConfig> kAdverts("shop/adverts");

// On phones of the home area the advert's provider tells the server when the film has ended. Here a pause stands for
// it.
constexpr double kFilmSeconds = 5;

// KeepAdvertForLater and TakeWatchedAdvert meet only through this name, so both must build it
// here. The type's number in it gives each type its own count.
std::string UnusedAdvertsName(AdType type) { return Format("unused adverts {0}", static_cast<int>(type)); }

// For these types the first BootyParam is the limit for one battle. Other types use the same field
// for something else, such as the gold advert.
bool IsLimitedInBattle(AdType type) {
  return type == AdType::AD_TYPE_LEVEL_UP_SKILL || type == AdType::AD_TYPE_OPEN_BOX_SKILL;
}

net::CSNotifyAdConfig ServedAdverts(const Player& player) {
  // A copy, because the loop closes entries for this server and must not change the loaded file.
  // Entries that the file itself closes stay closed.
  net::CSNotifyAdConfig adverts = *kAdverts;
  for (net::CSAdConfigEntry& entry : adverts.AdTypeConfigList) {
    if (OnAdvert.Find(player.GetServer(), static_cast<AdType>(entry.AdType)) == nullptr) entry.IsClose = 1;
  }
  return adverts;
}

net::CSWatchAdRewardRes RewardAdvert(Player& player, int32_t typeNumber, const List<int32_t>& params) {
  const auto type = static_cast<AdType>(typeNumber);
  RequireOpen(player, ResDef::ActivityType::ACTIVITY_TYPE_WATCH_AD);
  const net::CSAdConfigEntry* config = FindIn(kAdverts->AdTypeConfigList, &net::CSAdConfigEntry::AdType, type);
  const auto* reward = OnAdvert.Find(player.GetServer(), type);
  // The same conditions as in ServedAdverts, checked again since the client may ask for a type
  // that it was shown as closed.
  Require(config != nullptr && !config->IsClose && reward != nullptr, "暂时没有可看的广告");

  net::CSWatchAdRewardRes answer = {.AdType = typeNumber};
  const auto* isHeld = OnAdvertAgain.Find(player.GetServer(), type);
  // Has to come before the counters below, or repeating a lost answer would cost another watch of
  // the day.
  if (isHeld != nullptr && (*isHeld)(player, answer)) return answer;

  auto& watched =
      FindOrAdd(player.Synced<net::CSNotifyAdData>().AdTypeDataList, &net::CSAdTypeDataEntry::AdType, typeNumber);
  // Raised first and compared afterwards: with a limit of 3, the third watch passes and the fourth
  // is refused. As in the other limits, the refusal must take the count back.
  Require(++watched.DailyWatchNum <= config->DailyMaxWatchNum, "今日的观看次数已用完");
  if (IsLimitedInBattle(type)) {
    Require(std::cmp_less_equal(++watched.InsideWatchCnt, config->BootyParam[0]), "本场战斗的观看次数已用完");
  }
  watched.LastWatchTime = player.Now();

  // Assigned before the feature's handler runs, since the handlers add their own rewards to this
  // list and would otherwise be overwritten.
  answer.BootyList = player.Grant(config->BootyList);
  (*reward)(player, {*config, params, answer});
  player.Did({Deed::kWatchedAdvert, 1, typeNumber});
  return answer;
}

void GiveAdvertGold(Player& player, const WatchedAdvert& advert) {
  // The gold depends on the furthest story chapter at normal difficulty. A chapter without a row
  // is a fault of the server's data and not something that the player did wrong.
  const auto& chapter = Require(
      Table<ResDef::ChapterConfig>().Get(UnlockedChapterId(player), ResDef::LevelDifficultType::DifficultNormal),
      Refusal::ServerFault);
  // The first parameter counts minutes, and the chapter's value is taken for each second: 120
  // minutes at a value of 2 give 120 * 2 * 60 = 14400 gold. Fractions are cut off at the end.
  const auto gold = static_cast<int64_t>(advert.config.BootyParam[0] * chapter.GuaJiGoldValue * kMinute);
  Rewards::Add(advert.answer.BootyList, player.Grant(CurrencyType::CURRENCY_GOLD, gold));
}

void GiveAdvertXiuWei(Player& player, const WatchedAdvert& advert) {
  // The amount is rolled between the second and third parameters.
  const int amount = player.Luck().Between(advert.config.BootyParam[1], advert.config.BootyParam[2]);
  Rewards::Add(advert.answer.BootyList, player.Grant(CurrencyType::CURRENCY_XIUWEI, amount));
}

void KeepAdvertForLater(Player& player, const WatchedAdvert& advert) {
  ++player.Count(Period::Day, UnusedAdvertsName(static_cast<AdType>(advert.config.AdType)));
}

}  // namespace

bool TakeWatchedAdvert(Player& player, AdType type) {
  // A reference into the day's counts, so the decrement below is what uses up the advert. At zero
  // nothing is changed, and the count can't fall below it.
  int64_t& unused = player.Count(Period::Day, UnusedAdvertsName(type));
  if (unused == 0) return false;
  --unused;
  return true;
}

void ResetAdvertsOfBattle(Player& player) {
  // Only the count of the battle starts over; the day's count goes on, and the new day's hook
  // resets that one.
  for (auto& watched : player.Synced<net::CSNotifyAdData>().AdTypeDataList) watched.InsideWatchCnt = 0;
}

void RegisterAdvertService(Server& server) {
  Sync<net::CSNotifyAdConfig>(server, ServedAdverts);
  Sync<net::CSNotifyAdData>(server);
  OnNewDay(server, [](Player& player) {
    for (auto& watched : player.Synced<net::CSNotifyAdData>().AdTypeDataList) watched.DailyWatchNum = 0;
  });

  Serve<net::CSWatchAdLogReq>(server, [](Player&, const auto&) {});
  Serve<net::CSWatchAdRewardReq>(
      server, [](Player& player, const auto& request) { return RewardAdvert(player, request.AdType, request.Param); });
  Serve<net::CSAdSaveParamReq>(server, [](Player& player, const net::CSAdSaveParamReq& request) {
    // The request is captured by value, because it is handled only after the pause. All limits are
    // checked then as well, and the result goes out as a push, since the request itself has been
    // dealt with by that time.
    player.Later(kFilmSeconds,
                 [request](Player& later) { later.PushAfter(RewardAdvert(later, request.AdType, request.Param)); });
  });

  OnAdvert(server, AdType::AD_TYPE_STMA, [](Player& player, const WatchedAdvert& advert) {
    Rewards::Add(advert.answer.BootyList, player.Grant(CurrencyType::CURRENCY_STMA, advert.config.BootyParam[1]));
  });
  OnAdvert(server, AdType::AD_TYPE_GOLD, GiveAdvertGold);
  OnAdvert(server, AdType::AD_TYPE_XIUWEI, GiveAdvertXiuWei);
  // These types give nothing beyond the config's own rewards. The watch is only counted, until the
  // feature asks TakeWatchedAdvert for it.
  OnAdvert(server, AdType::AD_TYPE_ACTIVITY, KeepAdvertForLater);
  OnAdvert(server, AdType::AD_TYPE_BOX, KeepAdvertForLater);
}

}  // namespace StandIn
