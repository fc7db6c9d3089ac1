// Opens the window of a sweep's results.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SaoDangUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
