// Drives the loading screen and the fade screen from the events of ICommUI.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class LoadingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
