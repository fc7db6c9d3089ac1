// Goods whose price is given back some days later, until the activity's grace period is over.
#include "GameProto/ResDef/FashionUpQualityConfig.h"
#include "GameProto/net/LuckyGiftMessages.h"
#include "standin/Service.h"
#include "standin/play/Attributes.h"
#include "standin/rules/Calendar.h"

namespace StandIn {
namespace {

const DataFile<std::vector<net::CSFreeBuyActCfgEntry>> kFreeBuyGoods("welfare/freeBuy");

constexpr auto kFreeBuyActivity = ResDef::ActivityType::ACTIVITY_TYPE_FREE_BUY;

using FreeBuyRecords = net::CSNotifyFreeBuyActData;

const net::CSFreeBuyActCfgEntry& FreeBuyGoods(int32_t id) {
  return Require(FindIn(*kFreeBuyGoods, &net::CSFreeBuyActCfgEntry::AwardItemID, id), "没有这件宝物");
}

// What the costume for which they are exchanged adds at its first star.
uint32_t PowerOf(const RewardList& goods) {
  Attributes sum;
  for (const ResDef::FashionUpQualityConfig& star : Table<ResDef::FashionUpQualityConfig>()) {
    if (star.FashionStar == 1 && AreSame(star.ConsumeItemID, goods.AwardItem[0].AwardItemID)) sum.Add(star.ImpactData);
  }
  return sum.FightValue();
}

net::CSFreeBuyActBuyRes BuyGoodsForReturn(Player& player, const net::CSFreeBuyActBuyReq& request) {
  RequireOpen(player, kFreeBuyActivity);
  const auto& goods = FreeBuyGoods(request.AwardItemID);
  auto& purchase = FindOrAdd(ThisRound<FreeBuyRecords>(player, kFreeBuyActivity).AwardList,
                             &net::CSFreeBuyActDataEntry::AwardItemID, goods.AwardItemID);
  Require(purchase.IsBuy == 0, "此宝已经购得");
  player.Pay(goods.MoneyType, goods.MoneyCnt);
  purchase = {.AwardItemID = goods.AwardItemID, .IsBuy = 1, .BuyTime = player.Now()};
  return {.BootyList = player.Grant(goods.BootyList)};
}

void ReturnPrice(Player& player, const net::CSFreeBuyActReturnAwardReq& request) {
  RequireOpenOrInGrace(player, kFreeBuyActivity);
  const auto& goods = FreeBuyGoods(request.AwardItemID);
  auto& purchase = Require(FindIn(ThisRound<FreeBuyRecords>(player, kFreeBuyActivity).AwardList,
                                  &net::CSFreeBuyActDataEntry::AwardItemID, goods.AwardItemID),
                           "尚未购得此宝");
  Require(purchase.IsReturnAward == 0, "原价已经取回");
  Require(player.Now() >= purchase.BuyTime + goods.ReturnDays * kDay, "归还之日未到");
  purchase.IsReturnAward = 1;
  player.Grant(goods.MoneyType, goods.MoneyCnt);
}

}  // namespace

void RegisterFreeBuyService(Server& server) {
  Sync<net::CSNotifyFreeBuyActCfg>(server, [](const Player& player) {
    net::CSNotifyFreeBuyActCfg config = {.EndTime = RoundOf(player, kFreeBuyActivity).endTime};
    config.AwardList.assign(*kFreeBuyGoods);
    for (net::CSFreeBuyActCfgEntry& goods : config.AwardList) goods.FightVal = PowerOf(goods.BootyList);
    return config;
  });
  Sync<FreeBuyRecords>(server,
                       [](const Player& player) { return ThisRound<FreeBuyRecords>(player, kFreeBuyActivity); });
  Serve<net::CSFreeBuyActBuyReq>(server, BuyGoodsForReturn);
  Serve<net::CSFreeBuyActReturnAwardReq>(server, ReturnPrice);
  OnVeteran(server, [](Player& player) {
    auto& purchases = ThisRound<FreeBuyRecords>(player, kFreeBuyActivity).AwardList;
    purchases.push_back({.AwardItemID = 1, .IsBuy = 1, .BuyTime = player.Now()});
    purchases.push_back({.AwardItemID = 2, .IsBuy = 1, .BuyTime = player.Now() - kDay});
  });
}

}  // namespace StandIn
