// Opens the windows of the mystery shop.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class MysteryShopController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
