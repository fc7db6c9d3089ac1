// Goods whose price is given back some days later: to whoever asks until the grace is over, and then by mail.
#include "GameProto/ResDef/FashionUpQualityConfig.h"
#include "GameProto/net/LuckyGiftMessages.h"
#include "standin/Service.h"
#include "standin/play/Attributes.h"
#include "standin/rules/Calendar.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Sells goods for a currency and gives the same amount back once ReturnDays have passed. Buying
// writes an entry with its time into the round's AwardList, fetching the price sets IsReturnAward
// on that entry, and the end of the round mails whatever entries are bought but not returned. That
// list is the only state: it is synced to the client as it stands, and it decides whether a player
// has a grace period at all. Buying needs an open round, while fetching also works in the grace.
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
  // FindOrAdd gives a new entry with IsBuy 0 on the first purchase, so one check below serves both
  // new and known goods.
  auto& purchase = FindOrAdd(ThisRound<FreeBuyRecords>(player, kFreeBuyActivity).AwardList,
                             &net::CSFreeBuyActDataEntry::AwardItemID, goods.AwardItemID);
  Require(purchase.IsBuy == 0, "此宝已经购得");
  player.Pay(goods.MoneyType, goods.MoneyCnt);
  // Replaces the whole entry, which also puts IsReturnAward back to its default; PricesToReturn
  // and ReturnPrice start from that.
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
  // Counts from the moment of purchase and not from midnight: with ReturnDays 3, goods bought at
  // noon on Monday give their price back from noon on Thursday.
  Require(player.Now() >= purchase.BuyTime + goods.ReturnDays * kDay, "归还之日未到");
  // Set before the money is granted, so that a second request stops at the IsReturnAward check.
  purchase.IsReturnAward = 1;
  player.Grant(goods.MoneyType, goods.MoneyCnt);
}

// Adds up the prices still owed, without asking for ReturnDays: when the round ends, a purchase
// made yesterday is paid back as well. Recorded ids must stay in the data file, since FreeBuyGoods
// looks them up through Require.
RewardList PricesToReturn(const FreeBuyRecords& records) {
  RewardList prices;
  for (const net::CSFreeBuyActDataEntry& purchase : records.AwardList) {
    if (purchase.IsBuy == 0 || purchase.IsReturnAward != 0) continue;
    const auto& goods = FreeBuyGoods(purchase.AwardItemID);
    Rewards::Add(prices, Rewards::Money(goods.MoneyType, goods.MoneyCnt));
  }
  return prices;
}

}  // namespace

void RegisterFreeBuyService(Server& server) {
  Sync<net::CSNotifyFreeBuyActCfg>(server, [](const Player& player) {
    net::CSNotifyFreeBuyActCfg config = {.EndTime = RoundOf(player, kFreeBuyActivity).endTime};
    config.AwardList.assign(*kFreeBuyGoods);
    // FightVal is worked out on the copy for the client, so a value in the data file would be
    // overwritten here.
    for (net::CSFreeBuyActCfgEntry& goods : config.AwardList) goods.FightVal = PowerOf(goods.BootyList);
    return config;
  });
  Sync<FreeBuyRecords>(server,
                       [](const Player& player) { return ThisRound<FreeBuyRecords>(player, kFreeBuyActivity); });
  Serve<net::CSFreeBuyActBuyReq>(server, BuyGoodsForReturn);
  Serve<net::CSFreeBuyActReturnAwardReq>(server, ReturnPrice);
  // The grace is for those who are still owed a price; with nothing bought, or everything
  // returned, the list is empty and the answer is false.
  OnGrace(server, kFreeBuyActivity, [](const Player& player) {
    return !PricesToReturn(ThisRound<FreeBuyRecords>(player, kFreeBuyActivity)).AwardItem.empty();
  });
  OnRoundOver<FreeBuyRecords>(server, kFreeBuyActivity, [](Player& player, const FreeBuyRecords& records) {
    SendLeftovers(player, "零元购", PricesToReturn(records));
  });
  OnVeteran(server, [](Player& player) {
    auto& purchases = ThisRound<FreeBuyRecords>(player, kFreeBuyActivity).AwardList;
    purchases.push_back({.AwardItemID = 1, .IsBuy = 1, .BuyTime = player.Now()});
    // Bought one kDay ago, so with ReturnDays 1 its price can be fetched at once, while that of
    // goods 1, bought just now, cannot.
    purchases.push_back({.AwardItemID = 2, .IsBuy = 1, .BuyTime = player.Now() - kDay});
  });
}

}  // namespace StandIn
