// The window of spirits: the chosen one, the strip of all, and the pages about spirits, skills and formations.
#pragma once

#include "GameLogic/common/growth/GrowthWindow.h"
#include "UI/companion/SpiritUI.ui.h"

namespace TzGame {

class SpiritUI : public SpiritUI_tpl {
 private:
  void OnCreate() override;
  std::vector<UnitLook> ListUnits() override;
  void ShowUnit(uint32_t spiritId) override;

  // Shown by the detail button.
  uint32_t m_spiritId = 0;
};

}  // namespace TzGame
