// Opens the windows of martial arts.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class WuXueUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
