// Opens the windows of the custom boss.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class CustomBossUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
