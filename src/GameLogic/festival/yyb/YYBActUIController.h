// Opens the window of the app store's gift.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class YYBActUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
