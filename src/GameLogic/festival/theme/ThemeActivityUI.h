// The window of the theme event: tasks, gifts, the rank and the rewards of its places.
#pragma once

#include "UI/festival/ThemeEvent.ui.h"

namespace TzGame {

enum class ThemeActivityPageType { Task, Gift, Rank, Award };

class ThemeActivityUI : public ThemeActivityUI_tpl {
  void OnCreate() override;
  void ShowEvent();
};

}  // namespace TzGame
