// Opens the windows of equipment.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class EquipUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
