// Opens and closes the confirmation dialogs on the events of IConfirmUI and IShopUI.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class ConfirmUIContrller : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
