// Opens the windows of the immortals' celebration.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ImmortalCelebrationUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
