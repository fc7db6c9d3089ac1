// Opens the window of the dice board.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class TreasureHuntTravelUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
