// The rule of a unit's next star, which either of two materials pays for.
#pragma once

#include "GameLogic/common/growth/GrowthUnit.h"

namespace TzGame {

struct UnitBreak {
  bool HasLevel() const { return unit.level >= needLevel; }
  // The special one while enough of it is held, else the normal one; 0 when neither is.
  uint32_t MaterialAtHand() const {
    for (const Cost& cost : {special, normal}) {
      if (cost.itemId != 0 && cost.HasItem()) return cost.itemId;
    }
    return 0;
  }
  bool IsPossible() const { return unit.isActive && HasLevel() && hasNextStar && MaterialAtHand() != 0; }

  GrowthUnit unit;
  uint32_t needLevel = 0;  // of the unit
  bool hasNextStar = false;
  Cost special = {};
  Cost normal = {};
};

}  // namespace TzGame
