// The welfare centre's page of the daily value gift.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "UI/welfare/DailySuperValueGiftUI.ui.h"

namespace TzGame {

class DailySuperValueGiftUI : public DailySuperValueGiftUI_tpl {
  void OnCreate() override;
  void Fill();
  void FillPrice(uint32_t goodsId);
  void FillFreeGift();

  Cells<RewardCell> m_cells;
  bool m_hasAskedForGoods = false;
};

}  // namespace TzGame
