// Opens the GM console.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class InputUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
