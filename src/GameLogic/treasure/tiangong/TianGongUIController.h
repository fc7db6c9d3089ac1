// Opens the window of TianGong.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class TianGongUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
