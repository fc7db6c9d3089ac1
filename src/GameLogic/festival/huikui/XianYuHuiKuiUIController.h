// Opens the window of the diamond return.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class XianYuHuiKuiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
