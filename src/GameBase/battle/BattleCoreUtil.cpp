/*
 * Converts a scene ray to the battle's fixed-point numbers and its hit back to floats. The
 * origin's height travels as a separate argument and the direction's y is dropped, which makes the
 * ray level.
 */
#include "GameBase/battle/BattleCoreUtil.h"

#include "BattleCore/kernel/battle/Battle.h"

namespace TzGame {

std::optional<BattleRayHit> BattleCoreUtil::Raycast(Vector3 origin, Vector3 direction, float maxDistance,
                                                    int32_t layerMask) {
  BattleCore::TSVector point;
  BattleCore::TSVector normal;
  const bool hit = CurrBattle && CurrBattle->Raycast(VecToTs2(origin), ToFixed(origin.y), VecToTs2(direction),
                                                     ToFixed(maxDistance), layerMask, point, normal);
  if (!hit) return std::nullopt;
  return BattleRayHit{TsToVec(point), TsToVec(normal)};
}

}  // namespace TzGame
