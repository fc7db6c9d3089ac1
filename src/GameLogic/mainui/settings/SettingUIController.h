// Opens the settings.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SettingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
