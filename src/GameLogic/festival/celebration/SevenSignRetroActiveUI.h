// Offers a missed day of the celebration's sign-in for its price.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "UI/festival/ImmortalCelebration.ui.h"

namespace TzGame {

class SevenSignRetroActiveUI : public SevenSignRetroActiveUI_tpl {
 public:
  void Display(uint32_t day);

 private:
  void OnCreate() override;

  Cells<RewardCell> m_awards;
};

}  // namespace TzGame
