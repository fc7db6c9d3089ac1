// The window of magic treasures: the chosen one, the strip of all, its pages, and the wishes for spirits.
#pragma once

#include "GameLogic/common/growth/GrowthWindow.h"
#include "UI/treasure/FaBao.ui.h"

namespace TzGame {

class FaBaoUI : public FaBaoUI_tpl {
 private:
  void OnCreate() override;
  std::vector<UnitLook> ListUnits() override;
  void ShowUnit(uint32_t faBaoType) override;
};

}  // namespace TzGame
