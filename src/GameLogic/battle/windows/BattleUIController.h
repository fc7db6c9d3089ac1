// Turns the events of IBattleUI into windows. It closes the modes' windows too, but each mode opens its own.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class BattleUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
