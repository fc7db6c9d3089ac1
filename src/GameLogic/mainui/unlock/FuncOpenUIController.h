// Opens the card of a function that has just opened.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FuncOpenUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
