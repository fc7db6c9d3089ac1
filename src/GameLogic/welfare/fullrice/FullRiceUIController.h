// Opens the board of the full rice.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FullRiceUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
