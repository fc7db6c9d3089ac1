// Opens the tasks of sharing, praising and inviting.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FBActUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
