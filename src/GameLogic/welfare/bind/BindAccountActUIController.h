// Opens the offer of the reward for binding the account.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class BindAccountActUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
