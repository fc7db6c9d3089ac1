// Opens the windows of the XianYuan.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class XianYuanController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
