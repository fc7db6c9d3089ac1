/*
 * Counts what a role has bought of each offer and holds it to the offer's limits. Buy counts
 * through Record, and Record asks RequireLeft first, so a refused purchase leaves the counts as
 * they were.
 */
#include "standin/rules/Purchases.h"

#include "standin/Refusal.h"
#include "standin/play/Clock.h"
#include "standin/services/shop/Adverts.h"

namespace StandIn {

PurchaseCount Purchases::CountOf(const Player& player, int64_t offerId) const {
  PurchaseCount count = byId.contains(offerId) ? byId.at(offerId) : PurchaseCount();
  // Nothing resets the stored count at midnight. It reads as 0 once the last purchase lies on
  // another day, and the next Record starts from that.
  if (DayOf(count.lastTime) != DayOf(player.Now())) count.today = 0;
  return count;
}

void Purchases::RequireLeft(const Player& player, const Offer& offer, int count) const {
  const PurchaseCount bought = CountOf(player, offer.id);
  // Subtracting instead of adding keeps the check itself from overflowing, and the sum in Record
  // within an int.
  Require(count > 0 && count <= INT32_MAX - bought.total, "数量有误");
  Require(offer.limit == 0 || count <= offer.limit - bought.total, "已达购买上限");
  Require(offer.dailyLimit == 0 || count <= offer.dailyLimit - bought.today, "今日已达购买上限");
}

void Purchases::Record(const Player& player, const Offer& offer, int count) {
  RequireLeft(player, offer, count);
  const PurchaseCount before = CountOf(player, offer.id);
  byId[offer.id] = {before.total + count, before.today + count, player.Now()};
}

RewardList Purchases::Buy(Player& player, const Offer& offer, int count) {
  Require(offer.goodsId == 0, "该礼包需要充值购买");
  // Refuses at the limit before an advert or a payment is asked for.
  Record(player, offer, count);
  if (offer.needsAdvert)
    Require(count == 1 && TakeWatchedAdvert(player, ResDef::AdType::AD_TYPE_ACTIVITY), "请先观看广告");
  player.Pay(Rewards::AsPrice(offer.price) * count);
  return player.Grant(Rewards::Times(offer.rewards, count));
}

}  // namespace StandIn
