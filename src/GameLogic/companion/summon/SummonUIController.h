// Opens the windows of summoned beasts.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SummonUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
