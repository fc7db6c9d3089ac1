// The state of teams.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class TeamSys : public DataCenterModule<TeamSys> {
 public:
  // The battle flow notes how many players a chapter began with; its result window resets both.
  bool InitBattle = false;
  int PlayerCountCache = 0;
};

}  // namespace TzGame
