// Opens the windows of pets.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class PetUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
