/*
 * Draws random points and directions from the battle's own random source and tests them with
 * raycasts against the scene's colliders. The random searches give up after their tries and return
 * nothing, so callers must handle an empty result. The straight walk draws nothing and yields an
 * end point.
 */
#include "BattleCore/combat/ai/AIHelper.h"

#include <algorithm>

#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "QorFixLib/Physics2D/PhyWorld.h"

namespace BattleCore {

namespace AIHelper {
namespace {

// A row with 0 or fewer tries still gets one, and one with 10 gets 4.
int32_t TriesOf(const AIRandomChoice& choice) { return std::clamp(choice.tries, 1, 4); }

std::optional<PhyHitInfo> CastAtScene(BattleContext& context, const TSVector& start, const TSVector& dir, FP length) {
  PhyHitInfo hit;
  if (!context.world->Raycast(start, dir, length, ActorEntityLayer::GetAllSceneColliderLayerMask(), hit))
    return std::nullopt;
  return hit;
}

}  // namespace

std::optional<TSVector> GetRandomValidPos(BattleContext& context, const TSVector& startPos, AIRandomChoice distance,
                                          Spot spot) {
  for (int32_t attempt = 0; attempt < TriesOf(distance); ++attempt) {
    const FP length = context.random.Next(distance.min, distance.max);
    const FP angle = context.random.Next(FP::Zero, FP::PiTimes2);
    const TSVector offset = TSVector(FP::Cos(angle), 0, FP::Sin(angle)) * length;

    // A short try lowers the demand for the later ones too.
    distance.freeDistance = TSMath::Min(length, distance.freeDistance);
    if (distance.freeDistance == 0) continue;
    if (distance.freeDistance > 0) {
      const std::optional<PhyHitInfo> wall = CastAtScene(context, startPos, offset, length);
      if (wall && wall->distance < distance.freeDistance) continue;
    }
    const TSVector point = startPos + offset;
    // Without level logic there is nothing to ask, so the point is accepted.
    if (spot == Spot::Anywhere || !context.logic || context.logic->CheckPosIsValid(point.x, point.z)) return point;
  }
  return std::nullopt;
}

std::optional<TSVector> GetRandomForward(BattleContext& context, const TSVector& startPos, const AIRandomChoice& yaw) {
  for (int32_t attempt = 0; attempt < TriesOf(yaw); ++attempt) {
    const TSVector forward = DirectionOfYaw(context.random.Next(yaw.min, yaw.max));
    // Here a wall anywhere within the free distance rejects the direction; zero or less accepts
    // the first draw.
    if (yaw.freeDistance <= 0 || !CastAtScene(context, startPos, forward, yaw.freeDistance)) return forward;
  }
  return std::nullopt;
}

TSVector DirectionOfYaw(FP yaw) { return TSQuaternion::Euler(0, yaw, 0) * TSVector::forward; }

StraightWalk GetMovePosByDir(BattleContext& context, const TSVector& startPos, const TSVector& dir, FP maxDistance) {
  constexpr FP kWallGap = FP::EN1 * 5;
  const std::optional<PhyHitInfo> wall = CastAtScene(context, startPos, dir, maxDistance);
  // The gap of 0.5 is measured along the wall's normal, not back along the path, so at a slanted
  // wall the end lies beside the line walked.
  const TSVector end = wall ? wall->point + wall->normal * kWallGap : startPos + dir * maxDistance;
  return {MoveUtil::AtHeight(end, MoveUtil::GroundHeight), wall ? TSVector::Reflect(dir, wall->normal) : dir};
}

}  // namespace AIHelper

}  // namespace BattleCore
