/*
 * Sends the requests that make up a role's day beside fights and raising. Much is simply asked
 * for, with ids taken from the tables and handed to Tries, and a refusal is passed over; a check
 * comes first where asking could cost diamonds or spend what is better kept. State is read anew
 * from the messages that the role holds, so a step sees what those before it have changed. Just
 * the last step, Exchange, needs the refusals of the caller.
 */
#include "Balance/Errands.h"

#include "Balance/Tries.h"
#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/ExchangeShopItemConfig.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/ResDef/FiveElemRows.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/MenPaiRows.h"
#include "GameProto/net/AccountActivityMessages.h"
#include "GameProto/net/ActivityMessages.h"
#include "GameProto/net/CardMessages.h"
#include "GameProto/net/CaveTreasureMessages.h"
#include "GameProto/net/CumulativeChargeMessages.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "GameProto/net/FireworksMessages.h"
#include "GameProto/net/IdleRewardMessages.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/net/LingChiMessages.h"
#include "GameProto/net/LuckyGiftMessages.h"
#include "GameProto/net/MenPaiMessages.h"
#include "GameProto/net/MenPaiStateMessages.h"
#include "GameProto/net/MysteryShopMessages.h"
#include "GameProto/net/ShopMessages.h"
#include "GameProto/net/SnatchTreasureMessages.h"
#include "GameProto/net/SpringFestivalMessages.h"
#include "GameProto/net/SpringWishMessages.h"
#include "GameProto/net/ThemeActivityMessages.h"
#include "GameProto/net/TimeLuckMessages.h"
#include "GameProto/net/TreasureHuntMessages.h"
#include "GameProto/net/TurnTableType.h"
#include "GameProto/net/TurntableMessages.h"
#include "GameProto/net/XianJunMessages.h"
#include "standin/rules/Calendar.h"

namespace StandIn {
namespace {

using namespace ResDef;

void ServeSect(ServedRole& role) {
  for (const int64_t sect : All(&MenPaiBaseConfig::MenPaiID)) role.Try(net::CSJoinMenPaiReq{Number{sect}});

  const Ids people = All(&MenPaiNpcConfig::NpcID);
  Tries day(role);
  constexpr int kForCoins = 1;
  day.Add<net::CSMenPaiDonateReq>({kForCoins}).Add<net::CSMenPaiUpOfficeReq>(UpTo(5));
  day.Add<net::CSMenPaiNpcQingAnReq>(people).Add<net::CSMenPaiNpcTalkReq>(people);
  day.Add<net::CSMenPaiSendNpcGiftReq>(All(&MenPaiNpcGiftConfig::ItemID), people);
  day.Add<net::CSMakeXiaLvReq>(people).Add<net::CSXiaLvShuangXiuReq>(people);
  day.Add<net::CSMenPaiQiYuSelectReq>(All(&MenPaiQiYuConfig::QiYuID), UpTo(2));
  day.Run();

  constexpr uint8_t kAlone = 1;
  // Starting is the test: a refused start ends the loop, and after one that is accepted the
  // training time is skipped so that it can be finished and the next begun.
  while (role.Try(net::CSMenPaiStartXiuLianReq{kAlone})) {
    role.Skip(Table<MenPaiParamConfig>().Only().XiuLianTime);
    role.Try(net::CSMenPaiFinishXiuLianReq{});
  }

  // The last one that he may take is the longest, and lasts until tomorrow.
  const Ids tasks = All(&MenPaiTaskConfig::TaskID);
  // Hands in what was begun the day before, ahead of starting anything new.
  for (const int64_t task : tasks) role.Try(net::CSMenPaiFinishTaskReq{Number{task}});
  for (const int64_t task : tasks) role.Try(net::CSMenPaiStartTaskReq{Number{task}});
}

// Where there is no ticket, these would take diamonds in its place.
void UseTickets(ServedRole& role) {
  const StandIn::Player player = role.Player();
  for (const TakeCardConfig& pool : Table<TakeCardConfig>()) {
    // Asks again before each draw, since a draw can change both the number of free ones left and
    // the time of the next. Both must allow it.
    const auto isFree = [&] {
      const auto pools = role.Ask<net::CSTakeCardDataRes>(net::CSTakeCardDataReq{}).TakeCardDataList;
      const auto& state = *FindIn(pools, &net::CSTakeCardBaseData::TakeCardType, pool.TakeCardType);
      return state.RemainFreeCount > 0 && state.GetTime <= player.Now();
    };
    // Ends when neither a ticket nor a free draw is left, and also at the first refusal; without
    // that, a refused draw would use nothing up and be asked for without end.
    while ((player.CountOf(pool.CostItemID) > 0 || isFree()) &&
           role.Try(net::CSTakeCardTakeReq{pool.TakeCardType, 1})) {
    }
  }

  const auto isWishFree = [&] { return role.Last<net::CSNotifyFaBaoSpiritBagData>().IsWishFree != 0; };
  const uint32_t incense = Table<FaBaoSpiritWishConfig>().Find(1)->WishItemID;
  while ((player.CountOf(incense) > 0 || isWishFree()) && role.Try(net::CSFaBaoSpiritWishReq{1})) {
  }

  constexpr int kHighWay = 2;
  // The price depends on the position reached, which a draw can change, so the row is looked up
  // again before each request.
  const auto hasCharm = [&] {
    const uint8_t star = player.Kept<net::CSNotifyQiYuanCollectData>().CurBDiamondQiYuanPos;
    const auto& row = *Table<QiYuanCollectConfig>().Get(star, kHighWay);
    return player.CanPay(Price::Goods(row.NeedItemID, row.NeedItemCnt));
  };
  while (hasCharm() && role.Try(net::CSQiYuanCollectReq{.IsBindDiamond = 1})) {
  }
}

// Those that no bond asks for become chips, which buy others.
void ResolveSpareCards(ServedRole& role) {
  // Keeps the largest number that any single bond asks for, not their sum: with bonds that need 2
  // and 3 of a card, 3 are kept, and of 5 held 2 are resolved. A card that no bond names gets 0
  // here and goes entirely.
  std::map<uint32_t, int64_t> needs;
  for (const CardYuanfenConfig& bond : Table<CardYuanfenConfig>()) {
    for (const auto& [cardId, count] : bond.YuanFenNeedCardList) {
      needs[cardId] = std::max<int64_t>(needs[cardId], count);
    }
  }
  net::CSCardResolveReq spare;
  for (const net::CSCardData& card : role.Player().Synced<net::CSNotifyCardBagCardData>().CardData) {
    const int64_t count = card.CardNum - needs[card.CardId];
    if (count > 0) spare.ResolveCardData.CardData.push_back({card.CardId, static_cast<int16_t>(count)});
  }
  if (!spare.ResolveCardData.CardData.empty()) role.Try(spare);
}

// True while the office table has a row one level above the present one in his sect. At the top it
// turns false, and Exchange may then spend what he has earned with the sect.
bool HopesForOffice(ServedRole& role) {
  const auto sect = role.Player().Kept<net::CSNotifyMenPaiData>().MenPaiBaseData;
  return Table<MenPaiOfficeConfig>().Find(sect.MenPaiID, sect.OfficeLevel + 1) != nullptr;
}

// Whether a step lacks it, or it is something else than a step's material. Of the cards only those that he rarely
// draws.
bool IsWorthBuying(const Player& player, const ExchangeShopItemConfig& row, const Refusals& refusals) {
  if (const CardConfig* card = Table<CardConfig>().Find(row.ItemID)) {
    return card->Quality >= ColorQuality::COLOR_CHEN && player.HasUseFor(row.ItemID);
  }
  // Goods with a DecomposeMoneyCnt above 0 are taken for a step's material and bought just when
  // the refusals show a lack of them; other goods, and ids that the table does not hold, pass at
  // once.
  const GoodsConfig* goods = Table<GoodsConfig>().Find(row.ItemID);
  return goods == nullptr || goods->DecomposeMoneyCnt == 0 || IsShort(refusals, row.ItemID);
}

// One of each in turn, the dearest first. The crystals of beads are kept for raising the others, and what the role has
// done for its sect for the next office.
void Exchange(ServedRole& role, const Refusals& refusals) {
  Tries purchases(role);
  const bool hopesForOffice = HopesForOffice(role);
  for (const int64_t shop : All(&ExchangeShopItemConfig::ShopType)) {
    role.Try(net::CSQueryExchangeShopReq{Number{shop}});
    Ids goods;
    for (const ExchangeShopItemConfig& row : Table<ExchangeShopItemConfig>()) {
      // Crystals are kept in all cases, the sect's currency just until the highest office is
      // reached.
      const bool isKept = AreSame(row.CurrencyType, CurrencyType::CURRENCY_LINGZHU_CRYSTAL) ||
                          (hopesForOffice && AreSame(row.CurrencyType, CurrencyType::CURRENCY_MENPAI_GONGXIAN));
      if (row.ShopType == shop && !isKept && IsWorthBuying(role.Player(), row, refusals))
        goods.push_back(row.ShopItemNO);
    }
    // Everything is gathered first and bought in one Run, so the shops and the festivals below
    // take turns instead of the first shop using up a currency.
    purchases.Add<net::CSExchangeShopBuyReq>(goods, {shop});
  }
  purchases.Add<net::CSFestivalExchangeExchangeReq>(UpTo(7)).Add<net::CSXinChunJiziExchangeReq>(UpTo(5));
  purchases.Add<net::CSFestivalJiziExchangeReq>(UpTo(7));
  purchases.Run();
}

// Each has a free draw once a day, and takes diamonds for the next.
void DrawForFree(ServedRole& role) {
  // A full day back from now, not midnight: a free draw taken at 10:00 comes back at 10:00 the
  // next day.
  const uint32_t yesterday = role.Player().Now() - kDay;
  const auto isOpen = [&](ActivityType type) { return RoundOf(role.Player(), type).isOpen; };
  if (role.Last<net::CSNotifyXianJunActData>().LastFreeTime <= yesterday) role.Try(net::CSXianJunActTurnReq{1});
  if (isOpen(ActivityType::ACTIVITY_TYPE_TURNTABLE)) {
    for (const net::CSTurnTableEntry& wheel : role.Last<net::CSNotifyTurnTableTurnData>().TurnTableList) {
      if (wheel.LastFreeTime <= yesterday) role.Try(net::CSTurntableTurnReq{wheel.TurnTableType, 1});
    }
  }
  // Here the message holds the time from which the draw is free again, so it is compared with now
  // instead of yesterday.
  if (isOpen(ActivityType::ACTIVITY_TYPE_PEAK_ACT) &&
      role.Last<net::CSNotifyPeakActData>().FreeResetTime <= role.Player().Now()) {
    role.Try(net::CSPeakActDrawReq{1});
  }
  if (isOpen(ActivityType::ACTIVITY_TYPE_TIME_LUCK_ACT)) {
    // Gives each box the next prize from the pool of its own type: if boxes 1 and 4 share a type,
    // box 1 gets that pool's first prize and box 4 its second. The choice is sent before the draw.
    net::CSTimeLuckActChooseAwardReq choice;
    for (const auto& pool : role.Last<net::CSNotifyTimeLuckActCfg>().AwardPoolCfgList) {
      auto prize = pool.BootyAwardCfgList.begin();
      for (const auto& box : role.Last<net::CSNotifyTimeLuckActCfg>().BaseCfgList) {
        if (box.AwardType == pool.AwardType) choice.ChooseDataList.push_back({box.GridID, (prize++)->BootyID});
      }
    }
    role.Try(choice);
    if (role.Last<net::CSNotifyTimeLuckActData>().LastFreeTime <= yesterday) {
      role.Try(net::CSTimeLuckActLotteryReq{1});
    }
  }
}

// Fetches the award of the earlier wish before a new one is made, then wishes for options 1 to 4
// under the day that the round has reached.
void MakeWish(ServedRole& role) {
  role.Try(net::CSReceiveWishAwardReq{});
  net::CSChangeWishAwardReq wish = {.Day = RoundOf(role.Player(), ActivityType::ACTIVITY_TYPE_XINCHUN_WISH).day};
  for (uint32_t option = 1; option <= 4; ++option) wish.BootyList.push_back({option});
  role.Try(wish);
}

// Asks without first finding out which festivals are on; the two rounds are looked up just for the
// day that their requests carry.
void Celebrate(ServedRole& role) {
  MakeWish(role);
  const Round celebration = RoundOf(role.Player(), ActivityType::ACTIVITY_TYPE_XIANJIE_ACT);
  const Round merger = RoundOf(role.Player(), ActivityType::ACTIVITY_TYPE_MERGESERVER);
  Tries all(role);
  all.Add<net::CSXianJieActSignAwardReq>({celebration.day}).Add<net::CSXianJieActTaskAwardReq>(UpTo(11), UpTo(2));
  all.Add<net::CSXianJieActArcheryReq>().Add<net::CSXianJieActArcheryAwardReq>(Of(
      role.Last<net::CSNotifyXianJieActArcheryCfg>().RewardCfgList, &net::CSXianJieActScoreRewardCfgEntry::ScoreCnt));
  all.Add<net::CSYanHuaActGetItemReq>({1}).Add<net::CSYanHuaActChouJiangReq>({1});
  all.Add<net::CSYanHuaActStageAwardReq>(UpTo(5)).Add<net::CSFuDaiActAwardReq>({merger.day});
  constexpr int kForCoins = 1;
  all.Add<net::CSThemeActTaskFinishReq>(UpTo(10)).Add<net::CSThemeActBuyConsumeGiftReq>({kForCoins});
  all.Add<net::CSGetCumuConsumeAwardReq>(UpTo(10)).Add<net::CSGetFestCumuConsumeAwardReq>(UpTo(8));
  all.Add<net::CSXiaKeXingAwardReq>({1});

  all.Add<net::CSReceiveTreasureHuntTaskReq>(UpTo(6)).Add<net::CSTreasureHuntExchangeReq>({kForCoins}, {1});
  all.Add<net::CSTreasureHuntRollDiceReq>({1}).Add<net::CSReceiveTreasureHuntCircleReq>(UpTo(20));
  for (const auto& task : role.Last<net::CSNotifyCaveTreasureCfg>().TaskCfgList) {
    const bool takesDiamonds = AreSame(task.BuyCurType, CurrencyType::CURRENCY_DIAMOND);
    if (!takesDiamonds) all.Add<net::CSCaveTreasureTaskFinishReq>({task.TaskID});
  }
  all.Add<net::CSCaveTreasureOpenCntAwardReq>({1}).Add<net::CSCaveTreasureEnterNextRoundReq>();
  all.Run();
  const Ids finalPrizes =
      Of(role.Last<net::CSNotifyCaveTreasureCfg>().FinalPrizeCfgList, &net::CSCaveTreasurePoolCfgEntry::PoolID);
  // Each turn chooses the final prize, opens doors and asks for the next round; a refusal of that
  // ends the loop. It begins as true because the first round needs no such request.
  for (bool hasKeys = true; hasKeys;) {
    // In the end he has the best that he may choose.
    for (const int64_t prize : finalPrizes) role.Try(net::CSCaveTreasureSelectFinalReq{Number{prize}});
    Tries doors(role);
    doors.Add<net::CSCaveTreasureOpenPrizeReq>(UpTo(24));
    doors.Run();
    hasKeys = role.Try(net::CSCaveTreasureEnterNextRoundReq{});
  }

  Tries boxes(role);
  boxes.Add<net::CSGetXianJunActBoxAwardReq>(
      Of(role.Last<net::CSNotifyXianJunActCfg>().WeeklyCumuBootyCfgList, &net::CSWeeklyCumuBootyCfgEntry::CumuCnt));
  for (const auto& box : role.Last<net::CSNotifyTurnTableBoxCfg>().TurnTableBoxBootyCfgList) {
    const bool isForPayers = AreSame(box.TurnTableType, net::TurnTableType::TURN_TABLE_TYPE_CHARGE);
    if (!isForPayers) boxes.Add<net::CSGetTurnTableBoxAwardReq>({box.TurnTableType}, {box.NeedTurnCnt});
  }
  boxes.Add<net::CSTimeLuckActRecvAwardReq>(
      Of(role.Last<net::CSNotifyTimeLuckActCfg>().ProgressAwardCfgList, &net::CSTimeLuckProgressCfgEntry::LotteryCnt));
  boxes.Add<net::CSDuoBaoActFetchTicketReq>();
  // The treasures that he likes best come first.
  boxes.Add<net::CSDuoBaoActInputReq>({8, 6, 10, 12, 7, 5, 9, 11}, {5});
  boxes.Add<net::CSGetPingLunActAwardReq>().Add<net::CSGetAccountBindActAwardReq>();
  // Their price comes back after some days. The fourth costs all that he saves.
  boxes.Add<net::CSFreeBuyActReturnAwardReq>(UpTo(3)).Add<net::CSFreeBuyActBuyReq>({3, 1, 2});
  boxes.Run();
}

}  // namespace

// The order carries things along: what the sect and the festivals bring can be used by the draws,
// the draws bring cards that ResolveSpareCards then counts, and the chips are at hand when
// Exchange buys.
void RunErrands(ServedRole& role, const Refusals& refusals) {
  ServeSect(role);
  Celebrate(role);
  DrawForFree(role);
  UseTickets(role);
  ResolveSpareCards(role);
  Exchange(role, refusals);
}

}  // namespace StandIn
