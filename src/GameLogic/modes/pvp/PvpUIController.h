// Opens the windows of ranked battles.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class PvpUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
