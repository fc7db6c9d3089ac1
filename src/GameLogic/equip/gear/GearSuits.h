// The bonuses of the six worn pieces as a set: the one in force, and the next.
#pragma once

#include "GameLogic/equip/forge/ForgeKind.h"

namespace TzGame {

class PlayerEquipData;

// By the lowest grade and the lowest quality.
SuitLadder QualitySuitsOf(const PlayerEquipData& gear);
// By the piece with the fewest stars.
SuitLadder WakeUpSuitsOf(const PlayerEquipData& gear);

}  // namespace TzGame
