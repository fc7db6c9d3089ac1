// Opens the windows of the mount.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class HorseUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
