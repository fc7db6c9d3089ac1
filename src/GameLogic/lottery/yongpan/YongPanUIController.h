// Opens the window of the layered draw.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class YongPanUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
