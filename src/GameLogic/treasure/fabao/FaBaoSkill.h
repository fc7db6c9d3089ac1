// One of the four skills of a magic treasure, as its row and its dialogs show it.
#pragma once

#include <vector>

#include "GameLogic/common/growth/UnitSkill.h"

namespace TzGame {

class FaBaoData;

struct FaBaoSkill {
  // Those that the tables have, in order of their positions.
  static std::vector<FaBaoSkill> AllOf(const FaBaoData& data, uint32_t faBaoType);

  // It is empty for a position without a skill.
  static FaBaoSkill At(const FaBaoData& data, uint32_t faBaoType, uint32_t skillPos);

  uint32_t position = 0;
  UnitSkill skill = {};
};

}  // namespace TzGame
