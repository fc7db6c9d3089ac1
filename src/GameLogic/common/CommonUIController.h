// Opens the reward, sweep, broadcast, rename, choice and property windows on the events of ICommUI.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class CommonUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
