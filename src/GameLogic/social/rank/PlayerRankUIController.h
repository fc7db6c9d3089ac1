// Opens the windows of rankings.
// Not built yet: those of the spending and the recharge rank.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class PlayerRankUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
