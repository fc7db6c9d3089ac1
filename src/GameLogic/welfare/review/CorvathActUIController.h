// Opens the offers of rewards for a review, for binding the account and for sharing.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class CorvathActUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
