// Opens the windows of the season pass.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class XiaKeXingUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
