// The pages about one transformation (BianShen): its level, its skills and its star.
#pragma once

#include "GameLogic/common/growth/UnitBreakPage.h"
#include "GameLogic/common/growth/UnitLevelPage.h"
#include "GameLogic/common/growth/UnitSkillPage.h"

namespace TzGame {

class BianShenBasePageUI : public UnitLevelPage {
  void ShowUnit(uint32_t bianShenType) override;
};

class BianShenSkillPageUI : public UnitSkillPage {
  void ShowUnit(uint32_t bianShenType) override;
};

class BianShenBreakPageUI : public UnitBreakPage {
  void ShowUnit(uint32_t bianShenType) override;
};

}  // namespace TzGame
