// Dragon-soul gear at the forge and in the furnace.
#pragma once

#include "GameLogic/equip/forge/DecomposeReturns.h"
#include "GameLogic/equip/forge/ForgeKind.h"

namespace TzGame {

inline constexpr const char* kLongHunDecomposeSkipTag = "EquipDecomposeTipUI_LongHunEquip";

const ForgeKind& LongHunForge();

// With today's limit of LongShi.
DecomposeReturns ReturnsOfLongHun(std::span<const uint32_t> itemGids);

}  // namespace TzGame
