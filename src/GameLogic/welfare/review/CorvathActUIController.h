// Opens the offer of the review reward.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class CorvathActUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
