// Opens and closes the breakthrough window.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class DuJieUIControll : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
