// Turns the events of IBattleUI into windows. It closes the modes' windows too, but each mode opens its own.
//
// Not built yet: the modes, and so nobody listens to
//   MiJing      ShowMiJingMainUI and, with PvP, IPvpUI::ShowPvpLevelUpRandomSkillUI
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class BattleUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
