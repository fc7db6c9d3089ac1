// How a bead looks in the item cells of bags, lists and tips.
#pragma once

#include "GameLogic/common/items/EquipItem.h"
#include "GameProto/net/CSLingZhuEntry.h"

namespace TzGame {

// That of the goods which stand for it.
BootyBaseShowData LookOfLingZhu(const net::CSLingZhuEntry& bead);
std::string LevelTextOf(const net::CSLingZhuEntry& bead);
void ShowLingZhu(EquipItem& cell, const net::CSLingZhuEntry& bead);

}  // namespace TzGame
