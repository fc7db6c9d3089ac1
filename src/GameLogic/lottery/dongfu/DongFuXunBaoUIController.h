// Opens the windows of the cave hunt.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class DongFuXunBaoUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
