// Opens the share card.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class WeChatShareActUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
