// The daily value gift: one bundle for money and one for nothing, each day anew.
#include "GameProto/net/DailyGiftMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/shop/SinglePrices.h"

namespace StandIn {
namespace {

const DataFile<net::CSNotifyDailySuperValueGiftCfg> kValueGift("welfare/valueGift");

constexpr auto kValueGiftActivity = ResDef::ActivityType::ACTIVITY_TYPE_DAILY_SUPER_VALUE_GIFT;
// Names of the day's counters. The orders, the free gift and ValueGiftState must use the same
// ones, and the two must differ, since buying and taking are counted apart.
constexpr const char* kBoughtToday = "value gift bought";
constexpr const char* kFreeToday = "value gift taken";

// What it holds stands with the goods that the shop sells.
net::CSNotifyDailySuperValueGiftCfg ValueGiftTerms(const Player&) {
  net::CSNotifyDailySuperValueGiftCfg terms = *kValueGift;
  // If the shop has no such goods, the contents and the rebate stay as the data file gives them.
  if (const PaidGoods* goods = FindPaidGoods(terms.GoodID)) {
    terms.ChargeBootyAwardList = goods->BootyList;
    // Compares the bundle with what its contents would cost one by one. The field is a text, hence
    // the Format.
    terms.RebateCount = Format("{0}", PercentOfPrice(*goods, SinglePrices::OfShops().Of(goods->BootyList)));
  }
  return terms;
}

net::CSNotifyDailySuperValueGiftData ValueGiftState(const Player& player) {
  // Both values come from counters of the current day, so nothing here has to reset them.
  return {.TodayBuyNum = static_cast<int32_t>(player.Count(Period::Day, kBoughtToday)),
          .IsAwardFreeBooty = player.Count(Period::Day, kFreeToday) > 0};
}

net::CSGetDailySuperValueFreeGiftRes TakeFreeGift(Player& player, const net::CSGetDailySuperValueFreeGiftReq&) {
  RequireOpen(player, kValueGiftActivity);
  // The counter is raised after its old value is compared: the first call sees 0 and passes, the
  // second sees 1 and is refused. The activity is checked before, so a request outside its time
  // does not use up the day's gift.
  Require(player.Count(Period::Day, kFreeToday)++ == 0, "今日赠礼已经领取");
  return {.BootyAwardList = player.Grant(kValueGift->FreeBootyAwardList)};
}

}  // namespace

void RegisterValueGiftService(Server& server) {
  Sync<net::CSNotifyDailySuperValueGiftCfg>(server, ValueGiftTerms);
  Sync<net::CSNotifyDailySuperValueGiftData>(server, ValueGiftState);
  Serve<net::CSGetDailySuperValueFreeGiftReq>(server, TakeFreeGift);
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    if (goods.GoodsID != kValueGift->GoodID) return;
    RequireOpen(player, kValueGiftActivity);
    // An order just reads the counter. It goes up in OnPaid, so an order that is not paid costs
    // the player nothing of the limit.
    Require(player.Count(Period::Day, kBoughtToday) < kValueGift->DailyLimitBuyCnt, "今日已购，明日再来");
  });
  OnPaid(server, [](Player& player, Payment& payment) {
    if (payment.goods.GoodsID != kValueGift->GoodID) return;
    ++player.Count(Period::Day, kBoughtToday);
    // std::exchange moves what is to be shown into this receipt and leaves payment.shown empty, so
    // it is not there for a later reader of the payment.
    TellReceipt<net::CSDailySuperValueGiftBuySuccRes>(player, payment, std::exchange(payment.shown, {}));
  });
}

}  // namespace StandIn
