// Opens the windows of dragon-soul gear.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class LongHunUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
