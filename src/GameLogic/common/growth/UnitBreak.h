// The rule of a unit's next star, which either of two materials pays for.
#pragma once

#include "GameLogic/common/growth/GrowthUnit.h"

namespace TzGame {

struct UnitBreak {
  // `star` and `next` are the rows of its star and of the one after. They differ in which column names the level.
  template <class StarRow>
  static UnitBreak Of(const GrowthUnit& unit, uint32_t needLevel, const StarRow* star, const StarRow* next) {
    UnitBreak step{.unit = unit, .needLevel = needLevel, .hasNextStar = next != nullptr};
    if (star == nullptr) return step;
    step.special = Cost::Item(star->UpStarCostList[0].ItemID, star->UpStarCostList[0].ItemCnt);
    step.normal = Cost::Item(star->UpStarCostList[1].ItemID, star->UpStarCostList[1].ItemCnt);
    return step;
  }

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
