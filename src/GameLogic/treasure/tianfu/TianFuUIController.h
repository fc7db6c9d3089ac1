// Opens the windows of talents.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class TianFuUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
