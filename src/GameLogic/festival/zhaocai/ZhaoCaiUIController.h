// Opens and closes the window of the ZhaoCai event.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ZhaoCaiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
