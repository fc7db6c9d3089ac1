// The rewards at the end of the guide. Only its own button closes it, since that button passes the guide.
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/level/LevelEvents.ui.h"

namespace TzGame {

class LevelEventGuideUI : public LevelEventGuideUI_tpl {
 public:
  bool IsFixedUI() const override { return true; }
  void InitUI(int bootyId);

 private:
  void OnCreate() override;

  Cells<RewardItem> m_rewardItems;
};

}  // namespace TzGame
