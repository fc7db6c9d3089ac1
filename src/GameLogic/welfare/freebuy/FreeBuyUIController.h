// Opens the window of goods whose price comes back.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FreeBuyUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
