// Opens the windows of the five-element cellar.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FiveElementCellarUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
