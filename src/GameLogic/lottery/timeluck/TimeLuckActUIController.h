// Opens the windows of the time-luck draw.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class TimeLuckActUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
