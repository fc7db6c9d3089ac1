// The pages about one spirit: its level and its star.
#pragma once

#include "GameLogic/common/growth/UnitBreakPage.h"
#include "GameLogic/common/growth/UnitLevelPage.h"

namespace TzGame {

class SpiritBasePageUI : public UnitLevelPage {
  void ShowUnit(uint32_t spiritId) override;
};

class SpiritBreakPageUI : public UnitBreakPage {
  void ShowUnit(uint32_t spiritId) override;
};

}  // namespace TzGame
