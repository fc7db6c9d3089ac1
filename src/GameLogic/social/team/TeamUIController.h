// Opens the windows of teams.
// Not built yet: all but the server's setting that refuses invitations.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class TeamUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
