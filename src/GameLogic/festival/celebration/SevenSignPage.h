// The celebration's seven days: today's reward is free, and a missed day can be bought.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "UI/festival/ImmortalCelebration.ui.h"

namespace TzGame {

class SevenSignPage : public SevenSignPage_tpl {
  void OnCreate() override;
  void Fill();

  Cells<RewardCell> m_todaysAwards;
};

}  // namespace TzGame
