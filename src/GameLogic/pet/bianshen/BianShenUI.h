// The window of transformations (BianShen): the chosen one, the strip of all, and the pages that raise it.
#pragma once

#include "GameLogic/common/growth/GrowthWindow.h"
#include "UI/pet/BianShenUI.ui.h"

namespace TzGame {

class BianShenUI : public BianShenUI_tpl {
 private:
  void OnCreate() override;
  std::vector<UnitLook> ListUnits() override;
  void ShowUnit(uint32_t bianShenType) override;
};

}  // namespace TzGame
