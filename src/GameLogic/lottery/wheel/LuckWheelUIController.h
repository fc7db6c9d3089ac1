// Opens the turntable.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class LuckWheelUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
