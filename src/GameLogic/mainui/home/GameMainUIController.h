// Opens the home screen, the banner of broadcasts and the renaming.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class GameMainUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
