// Opens the windows of chat. Another player's card has a controller of its own.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ChatUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
