// The window of the immortals' celebration, and its pages of tasks and gifts.
#pragma once

#include "GameLogic/common/activity/ActivityWindow.h"
#include "UI/festival/ImmortalCelebration.ui.h"

namespace TzGame {

class ImmortalCelebrationMainUI : public ImmortalCelebrationMainUI_tpl {
  void OnCreate() override;
};

class TaskLiftPage : public TaskLiftPage_tpl {
  void OnCreate() override;
};

class WelfareGiftPage : public WelfareGiftPage_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
