// Opens the window of magic treasures.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FaBaoUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
