// Opens and closes the windows of teams, and keeps the server's word on invitations.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class TeamUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
