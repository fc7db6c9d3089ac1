// Opens the windows of the shops.
// Not built yet: the item shop and its purchase windows.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ShopUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
