// Opens the window of achievements.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class AchieveUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
