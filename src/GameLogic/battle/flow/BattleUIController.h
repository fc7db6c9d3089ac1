// Turns the events of IBattleUI into windows. The modes listen themselves to those that open a window of theirs.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class BattleUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
