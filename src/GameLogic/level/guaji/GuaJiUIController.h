// Opens the window of idle rewards.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class GuaJiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
