// Opens the windows of the people of the sects.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class NpcUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
