// Opens the window of the mystical treasure, and puts out its red point.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class MysticalTreasureMainUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
