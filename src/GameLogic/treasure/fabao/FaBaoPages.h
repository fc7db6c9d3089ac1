// The pages about one magic treasure's level and its skills.
#pragma once

#include "GameLogic/common/growth/UnitLevelPage.h"
#include "GameLogic/common/growth/UnitSkillPage.h"

namespace TzGame {

class FaBaoBasePageUI : public UnitLevelPage {
  void ShowUnit(uint32_t faBaoType) override;
};

class FaBaoSkillPageUI : public UnitSkillPage {
  void ShowUnit(uint32_t faBaoType) override;
};

}  // namespace TzGame
