// Opens the windows of the sect.
// Not built yet: it only tells whoever asks for an exchange shop that it is not open.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class MenPaiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
