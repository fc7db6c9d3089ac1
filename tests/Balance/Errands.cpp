#include "Balance/Errands.h"

#include "Balance/Tries.h"
#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/ExchangeShopItemConfig.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/ResDef/FiveElemRows.h"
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
#include "GameProto/net/TurntableMessages.h"
#include "GameProto/net/XianJunMessages.h"
#include "standin/rules/Calendar.h"

namespace StandIn {
namespace {

using namespace ResDef;

void ServeSect(ServedRole& role) {
  for (const int64_t sect : All(&MenPaiBaseConfig::MenPaiID)) role.Refusal(net::CSJoinMenPaiReq{Number{sect}});

  const Ids people = All(&MenPaiNpcConfig::NpcID);
  Tries day(role);
  constexpr int kForCoins = 1;
  day.Raise<net::CSMenPaiDonateReq>({kForCoins}).Raise<net::CSMenPaiUpOfficeReq>(UpTo(5));
  day.Raise<net::CSMenPaiNpcQingAnReq>(people).Raise<net::CSMenPaiNpcTalkReq>(people);
  day.Raise<net::CSMenPaiSendNpcGiftReq>(All(&MenPaiNpcGiftConfig::ItemID), people);
  day.Raise<net::CSMakeXiaLvReq>(people).Raise<net::CSXiaLvShuangXiuReq>(people);
  day.Raise<net::CSMenPaiQiYuSelectReq>(All(&MenPaiQiYuConfig::QiYuID), UpTo(2));
  day.Run();

  constexpr uint8_t kAlone = 1;
  while (role.Refusal(net::CSMenPaiStartXiuLianReq{kAlone}).empty()) {
    role.Skip(Table<MenPaiParamConfig>().Only().XiuLianTime);
    role.Refusal(net::CSMenPaiFinishXiuLianReq{});
  }

  // The last one that he may take is the longest, and lasts until tomorrow.
  const Ids tasks = All(&MenPaiTaskConfig::TaskID);
  for (const int64_t task : tasks) role.Refusal(net::CSMenPaiFinishTaskReq{Number{task}});
  for (const int64_t task : tasks) role.Refusal(net::CSMenPaiStartTaskReq{Number{task}});
}

// Where there is no ticket, these would take diamonds in its place.
void UseTickets(ServedRole& role) {
  const StandIn::Player player = role.Player();
  for (const TakeCardConfig& pool : Table<TakeCardConfig>()) {
    const auto isFree = [&] {
      const auto pools = role.Ask<net::CSTakeCardDataRes>(net::CSTakeCardDataReq{}).TakeCardDataList;
      const auto& state = *FindIn(pools, &net::CSTakeCardBaseData::TakeCardType, pool.TakeCardType);
      return state.RemainFreeCount > 0 && state.GetTime <= player.Now();
    };
    while ((player.CountOf(pool.CostItemID) > 0 || isFree()) &&
           role.Refusal(net::CSTakeCardTakeReq{pool.TakeCardType, 1}).empty()) {
    }
  }

  const auto isWishFree = [&] { return role.Last<net::CSNotifyFaBaoSpiritBagData>().IsWishFree != 0; };
  const uint32_t incense = Table<FaBaoSpiritWishConfig>().Find(1)->WishItemID;
  while ((player.CountOf(incense) > 0 || isWishFree()) && role.Refusal(net::CSFaBaoSpiritWishReq{1}).empty()) {
  }

  constexpr int kHighWay = 2;
  const auto hasCharm = [&] {
    const uint8_t star = player.Kept<net::CSNotifyQiYuanCollectData>().CurBDiamondQiYuanPos;
    const auto& row = *Table<QiYuanCollectConfig>().Get(star, kHighWay);
    return player.CanPay(Price::Goods(row.NeedItemID, row.NeedItemCnt));
  };
  while (hasCharm() && role.Refusal(net::CSQiYuanCollectReq{.IsBindDiamond = 1}).empty()) {
  }
}

bool HopesForOffice(ServedRole& role) {
  const auto sect = role.Player().Kept<net::CSNotifyMenPaiData>().MenPaiBaseData;
  return Table<MenPaiOfficeConfig>().Find(sect.MenPaiID, sect.OfficeLevel + 1) != nullptr;
}

// One of each in turn, the dearest first. The crystals of beads are kept for raising the others, and what the role has
// done for its sect for the next office.
void Exchange(ServedRole& role) {
  Tries purchases(role);
  const bool hopesForOffice = HopesForOffice(role);
  for (const int64_t shop : All(&ExchangeShopItemConfig::ShopType)) {
    role.Refusal(net::CSQueryExchangeShopReq{Number{shop}});
    Ids goods;
    for (const ExchangeShopItemConfig& row : Table<ExchangeShopItemConfig>()) {
      const bool isKept = AreSame(row.CurrencyType, CurrencyType::CURRENCY_LINGZHU_CRYSTAL) ||
                          (hopesForOffice && AreSame(row.CurrencyType, CurrencyType::CURRENCY_MENPAI_GONGXIAN));
      if (row.ShopType == shop && !isKept) goods.push_back(row.ShopItemNO);
    }
    purchases.Raise<net::CSExchangeShopBuyReq>(goods, {shop});
  }
  purchases.Raise<net::CSFestivalExchangeExchangeReq>(UpTo(7)).Raise<net::CSXinChunJiziExchangeReq>(UpTo(5));
  purchases.Raise<net::CSFestivalJiziExchangeReq>(UpTo(7));
  purchases.Run();
}

// Each has a free draw once a day, and takes diamonds for the next.
void DrawForFree(ServedRole& role) {
  const uint32_t yesterday = role.Player().Now() - kDay;
  const auto isOpen = [&](ActivityType type) { return RoundOf(role.Player(), type).isOpen; };
  if (role.Last<net::CSNotifyXianJunActData>().LastFreeTime <= yesterday) role.Refusal(net::CSXianJunActTurnReq{1});
  if (isOpen(ActivityType::ACTIVITY_TYPE_TURNTABLE)) {
    for (const net::CSTurnTableEntry& wheel : role.Last<net::CSNotifyTurnTableTurnData>().TurnTableList) {
      if (wheel.LastFreeTime <= yesterday) role.Refusal(net::CSTurntableTurnReq{wheel.TurnTableType, 1});
    }
  }
  if (isOpen(ActivityType::ACTIVITY_TYPE_PEAK_ACT) &&
      role.Last<net::CSNotifyPeakActData>().FreeResetTime <= role.Player().Now()) {
    role.Refusal(net::CSPeakActDrawReq{1});
  }
  if (isOpen(ActivityType::ACTIVITY_TYPE_TIME_LUCK_ACT)) {
    net::CSTimeLuckActChooseAwardReq choice;
    for (const auto& pool : role.Last<net::CSNotifyTimeLuckActCfg>().AwardPoolCfgList) {
      auto prize = pool.BootyAwardCfgList.begin();
      for (const auto& box : role.Last<net::CSNotifyTimeLuckActCfg>().BaseCfgList) {
        if (box.AwardType == pool.AwardType) choice.ChooseDataList.push_back({box.GridID, (prize++)->BootyID});
      }
    }
    role.Refusal(choice);
    if (role.Last<net::CSNotifyTimeLuckActData>().LastFreeTime <= yesterday) {
      role.Refusal(net::CSTimeLuckActLotteryReq{1});
    }
  }
}

void MakeWish(ServedRole& role) {
  role.Refusal(net::CSReceiveWishAwardReq{});
  net::CSChangeWishAwardReq wish = {.Day = RoundOf(role.Player(), ActivityType::ACTIVITY_TYPE_XINCHUN_WISH).day};
  for (uint32_t option = 1; option <= 4; ++option) wish.BootyList.push_back({option});
  role.Refusal(wish);
}

void Celebrate(ServedRole& role) {
  MakeWish(role);
  const Round celebration = RoundOf(role.Player(), ActivityType::ACTIVITY_TYPE_XIANJIE_ACT);
  const Round merger = RoundOf(role.Player(), ActivityType::ACTIVITY_TYPE_MERGESERVER);
  Tries all(role);
  all.Raise<net::CSXianJieActSignAwardReq>({celebration.day}).Raise<net::CSXianJieActTaskAwardReq>(UpTo(11), UpTo(2));
  all.Raise<net::CSXianJieActArcheryReq>().Raise<net::CSXianJieActArcheryAwardReq>({30, 100, 240, 500, 1000});
  all.Raise<net::CSYanHuaActGetItemReq>({1}).Raise<net::CSYanHuaActChouJiangReq>({1});
  all.Raise<net::CSYanHuaActStageAwardReq>(UpTo(5)).Raise<net::CSFuDaiActAwardReq>({merger.day});
  constexpr int kForCoins = 1;
  all.Raise<net::CSThemeActTaskFinishReq>(UpTo(10)).Raise<net::CSThemeActBuyConsumeGiftReq>({kForCoins});
  all.Raise<net::CSGetCumuConsumeAwardReq>(UpTo(10)).Raise<net::CSGetFestCumuConsumeAwardReq>(UpTo(8));
  all.Raise<net::CSXiaKeXingAwardReq>({1});

  all.Raise<net::CSReceiveTreasureHuntTaskReq>(UpTo(6)).Raise<net::CSTreasureHuntExchangeReq>({kForCoins}, {1});
  all.Raise<net::CSTreasureHuntRollDiceReq>({1}).Raise<net::CSReceiveTreasureHuntCircleReq>(UpTo(20));
  // Its second and third offer take diamonds. The final prize is the best that he may choose.
  all.Raise<net::CSCaveTreasureTaskFinishReq>({1, 2, 3, 4, 5, 6, 11, 14})
      .Raise<net::CSCaveTreasureOpenCntAwardReq>({1});
  all.Raise<net::CSCaveTreasureEnterNextRoundReq>();
  all.Run();
  for (bool hasKeys = true; hasKeys;) {
    for (uint32_t prize = 101; prize <= 109; ++prize) role.Refusal(net::CSCaveTreasureSelectFinalReq{prize});
    Tries doors(role);
    doors.Raise<net::CSCaveTreasureOpenPrizeReq>(UpTo(24));
    doors.Run();
    hasKeys = role.Refusal(net::CSCaveTreasureEnterNextRoundReq{}).empty();
  }

  Tries boxes(role);
  boxes.Raise<net::CSGetXianJunActBoxAwardReq>({5, 15, 30, 60, 100});
  boxes.Raise<net::CSGetTurnTableBoxAwardReq>(UpTo(2), {5, 15, 20, 30, 40, 50, 80});
  boxes.Raise<net::CSTimeLuckActRecvAwardReq>({10, 30}).Raise<net::CSDuoBaoActFetchTicketReq>();
  boxes.Raise<net::CSDuoBaoActInputReq>({8, 6, 10, 12, 7, 5, 9, 11}, {5});
  boxes.Raise<net::CSGetPingLunActAwardReq>().Raise<net::CSGetAccountBindActAwardReq>();
  // Their price comes back after some days. The fourth costs all that he saves.
  boxes.Raise<net::CSFreeBuyActReturnAwardReq>(UpTo(3)).Raise<net::CSFreeBuyActBuyReq>({3, 1, 2});
  boxes.Run();
}

}  // namespace

void RunErrands(ServedRole& role) {
  ServeSect(role);
  Celebrate(role);
  DrawForFree(role);
  UseTickets(role);
  Exchange(role);
}

}  // namespace StandIn
