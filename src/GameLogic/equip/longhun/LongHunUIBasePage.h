// The page that raises the dragon soul's own level, and breaks through to its next stage.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/role/Cost.h"
#include "UI/equip/LongHun.ui.h"

namespace TzGame {

class LongHunUIBasePage : public LongHunUIBasePage_tpl {
  void OnCreate() override;
  void Fill();
  void FillTen(const StepRun& run);
};

}  // namespace TzGame
