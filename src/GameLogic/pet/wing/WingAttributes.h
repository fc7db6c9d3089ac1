// All that the current role's wings give: their level, souls, suit and costumes.
#pragma once

#include "GameLogic/role/ActorAttrImpactMgr.h"

namespace TzGame {

// Nothing without a row for the wings' level.
ActorAttrImpactMgr SumOfWingAttributes();

}  // namespace TzGame
