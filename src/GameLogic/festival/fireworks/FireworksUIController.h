// Opens the windows of the fireworks.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FireworksUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
