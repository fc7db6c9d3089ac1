// One of the five skills of a transformation (BianShen), as its row and its dialogs show it.
#pragma once

#include <vector>

#include "GameLogic/common/growth/UnitSkill.h"

namespace TzGame {

class BianShenData;

struct BianShenSkill {
  // Those that the tables have, in order of their positions.
  static std::vector<BianShenSkill> AllOf(const BianShenData& data, uint32_t bianShenType);
  // It is empty for a position without a skill.
  static BianShenSkill At(const BianShenData& data, uint32_t bianShenType, uint32_t skillPos);

  bool CanLevelUp() const { return skill.IsLearned() && skill.CanAdvance(); }

  uint32_t position = 0;
  // A skill that every star has stays as it is.
  bool hasStarGate = false;
  UnitSkill skill = {};
};

}  // namespace TzGame
