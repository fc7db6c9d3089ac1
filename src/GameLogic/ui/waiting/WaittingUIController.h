// Opens and closes the waiting window on the events of ICommUI.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class WaittingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
