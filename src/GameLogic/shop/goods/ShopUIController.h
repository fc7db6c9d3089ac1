// Opens the windows of the shops.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ShopUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
