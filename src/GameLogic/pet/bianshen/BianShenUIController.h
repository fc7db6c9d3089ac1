// Opens the window of transformations (BianShen).
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class BianShenUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
