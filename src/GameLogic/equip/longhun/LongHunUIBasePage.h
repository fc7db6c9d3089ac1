// The page that raises the dragon soul's own level, and breaks through to its next stage.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "UI/equip/LongHun.ui.h"

namespace TzGame {

class LongHunUIBasePage : public LongHunUIBasePage_tpl {
  void OnCreate() override;
  void Fill();
};

}  // namespace TzGame
