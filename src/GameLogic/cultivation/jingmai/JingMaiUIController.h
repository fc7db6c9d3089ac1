// Opens the windows of meridians.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class JingMaiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
