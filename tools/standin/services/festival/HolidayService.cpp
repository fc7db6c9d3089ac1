// The festival of the season: rewards for recharging and for spending, packs, and a word exchange. They work as in the
// welfare centre.
#include "GameProto/net/CSNotifyFestActCfg.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "standin/rules/WordExchange.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/social/Mail.h"
#include "standin/services/welfare/ChargeTiers.h"
#include "standin/services/welfare/LimitedPacks.h"
#include "standin/services/welfare/SuccessiveTiers.h"

namespace StandIn {
namespace {

struct HolidayFile {
  net::CSNotifyFestActCfg festival;
  net::CSGetFestCumuChargeConfRes recharging;
  net::CSGetFestCumuConsumeConfRes spending;
  std::vector<SuccessiveTier> successive;
  net::CSNotifyFestLevelLimitGiftCfg packs;
  net::CSNotifyFestivalJiziCfg words;  // its DailyMaxBootyCnt follows from wordDrops
  WordDrops wordDrops;
  STORED(HolidayFile, festival, recharging, spending, successive, packs, words, wordDrops)
};

const DataFile<HolidayFile> kHoliday("holiday/festival");

constexpr auto kHolidayCharge = ResDef::ActivityType::ACTIVITY_TYPE_FEST_CUMU_CHARGE;
constexpr auto kHolidaySpending = ResDef::ActivityType::ACTIVITY_TYPE_FEST_CUMU_CONSUME;
constexpr auto kHolidaySuccessive = ResDef::ActivityType::ACTIVITY_TYPE_FEST_LIANXU_CHARGE;
constexpr auto kHolidayPacks = ResDef::ActivityType::ACTIVITY_TYPE_FEST_LEVEL_LIMIT_GIFT;
constexpr auto kHolidayWords = ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_JIZI;

void ServeHolidayCharges(Server& server) {
  Sync<net::CSGetFestCumuChargeConfRes>(server, [](const Player&) { return kHoliday->recharging; });
  Sync<net::CSGetFestCumuChargeDataRes>(server, [](const Player& player) {
    const auto sum = static_cast<int32_t>(ThisRound<Thresholds>(player, kHolidayCharge).progress);
    net::CSGetFestCumuChargeDataRes message = {.CumuMoneyNum = sum};
    FillChargeClaims(player, kHolidayCharge, message.FestCumuChargeActAwardRecord);
    return message;
  });
  ServeSynced<net::CSGetFestCumuChargeConfReq>(server);
  ServeSynced<net::CSGetFestCumuChargeDataReq>(server);
  Serve<net::CSGetFestCumuChargeAwardReq>(
      server, [](Player& player, const net::CSGetFestCumuChargeAwardReq& request) -> net::CSGetFestCumuChargeAwardRes {
        const auto& tiers = kHoliday->recharging.FestCumuChargeActEntries;
        return {.BootyAwardList = ClaimChargeTier(player, kHolidayCharge, tiers, request.CumuMoney)};
      });

  Sync<net::CSNotifyFestLianXuChargeCfg>(server, [](const Player&) {
    net::CSNotifyFestLianXuChargeCfg message;
    FillSuccessiveDays(kHoliday->successive, message.LianXuChargeCfgList);
    return message;
  });
  Sync<net::CSNotifyFestLianXuChargeData>(server,
                                          SuccessiveCharges<net::CSNotifyFestLianXuChargeData, kHolidaySuccessive>);
  Sync<net::CSNfFestLianXuChargeAwardData>(server,
                                           SuccessiveClaims<net::CSNfFestLianXuChargeAwardData, kHolidaySuccessive>);
  Serve<net::CSGetFestLianXuChargeAwardReq>(
      server,
      [](Player& player, const net::CSGetFestLianXuChargeAwardReq& request) -> net::CSGetFestLianXuChargeAwardRes {
        return {.BootyAwardList = ClaimSuccessiveTier(player, kHolidaySuccessive, kHoliday->successive, request)};
      });
}

void ServeHolidaySpending(Server& server) {
  Sync<net::CSGetFestCumuConsumeConfRes>(server, [](const Player& player) {
    net::CSGetFestCumuConsumeConfRes message = kHoliday->spending;
    message.EndTime = static_cast<int32_t>(RoundOf(player, kHolidaySpending).endTime);
    return message;
  });
  Sync<net::CSGetFestCumuConsumeDataRes>(server, [](const Player& player) {
    net::CSGetFestCumuConsumeDataRes message;
    FillSpending(player, kHolidaySpending, kHoliday->spending.FestCumuConsumeActEntries,
                 message.FestCumuConsumeMoneyRecord, message.FestCumuConsumeActAwardRecord);
    return message;
  });
  Serve<net::CSGetFestCumuConsumeAwardReq>(
      server,
      [](Player& player, const net::CSGetFestCumuConsumeAwardReq& request) -> net::CSGetFestCumuConsumeAwardRes {
        const auto& tiers = kHoliday->spending.FestCumuConsumeActEntries;
        return {.CumuMoneyLevel = request.CumuMoneyLevel,
                .BootyAwardList = ClaimSpendingTier(player, kHolidaySpending, tiers, request.CumuMoneyLevel)};
      });

  Sync<net::CSNotifyFestLevelLimitGiftCfg>(server, [](const Player&) { return kHoliday->packs; });
  Sync<net::CSNotifyFestLevelLimitGiftData>(server, [](const Player& player) {
    return PackCounts<net::CSNotifyFestLevelLimitGiftData>(player, kHolidayPacks, kHoliday->packs.GiftDataList);
  });
  Serve<net::CSFestLevelLimitGiftBuyReq>(
      server, [](Player& player, const net::CSFestLevelLimitGiftBuyReq& request) -> net::CSFestLevelLimitGiftBuyRes {
        const auto& packs = kHoliday->packs.GiftDataList;
        return {.BootyAwardList = BuyLimitedPack(player, kHolidayPacks, packs, request.DangWei)};
      });
}

void ServeHolidayWords(Server& server) {
  Sync<net::CSNotifyFestivalJiziCfg>(server, [](const Player&) {
    net::CSNotifyFestivalJiziCfg message = kHoliday->words;
    message.DailyMaxBootyCnt = static_cast<uint32_t>(kHoliday->wordDrops.dailyLimit);
    return message;
  });
  Sync<net::CSNotifyFestivalJiziData>(server, [](const Player& player) {
    return WordExchangeCounts<net::CSNotifyFestivalJiziData>(player, kHolidayWords, kHoliday->words.ConfigList);
  });
  Serve<net::CSFestivalJiziExchangeReq>(server, [](Player& player, const net::CSFestivalJiziExchangeReq& request) {
    return ExchangeWords<net::CSFestivalJiziExchangeRes>(player, kHolidayWords, kHoliday->words.ConfigList,
                                                         request.DangWei);
  });
  OnChapterEnded(server, [](Player& player, net::CSFinChapterRes& result) {
    DropWords(player, result, kHolidayWords, WordsOf(kHoliday->words.ConfigList), kHoliday->wordDrops);
  });
}

void SendHolidayLeftovers(Server& server) {
  OnRoundOver<Thresholds>(server, kHolidayCharge, [](Player& player, const Thresholds& round) {
    SendLeftovers(player, "月满金樽", UnclaimedCharges(kHoliday->recharging.FestCumuChargeActEntries, round));
  });
  OnRoundOver<SpendingRound>(server, kHolidaySpending, [](Player& player, const SpendingRound& round) {
    SendLeftovers(player, "良宵豪饮", UnclaimedSpending(kHoliday->spending.FestCumuConsumeActEntries, round));
  });
  OnRoundOver<SuccessiveRound>(server, kHolidaySuccessive, [](Player& player, const SuccessiveRound& round) {
    SendLeftovers(player, "玉兔捣金", UnclaimedSuccessive(kHoliday->successive, round));
  });
}

}  // namespace

void RegisterHolidayService(Server& server) {
  // It names the sprites that the others are shown with.
  Sync<net::CSNotifyFestActCfg>(server, [](const Player&) { return kHoliday->festival; });
  ServeHolidayCharges(server);
  ServeHolidaySpending(server);
  ServeHolidayWords(server);
  OnDeed(server, [](Player& player, const Deed& deed) {
    NoteForChargeTiers(player, deed, kHolidayCharge, kHolidaySpending);
    NoteForSuccessiveTiers(player, deed, kHolidaySuccessive);
  });
  SendHolidayLeftovers(server);
  OnVeteran(server, [](Player& player) {
    for (const auto& [word, count] : {std::pair(43500, 3), {43501, 2}, {43502, 4}, {43503, 2}, {43504, 2}}) {
      player.GrantItem(word, count);
    }
  });
}

}  // namespace StandIn
