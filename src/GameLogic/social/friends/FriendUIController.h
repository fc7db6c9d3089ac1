// Opens the windows of friends.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FriendUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
