// What the lucky bag of merged worlds holds, and its price.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "UI/festival/LuckyBagUI.ui.h"

namespace TzGame {

class LuckyBagUI : public LuckyBagUI_tpl {
 private:
  void OnCreate() override;

  Cells<RewardCell> m_cells;
};

}  // namespace TzGame
