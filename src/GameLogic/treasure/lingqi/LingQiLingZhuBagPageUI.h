// The bag of beads, filtered by type and quality.
#pragma once

#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/treasure/LingZhu.ui.h"

namespace TzGame {

class LingQiLingZhuBagPageUI : public LingQiLingZhuBagPageUI_tpl {
 private:
  void OnCreate() override;
  void Fill();

  // What each entry of the type filter stands for; the first is all.
  std::vector<uint32_t> m_types = {0};
  RecycledCells<BagEquipItem> m_bag;
};

}  // namespace TzGame
