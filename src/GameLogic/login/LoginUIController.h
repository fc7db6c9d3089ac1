// Opens and closes the login screen and the role creation window.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class LoginUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
