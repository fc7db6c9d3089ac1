// The player chooses the rewards that he wishes for.
#pragma once

#include "GameLogic/common/activity/PrizePicker.h"
#include "UI/festival/SpringPages.ui.h"

namespace TzGame {

class SpringWishChooseUI : public SpringWishChooseUI_tpl {
  void OnCreate() override;
  void FillOptions();
  void FillChoice();
  void Toggle(uint32_t bootyId);
  void Send();

  std::vector<PickPrize> m_options;
  std::vector<uint32_t> m_selectItemIdList;  // in the order chosen
  Cells<PoolPrizeCell> m_cells;
};

}  // namespace TzGame
