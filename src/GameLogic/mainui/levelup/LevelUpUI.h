// Celebrates the levels that a battle has brought, with the sum of their rewards.
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/mainui/LevelUpUI.ui.h"

namespace TzGame {

class LevelUpUI : public LevelUpUI_tpl {
 public:
  void InitUI(uint32_t oldLv, uint32_t newLv);

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDestroy() override;

  Cells<RewardItem> m_rewardItemList;
};

}  // namespace TzGame
