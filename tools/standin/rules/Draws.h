// Drawing prizes by weight. The pool is data:
//
//   {"guarantee": 30, "freeSeconds": 86400, "prizes": [{"id": 1, "weight": 5, "rewards": "流云锦", "isGrand": true}]}
//
//   if (!draws.TakeFree(player, *kPool)) player.Pay(price);
//   const Prize& prize = draws.Draw(player, *kPool);
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

struct Prize {
  int64_t id = 0;
  int weight = 0;
  RewardList rewards;
  bool isGrand = false;
  STORED(Prize, id, weight, rewards, isGrand)
};

struct PrizePool {
  std::vector<Prize> prizes;
  bool hasNoRepeats = false;
  // At the latest, this many draws bring a grand prize; 0: never for sure.
  int guarantee = 0;
  // Between two free draws; 0: there are none.
  uint32_t freeSeconds = 0;
  size_t recordCount = 0;
  STORED(PrizePool, prizes, hasNoRepeats, guarantee, freeSeconds, recordCount)
};

// The odds of a prize as players read them: "12.5%".
std::string RateOf(const Prize& prize, const PrizePool& pool);

struct DrawRecord {
  int64_t prizeId = 0;
  uint32_t time = 0;
  STORED(DrawRecord, prizeId, time)
};

struct Draws {
  bool IsFree(const Player& player, const PrizePool& pool) const;
  // Uses up the free draw, if there is one.
  bool TakeFree(const Player& player, const PrizePool& pool);
  // Grants the prize. Refuses when none is left.
  const Prize& Draw(Player& player, const PrizePool& pool);
  // Leaves it to the caller to hand the prize over.
  const Prize& Pick(Player& player, const PrizePool& pool);

  int count = 0;
  int countSinceGrand = 0;
  uint32_t lastFreeTime = 0;
  std::set<int64_t> wonIds;
  std::vector<DrawRecord> records;  // the latest last
  STORED(Draws, count, countSinceGrand, lastFreeTime, wonIds, records)
};

}  // namespace StandIn
