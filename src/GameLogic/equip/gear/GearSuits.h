// The bonuses of the six worn pieces as a set: the one in force, and the next.
#pragma once

#include "GameLogic/equip/forge/ForgeKind.h"

namespace TzGame {

class PlayerEquipData;

// The lowest grade and the lowest quality decide.
SuitLadder QualitySuitsOf(const PlayerEquipData& gear);
// The piece with the fewest stars decides.
SuitLadder WakeUpSuitsOf(const PlayerEquipData& gear);

}  // namespace TzGame
