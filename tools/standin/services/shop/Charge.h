// Goods that cost money. A feature lists its own in a paidGoods.json of its folder in content/standin. A payment grants
// their BootyList and counts towards their limits; whatever else it does, the feature does in OnPaid.
#pragma once

#include "GameProto/net/CSGoodsInfoEntry.h"
#include "standin/play/Hook.h"
#include "standin/play/Player.h"

namespace StandIn {

using PaidGoods = net::CSGoodsInfoEntry;

struct Payment {
  const PaidGoods& goods;
  // A right that lasts until a midnight is not for sale to who ordered it before: he wants what is over.
  uint32_t orderTime = 0;
  // Granted so far. The reward window shows what stands here in the end; with nothing it stays shut.
  RewardList shown;
  // Those that the client shows without it. Whoever misses that, since he was on a payment page or his app was killed,
  // sees them in the reward window once he is back.
  RewardList told;
};

// Both come for all goods. OnOrder refuses what can't be bought now, before the order and again before the payment.
inline constexpr Hook<const Player&, const PaidGoods&> OnOrder;
inline constexpr Hook<Player&, Payment&> OnPaid;

// For rewards that the client shows by the feature's own message.
template <class Receipt>
void TellReceipt(Player& player, Payment& payment, const RewardList& rewards) {
  Rewards::Add(payment.told, rewards);
  player.PushAfter(Receipt{.BootyAwardList = rewards});
}

// What a yuan counts for, where recharges are rewarded by diamonds: as many as it buys.
inline constexpr int64_t kDiamondsPerYuan = 10;

// Null for an unknown id.
const PaidGoods* FindPaidGoods(int64_t goodsId);

// How much goods worth so many diamonds are in percent of their price: in full tens, and true in yuan and in dollars.
int PercentOfPrice(const PaidGoods& goods, int64_t worth);

}  // namespace StandIn
