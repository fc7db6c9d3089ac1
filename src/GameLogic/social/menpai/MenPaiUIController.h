// Opens the windows of the sect.
// Not built yet: practice, martial arts, the NPCs with their gifts, partners and encounters, whose events only say so.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class MenPaiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
