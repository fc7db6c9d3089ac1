// Opens the windows of guard blitz.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ShouWeiShanJiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
