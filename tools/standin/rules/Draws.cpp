/*
 * Draws prizes by weight and keeps what later draws depend on: the draws since the last grand
 * prize, the ids won and the time of the last free draw. Pick chooses and records, and Draw adds
 * the grant. Neither asks for a payment, so TakeFree or a price comes before them.
 */
#include "standin/rules/Draws.h"

#include "QorProtoBase/Format.h"
#include "standin/Refusal.h"

namespace StandIn {

std::string RateOf(const Prize& prize, const PrizePool& pool) {
  int64_t total = 0;
  for (const Prize& each : pool.prizes) total += each.weight;
  // In tenths of a percent, rounded down: weight 1 of 8 gives 125, shown as 12.5%.
  const int64_t tenths = total == 0 ? 0 : int64_t{prize.weight} * 1000 / total;
  return tenths % 10 == 0 ? Format("{0}%", tenths / 10) : Format("{0}.{1}%", tenths / 10, tenths % 10);
}

bool Draws::IsFree(const Player& player, const PrizePool& pool) const {
  return pool.freeSeconds != 0 && player.Now() >= lastFreeTime + pool.freeSeconds;
}

bool Draws::TakeFree(const Player& player, const PrizePool& pool) {
  if (!IsFree(player, pool)) return false;
  lastFreeTime = player.Now();
  return true;
}

const Prize& Draws::Draw(Player& player, const PrizePool& pool) {
  const Prize& prize = Pick(player, pool);
  player.Grant(prize.rewards);
  return prize;
}

const Prize& Draws::Pick(Player& player, const PrizePool& pool) {
  const auto isLeft = [&](const Prize& prize) { return !pool.hasNoRepeats || !wonIds.contains(prize.id); };
  const Prize* hit = nullptr;
  // With a guarantee of 30, the draw after 29 without a grand prize picks among grand ones only.
  if (pool.guarantee > 0 && countSinceGrand + 1 >= pool.guarantee) {
    // One of the weight 0 comes only in this way.
    hit = player.Luck().ByWeight(pool.prizes, [&](const Prize& prize) {
      return isLeft(prize) && prize.isGrand ? std::max(prize.weight, 1) : 0;
    });
  }
  // Also reached when the guarantee is due but no grand prize is left to win.
  if (hit == nullptr) {
    hit = player.Luck().ByWeight(pool.prizes, [&](const Prize& prize) { return isLeft(prize) ? prize.weight : 0; });
  }
  const Prize& prize = Require(hit, "奖品已全部抽完");

  ++count;
  countSinceGrand = prize.isGrand ? 0 : countSinceGrand + 1;
  wonIds.insert(prize.id);
  records.push_back({prize.id, player.Now()});
  if (records.size() > pool.recordCount) records.erase(records.begin());
  return prize;
}

}  // namespace StandIn
