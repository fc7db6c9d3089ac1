// The idle rewards: their rates, what has gathered, and the trade of spare stamina with its explanation.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/ui/Cells.h"
#include "UI/level/GuaJiAwardUI.ui.h"

namespace TzGame {

class GuaJiAwardUI : public GuaJiAwardUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
  void ShowTopInfo();
  void ShowTimes();

  Cells<RewardCell> m_rewardItems;
};

class GuaJiExplainUI : public GuaJiExplainUI_tpl {
 private:
  void OnCreate() override;
  void FillReserve();
};

}  // namespace TzGame
