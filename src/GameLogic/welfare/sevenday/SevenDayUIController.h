// Opens the window of the seven days.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SevenDayUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
