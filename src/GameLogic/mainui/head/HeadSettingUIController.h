// Opens the windows of heads and photos.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class HeadSettingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
