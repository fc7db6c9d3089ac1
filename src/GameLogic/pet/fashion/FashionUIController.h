// Opens the windows of costumes, and tells the star-up window what a costume's next star costs and gives.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class FashionUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
