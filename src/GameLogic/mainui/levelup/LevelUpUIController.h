// Opens and closes the level-up window.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class LevelUpUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
