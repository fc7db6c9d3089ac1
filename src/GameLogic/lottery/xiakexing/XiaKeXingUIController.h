// Opens the windows of the season pass.
// Not built yet: the pass's own window, on ShowXiaKeXingMainUI.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class XiaKeXingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
