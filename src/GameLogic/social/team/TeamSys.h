// The state of teams.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class TeamSys : public DataCenterModule<TeamSys> {};

}  // namespace TzGame
