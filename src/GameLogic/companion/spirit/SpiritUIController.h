// Opens the windows of spirits.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SpiritUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
