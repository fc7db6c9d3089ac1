// The orders in which the bag, forge and compose windows list items. Equal entries keep their places.
#pragma once

#include "GameLogic/role/GoodsInfo.h"

namespace TzGame {

class PlayerEquipData;

namespace GoodsSorting {

void SortByID(GoodsList& list);
// Grade, where both have one; then quality, level and id.
void SortByQuality(GoodsList& list);
// Equipment by grade and level, then goods by id.
void SortByAll(GoodsList& list);
// What can be composed from this bag comes first.
void SortByCanCombound(GoodsList& list, const PlayerEquipData& bag);
// The worn pieces, then `current` when one is given, then the others from best to worst.
void SortListForForgeUI(GoodsList& list, const PlayerEquipData& bag, const GoodsInfo* current);

}  // namespace GoodsSorting
}  // namespace TzGame
