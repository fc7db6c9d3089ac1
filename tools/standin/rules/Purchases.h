// Offers that can be bought only so often. The offers are data:
//
//   {"id": 1, "rewards": "玄铁×10", "price": "元宝×60", "limit": 3}      currencies and goods; no price: free
//   {"id": 2, "rewards": "钱袋", "needsAdvert": true, "dailyLimit": 1}   after an advert of the type "activity"
//   {"id": 3, "rewards": "流云锦", "goodsId": 40001, "limit": 1}         for money
//
// One for money calls RequireLeft in OnOrder, and Record in OnPaid, as SellLimited does for a list of them.
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

struct Offer {
  int64_t id = 0;
  std::string text;  // in those windows that name their offers
  RewardList rewards;
  RewardList price;
  bool needsAdvert = false;
  uint32_t goodsId = 0;
  // 0: none.
  int limit = 0;
  int dailyLimit = 0;
  STORED(Offer, id, text, rewards, price, needsAdvert, goodsId, limit, dailyLimit)
};

struct PurchaseCount {
  int total = 0;
  int today = 0;
  uint32_t lastTime = 0;
  STORED(PurchaseCount, total, today, lastTime)
};

struct Purchases {
  PurchaseCount CountOf(const Player& player, int64_t offerId) const;
  void RequireLeft(const Player& player, const Offer& offer, int count = 1) const;
  // Takes the price and grants the rewards. Refuses an offer that costs money.
  RewardList Buy(Player& player, const Offer& offer, int count = 1);
  // Only checks the limits and counts, for what is priced or given in another way.
  void Record(const Player& player, const Offer& offer, int count = 1);

  std::map<int64_t, PurchaseCount> byId;
  STORED(Purchases, byId)
};

}  // namespace StandIn
