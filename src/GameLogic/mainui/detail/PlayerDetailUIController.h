// Fetches another player's record, and opens its window.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class PlayerDetailUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
