// The pages of the token window: raising the chosen token, and the stones and chips in the bag.
#pragma once

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/growth/UnitPage.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/cultivation/WuXingLingUI.ui.h"

namespace TzGame {

class WuXingLingUIBasePage : public WuXingLingUIBasePage_tpl {
  void ShowUnit(uint32_t element) override;
  void ShowGongMing(int reachedLevel);
};

class WuXingLingUIBagPage : public WuXingLingUIBagPage_tpl {
  void OnCreate() override;
  void Fill();

  RecycledCells<BagEquipItem> m_bag;
};

}  // namespace TzGame
