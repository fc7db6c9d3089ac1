// Opens the gifts that are offered for a while.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class GiftOfferUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
