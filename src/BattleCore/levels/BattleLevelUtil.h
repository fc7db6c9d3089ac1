// Converts between a level's collider records and the outlines of the collision world.
#pragma once

#include "BattleCore/levels/LevelColliderData.h"
#include "QorFixLib/Physics2D/MergeShape.h"

namespace BattleCore::BattleLevelUtil {

// It has enough points for its kind, and all lie so near that their squared distances can't wrap.
bool IsUsable(const LevelCollider& collider);

Physics2D::MergeShape ConvertToPhyShape(uint32_t source, const LevelCollider& collider);
LevelCollider ConvertColliderFromPhy(const Physics2D::MergeShape& mergeShape);

}  // namespace BattleCore::BattleLevelUtil
