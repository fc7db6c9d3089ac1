// Goods for money that an activity sells only so often in each of its rounds. They stand in its data file:
//
//   "gifts": [{"goodsId": 40001, "limit": 1}, {"goodsId": 40002, "dailyLimit": 2}]
//
//   SellLimited<net::CSCaveTreasureBuyGiftRes>(
//       server, kCave, []() -> auto& { return kCavePlan->gifts; },
//       [](auto& player) -> auto& { return ThisRound<CaveVisit>(player, kCave).gifts; });
#pragma once

#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {

struct LimitedGoods {
  uint32_t goodsId = 0;
  // 0: none.
  int limit = 0;
  int dailyLimit = 0;
  STORED(LimitedGoods, goodsId, limit, dailyLimit)

  Offer AsOffer() const { return {.id = goodsId, .goodsId = goodsId, .limit = limit, .dailyLimit = dailyLimit}; }
};

// `bought` gives the purchases in which a player's are counted. With a message that tells of them, that shows the
// rewards; the answer to something free shows them by itself.
template <class Receipt = void>
void SellLimited(Server& server, ResDef::ActivityType activity, auto listed, auto bought) {
  OnOrder(server, [=](const Player& player, const PaidGoods& goods) {
    const auto& all = listed();
    const LimitedGoods* own = FindIn(all, &LimitedGoods::goodsId, goods.GoodsID);
    if (own == nullptr) return;
    RequireOpen(player, activity);
    bought(player).RequireLeft(player, own->AsOffer());
  });
  OnPaid(server, [=](Player& player, Payment& payment) {
    const auto& all = listed();
    const LimitedGoods* own = FindIn(all, &LimitedGoods::goodsId, payment.goods.GoodsID);
    if (own == nullptr) return;
    bought(player).Record(player, own->AsOffer());
    if constexpr (!std::is_void_v<Receipt>) {
      if (payment.goods.Price != 0) TellReceipt<Receipt>(player, payment, std::exchange(payment.shown, {}));
    }
  });
}

}  // namespace StandIn
