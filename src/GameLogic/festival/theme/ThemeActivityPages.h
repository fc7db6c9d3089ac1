// The theme event's tasks and gifts.
#pragma once

#include "UI/festival/ThemeEvent.ui.h"

namespace TzGame {

class ThemeActivityTaskPageUI : public ThemeActivityTaskPageUI_tpl {
  void OnCreate() override;
};

class ThemeActivityGiftPageUI : public ThemeActivityGiftPageUI_tpl {
  void OnCreate() override;
  void OnPageShowed(int oldChildId, int newChildId) override;
};

}  // namespace TzGame
