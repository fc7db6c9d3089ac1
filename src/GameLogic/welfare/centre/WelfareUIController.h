// Opens the welfare centre. The welfare's other windows have controllers of their own.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class WelfareUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
