// Opens the windows of five-element tokens.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class WuXingLingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
