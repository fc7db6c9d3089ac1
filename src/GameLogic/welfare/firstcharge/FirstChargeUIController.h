// Opens the offers of the first and the second charge's gift.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FirstChargeUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
