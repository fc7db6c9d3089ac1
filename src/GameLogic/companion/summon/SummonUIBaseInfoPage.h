// The page that activates a summoned beast, raises it, and leads to the places in battle.
#pragma once

#include "GameLogic/common/growth/UnitLevelPage.h"

namespace TzGame {

class SummonUIBaseInfoPage : public UnitLevelPage {
  void ShowUnit(uint32_t summonId) override;
};

}  // namespace TzGame
