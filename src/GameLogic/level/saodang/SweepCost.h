// What sweeps of a chapter cost the role now: stamina for each, and a ticket or else diamonds.
#pragma once

#include <cstdint>

namespace ResDef {
struct ChapterConfig;
}

namespace TzGame {

struct SweepCost {
  static SweepCost Of(const ResDef::ChapterConfig& chapter, int runs);
  // As many runs as the stamina and the limit of a batch allow, but one at least.
  static int MostRuns(const ResDef::ChapterConfig& chapter);

  // Both say what is missing; the second offers to buy it.
  bool CheckStamina() const;
  bool CheckDiamonds() const;

  uint32_t stamina = 0;
  uint32_t tickets = 0;
  uint32_t diamonds = 0;
  bool isDiscounted = false;  // by a privilege
};

}  // namespace TzGame
