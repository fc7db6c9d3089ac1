// Opens the windows of the snatch lottery.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SnatchTreasureUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
