// Opens the window of spirit artefacts.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class LingQiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
