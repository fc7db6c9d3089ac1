// Opens the windows of chat. Another player's card has a controller of its own.
// Not built yet: it tells the player so, since chat has no function that could stay shut.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ChatUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
