// Opens the window of the XiaKe road.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class XiaKeRoadUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
