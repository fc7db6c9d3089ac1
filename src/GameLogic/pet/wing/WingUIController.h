// Opens the windows of the wings.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class WingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
