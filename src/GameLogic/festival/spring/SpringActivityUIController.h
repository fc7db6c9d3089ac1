// Opens the spring festival's window in the skin that it wears.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SpringActivityUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
