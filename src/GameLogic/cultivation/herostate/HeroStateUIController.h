// Opens and closes the realm window.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class HeroStateUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
