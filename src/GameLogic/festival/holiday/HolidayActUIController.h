// Opens the festival's window.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class HolidayActUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
