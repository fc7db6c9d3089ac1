// Ordinary equipment at the forge and in the furnace.
#pragma once

#include "GameLogic/equip/forge/DecomposeReturns.h"
#include "GameLogic/equip/forge/ForgeKind.h"

namespace TzGame {

const ForgeKind& GearForge();

// With today's limit of QiHun.
DecomposeReturns ReturnsOfGear(std::span<const uint32_t> itemGids);

}  // namespace TzGame
