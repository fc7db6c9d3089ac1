// Opens the windows of rankings.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class PlayerRankUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
