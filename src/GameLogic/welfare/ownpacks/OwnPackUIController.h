// Opens the windows of the packs that the player composes.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class OwnPackUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
