// Opens the sign-in window.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SignInUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
