// Opens the window of spirit roots.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class LingGenUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
