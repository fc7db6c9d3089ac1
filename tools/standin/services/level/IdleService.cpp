// Idle rewards gather minute by minute once the first chapter is cleared, and spare stamina is traded for a journey.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/CSExchangeExtraStmaReq.h"
#include "GameProto/net/CSExchangeExtraStmaRes.h"
#include "GameProto/net/CSFetchGuaJiAwardReq.h"
#include "GameProto/net/CSFetchGuaJiAwardRes.h"
#include "standin/Service.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/ChapterRun.h"
#include "standin/services/level/Sweeps.h"
#include "standin/services/role/RoleViews.h"

namespace StandIn {
namespace {

using ResDef::CurrencyType;
using ResDef::FuncIdDef;

constexpr int kIdleDifficulty = static_cast<int>(ResDef::LevelDifficultType::DifficultNormal);
constexpr uint32_t kVeteranIdleSeconds = 3 * kHour;

// Goods come at the end of so many minutes, and those that had begun at the last fetch count for the next ones.
struct IdleCount {
  int64_t minutes = 0;  // that are in the rewards already, with the begun ones
  int64_t begunSeconds = 0;
  STORED(IdleCount, minutes, begunSeconds)
};

const ResDef::ChapterConfig& IdleChapter(const Player& player) {
  return ChapterRow({UnlockedChapterId(player), kIdleDifficulty});
}

int64_t IdleSeconds(const Player& player) { return int64_t{player.Now()} - player.Data().GuaJiData.LastFetchTime; }

int64_t SecondsPerThrow() { return std::max(IntParam(FuncIdDef::GuaJiBootyAwardInterval), int{kMinute}); }

// With those that had begun before the last fetch.
int64_t GatheringSeconds(const Player& player) {
  return player.Kept<IdleCount>().begunSeconds +
         std::min<int64_t>(IdleSeconds(player), IntParam(FuncIdDef::GuaJiMaxTime));
}

void BeginIdling(Player& player, uint32_t since, int64_t begunSeconds = 0) {
  player.Data().GuaJiData = {.IsOpen = 1, .LastFetchTime = since};
  player.Kept<IdleCount>() = {.minutes = begunSeconds / kMinute, .begunSeconds = begunSeconds};
}

void GatherIdleRewards(Player& player) {
  if (!player.Data().GuaJiData.IsOpen) {
    if (HasCleared(player, {1, kIdleDifficulty})) BeginIdling(player, player.Now());
    return;
  }
  if (IdleSeconds(player) < 0) {  // the clock was set back; what has gathered stays
    player.Data().GuaJiData.LastFetchTime = player.Now();
    player.Kept<IdleCount>().minutes = player.Kept<IdleCount>().begunSeconds / kMinute;
  }
  const int64_t minutes = GatheringSeconds(player) / kMinute;
  const int64_t counted = std::as_const(player).Kept<IdleCount>().minutes;
  if (minutes <= counted) return;
  player.Kept<IdleCount>().minutes = minutes;

  const ResDef::ChapterConfig& chapter = IdleChapter(player);
  const auto& level = Require(Table<ResDef::PlayerExpConfig>().Get(player.Base().Level), Refusal::ServerFault);
  const float factor = 1 + player.Data().AttrData.GuaJiRewardRatio;
  const auto gained = [&](int64_t aMinute) {
    return static_cast<int64_t>(factor * static_cast<float>(aMinute)) * (minutes - counted);
  };
  RewardList& gathered = player.Data().GuaJiData.BootyList;
  // The tables give gold by the second, and cultivation by the minute.
  Rewards::Add(gathered, Rewards::Money(CurrencyType::CURRENCY_GOLD, gained(chapter.GuaJiGoldValue * kMinute)));
  Rewards::Add(gathered, Rewards::Money(CurrencyType::CURRENCY_XIUWEI, gained(level.GuaJiXiuWei)));

  const int64_t minutesAThrow = SecondsPerThrow() / kMinute;
  for (int64_t thrown = counted / minutesAThrow; thrown < minutes / minutesAThrow; ++thrown) {
    Rewards::Add(gathered, Rewards::Roll(chapter.GuaJiItemBooty, player.Base().Level, player.Luck()));
  }
}

net::CSFetchGuaJiAwardRes FetchIdleRewards(Player& player, const net::CSFetchGuaJiAwardReq&) {
  Require(player.Data().GuaJiData.IsOpen != 0, "通关第一章后开启挂机");
  Require(IdleSeconds(player) >= IntParam(FuncIdDef::GuaJiFetchAwardInterval), "奖励还在积攒，稍后再来领取");
  GatherIdleRewards(player);
  const RewardList gathered = player.Data().GuaJiData.BootyList;
  BeginIdling(player, player.Now(), GatheringSeconds(player) % SecondsPerThrow());
  player.Did({kFetchedIdleDeed});
  return {.BootyList = player.Grant(gathered)};
}

// In whole lots, each with a throw of the newest chapter's booty.
net::CSExchangeExtraStmaRes TradeSpareStamina(Player& player, const net::CSExchangeExtraStmaReq&) {
  const int64_t lotSize = std::max(IntParam(FuncIdDef::StmaExchangeBootyMinNum), 1);
  const int64_t lots = player.Base().ExtraStma / lotSize;
  Require(lots > 0, "备用体力不足");
  player.Pay(CurrencyType::CURRENCY_EXTRA_STMA, lots * lotSize);
  RewardList rewards =
      Rewards::Money(CurrencyType::CURRENCY_EXP, lots * lotSize * IntParam(FuncIdDef::StmaExchangeExpRate));
  for (int64_t lot = 0; lot < lots; ++lot) {
    Rewards::Add(rewards, Rewards::Roll(IdleChapter(player).SaoDangBootyListID, player.Base().Level, player.Luck()));
  }
  return {.BootyList = player.Grant(rewards)};
}

// "idle 3": as if he had last fetched three hours earlier. The clock stays.
void IdleByGm(Player& player, GmLine& line) {
  const int64_t hours = line.Number(0, 1);
  Require(hours > 0 && hours <= 1000, "小时数须在1到1000之间");
  if (!player.Data().GuaJiData.IsOpen) BeginIdling(player, player.Now());
  player.Data().GuaJiData.LastFetchTime -= static_cast<uint32_t>(hours) * kHour;
  GatherIdleRewards(player);
}

}  // namespace

void RegisterIdleService(Server& server) {
  OnTick(server, GatherIdleRewards);
  OnVeteran(server, [](Player& player) { BeginIdling(player, player.Now() - kVeteranIdleSeconds); });
  Serve<net::CSFetchGuaJiAwardReq>(server, FetchIdleRewards);
  Serve<net::CSExchangeExtraStmaReq>(server, TradeSpareStamina);
  OnGm(server, "idle", IdleByGm);
}

}  // namespace StandIn
