// Opens the windows of the lucky gift and the lucky week card.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class LuckyGiftUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
