// Opens the windows of the secret realm.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class MiJingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
