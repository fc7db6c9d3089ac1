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

  // By the index of the type filter, whose first entry is all.
  std::vector<uint32_t> m_types = {0};
  RecycledCells<BagEquipItem> m_bag;
};

}  // namespace TzGame
