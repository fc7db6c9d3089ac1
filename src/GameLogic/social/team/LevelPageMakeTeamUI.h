// The team's panel on the challenge page, which shows it for elite and hell chapters. It keeps itself current.
#pragma once

#include "UI/social/LevelPageMakeTeamUI.ui.h"

namespace TzGame {

class LevelPageMakeTeamUI : public LevelPageMakeTeamUI_tpl {
  void OnCreate() override;
  void ShowSelf();
  void ShowMateSlot();
};

}  // namespace TzGame
