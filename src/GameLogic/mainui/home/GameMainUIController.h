// Opens RoleSummaryUI, until there is a home screen.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class GameMainUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
