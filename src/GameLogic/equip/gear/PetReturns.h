// What decomposing pets gives back of all that was fed to them.
#pragma once

#include "GameLogic/equip/forge/DecomposeReturns.h"

namespace TzGame {

DecomposeReturns ReturnsOfPets(std::span<const uint32_t> petGids);

}  // namespace TzGame
