// Opens the window of the theme event.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ThemeActController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
