/*
 * Moves one actor along a path, in a commanded direction, or by a single shift. StartMoveToPoint
 * fills m_movePath and MoveByPathList uses it up tick by tick; StartMoveDir steps at once and
 * keeps no path; StartTranslate and StartBackOff shift the actor or leave it where it is. Both
 * kinds of walking hand a Step through MeetEnemies and then MeetFriends, which may turn it, slow
 * it or end it, while CastAtWalls tests for walls. Init must come first, since the rest goes
 * through m_ownActor.
 */
#include "BattleCore/kernel/move/MoveAgent.h"

#include <utility>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/ActorPhysics.h"
#include "BattleCore/kernel/move/MoveAgentMgr.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "QorFixLib/Physics2D/PhyWorld.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

using MoveUtil::AtHeight;

namespace {

TSVector WithScaledZ(const TSVector& vector) { return {vector.x, vector.y, vector.z * MoveUtil::ActorPosScale}; }

// The direction across `obstacle` that is nearer to `dir`.
TSVector SidestepAround(const TSVector& obstacle, const TSVector& dir) {
  const TSVector left = TSQuaternion::Left90Rotate * obstacle;
  return TSVector::Dot(left, dir) > 0 ? left : TSQuaternion::Right90Rotate * obstacle;
}

}  // namespace

void MoveAgent::Init(ActorEntity& actor) {
  m_ownActor = &actor;
  m_battleSide = actor.Side;
  actor.Context().agentMgr->AddAgent(*this);
}

void MoveAgent::Destroy() { m_ownActor->Context().agentMgr->RmvAgent(*this); }

bool MoveAgent::StartMoveToPoint(const TSVector& target, FP stopDist) {
  m_targetPos = target;
  m_stopDistanceSqr = stopDist * stopDist;
  m_inFlockSlowTime = 0;
  m_needCheckStepCollider = false;
  m_movePath.clear();

  const BattleContext& context = m_ownActor->Context();
  const TSVector& position = m_ownActor->Position();
  // With a free way the target is the only point, and no search is made. With a wall but no level
  // logic, the path stays empty.
  if (context.IsSkillEditor || !HasWallBefore(m_targetPos)) {
    m_movePath.push_back(m_targetPos);
  } else if (context.logic) {
    context.logic->FindPath(AtHeight(position, MoveUtil::GroundHeight), AtHeight(m_targetPos, MoveUtil::GroundHeight),
                            m_movePath);
  }
  while (!m_movePath.empty() &&
         MoveUtil::GetXZForward(position, m_movePath.front()).sqrMagnitude() <= Param.minMoveDistSqr) {
    m_movePath.erase(m_movePath.begin());
  }
  return IsMoveFinished();
}

bool MoveAgent::HasWallBefore(const TSVector& target) const {
  const TSVector way = target - m_ownActor->Position();
  return CastAtWalls(way, Param.walkRadius, way.magnitude()).has_value();
}

void MoveAgent::MoveByPathList(FP speed, FP deltaTime) {
  if (m_movePath.empty()) return;
  // Measured straight to the final target, not along the path, so the actor may stop with points
  // left.
  if (TSVector::DistanceSquare(m_ownActor->Position(), m_targetPos) <= m_stopDistanceSqr) return ResetMove();
  if (m_inFlockSlowTime > m_ownActor->Context().time) speed *= m_flockSlowScale;

  const TSVector toPoint = m_movePath.front() - m_ownActor->Position();
  const FP distance = toPoint.magnitude();
  // Arrival puts the actor on the point without a test for actors or walls. At speed 5 and a tick
  // of 0.1 a point 0.4 away is reached, and the 0.1 left over isn't carried on to the next. The
  // second condition keeps the division by `distance` away from zero.
  if (speed * deltaTime >= distance || distance <= FP::EN4) {
    ArriveAtNextPoint();
    FaceAlongPath(toPoint);
  } else {
    WalkTowardsNextPoint(speed, deltaTime, toPoint, distance);
  }
}

void MoveAgent::WalkTowardsNextPoint(FP speed, FP deltaTime, const TSVector& toPoint, FP distance) {
  Step step{toPoint / distance};
  // The path fixes the direction, so only the speed takes the z scale: along x it stays the same,
  // along z it is multiplied by ActorPosScale.
  speed *= WithScaledZ(step.dir).magnitude();
  const FP stepLength = speed * deltaTime;
  if (!MeetEnemies(step, stepLength)) return;
  const bool turnedByEnemy = std::exchange(step.turnedAside, false);
  if (!MeetFriends(step, stepLength, m_friendDistanceScale)) return;

  const bool turnedByFriend = step.turnedAside;
  // After a turn, friends count from a contact distance scaled by m_flockDistanceMaxScale, until a
  // step gets this far without one. The slowdown is kept as an end time, which MoveByPathList
  // reads on later ticks.
  m_friendDistanceScale = turnedByFriend ? m_flockDistanceMaxScale : FP::One;
  if (turnedByFriend) m_inFlockSlowTime = m_ownActor->Context().time + m_flockSlowDurTime;
  if (turnedByEnemy || turnedByFriend) MarkNeedCheckStepCollider();
  // On the path itself no wall is tested; the cast is needed once a sidestep or a push has taken
  // the actor off it.
  if (m_needCheckStepCollider && CastAtWalls(step.dir, Param.checkWallRadius, stepLength)) return;

  const TSVector velocity = step.dir * (speed * step.speedScale);
  const TSVector motion = velocity * deltaTime;
  // The caller compared the distance before the speed took its z scale, so arrival is tested again
  // with the real motion.
  if (motion.sqrMagnitude() >= toPoint.sqrMagnitude()) {
    ArriveAtNextPoint();
  } else {
    m_ownActor->SetPosition(m_ownActor->Position() + motion);
  }
  FaceAlongPath(velocity);
}

void MoveAgent::ArriveAtNextPoint() {
  // Taken as a copy, because erasing shifts the next point into this place.
  const TSVector point = m_movePath.front();
  m_movePath.erase(m_movePath.begin());
  m_ownActor->SetPosition(point);
}

// On a path the turn speed counts for each tick, not for each second.
void MoveAgent::FaceAlongPath(const TSVector& motion) {
  const TSVector flat = AtHeight(motion, 0);
  // With turnSmoothly, a dot below 0.96, an angle of more than about 16 degrees, is turned in
  // limited steps; a smaller angle is closed at once.
  if (flat.sqrMagnitude() >= FP::EN5) TurnTowards(flat.normalized(), 96 * FP::EN2, FP::One);
}

void MoveAgent::TurnTowards(TSVector dir, FP equalDot, FP timeScale) {
  const FP dot = TSVector::Dot(dir, m_ownActor->Forward());
  if (Param.turnSmoothly && dot < equalDot) dir = LimitedTurn(dir, dot, Param.turnSpeed, timeScale);
  m_ownActor->transform.SetRotation(TSQuaternion::LookRotation(dir));
}

// The farther it has to turn, the faster it does.
TSVector MoveAgent::LimitedTurn(const TSVector& dir, FP dot, FP degrees, FP timeScale) const {
  // The divisor runs from 1.5 when the actor nearly faces `dir` down to 0.5 when it faces away,
  // which triples the limit. At a right angle it is 1.
  const FP limit = (degrees * Param.turnSpeedMaxAccel) / (1 + dot / 2) * timeScale;
  return AtHeight(TSVector::RotateTowards(m_ownActor->Forward(), dir, limit), 0);
}

bool MoveAgent::AimToTargetDir(const TSVector& dirVec, FP deltaTime) {
  const TSVector flat = AtHeight(dirVec, 0);
  if (flat.sqrMagnitude() <= FP::EN4) return false;
  const TSVector dir = flat.normalized();
  const FP dot = TSVector::Dot(m_ownActor->Forward(), dir);
  const bool arrives = TSVector::IsSameDir(dot);
  m_ownActor->SetForward(arrives ? dir : LimitedTurn(dir, dot, Param.aimTurnSpeed, deltaTime));
  // Tells of the facing before this turn, so the tick that completes it may still return true.
  return !arrives;
}

bool MoveAgent::StartMoveDir(FP speed, FP deltaTime, FP x, FP z) {
  const TSVector commanded{x, 0, z};
  TurnTowards(commanded, MoveUtil::MaxEqualDot, deltaTime);

  const TSVector motion = WithScaledZ(commanded * (speed * deltaTime));
  FP dist = motion.magnitude();
  if (dist <= FP::EN4) return false;
  Step step{motion / dist};
  if (const std::optional<TSVector> wallNormal = CastAtWalls(step.dir, Param.checkWallRadius, dist)) {
    const std::optional<Step> slide = SlideAlongWall(step.dir, *wallNormal);
    if (!slide) return false;
    step.dir = slide->dir;
    dist = (speed * slide->speedScale) * deltaTime;
  }

  // Held up by other actors here, or by a wall in the last cast, the move still returns true.
  // False is left for a motion that is too short and for a wall that allows no slide.
  if (!MeetEnemies(step, dist) || !MeetFriends(step, dist, FP::One)) return true;
  dist *= step.speedScale;
  if (!CastAtWalls(step.dir, Param.walkRadius, dist)) m_ownActor->SetPosition(m_ownActor->Position() + step.dir * dist);
  return true;
}

// `dir` must have a length of 1 on the ground. The casts normalize it but the shift doesn't: with
// a length of 2 and a distance of 3 they would test 3 and move 6.
bool MoveAgent::StartTranslate(const TSVector& dir, FP dist, bool stopsAtEnemies) {
  const TSVector flat = AtHeight(dir, 0);
  const TSVector start = AtHeight(m_ownActor->Position(), MoveUtil::MoveCheckHeight);
  if (stopsAtEnemies) {
    m_ownActor->Context().actorMgr->Physics().RaycastActor(start, flat, dist, m_hitActors,
                                                           ActorEntitySideFilter::EnemiesOf(m_battleSide));
    if (!m_hitActors.empty()) return false;
  }
  if (CastAtWalls(flat, Param.checkWallRadius, dist)) return false;
  m_ownActor->SetPosition(AtHeight(start + flat * dist, MoveUtil::GroundHeight));
  return true;
}

bool MoveAgent::StartBackOff(const TSVector& dir, FP dist) {
  if (!StartTranslate(dir, dist, /*stopsAtEnemies=*/false)) return false;
  // The shift may have taken the actor off its path, so its later steps need the wall test.
  MarkNeedCheckStepCollider();
  return true;
}

// Gives the normal of the first wall in the way.
std::optional<TSVector> MoveAgent::CastAtWalls(const TSVector& dir, FP radius, FP dist) const {
  PhyHitInfo hit;
  if (!m_ownActor->Context().world->CircleCast(ToGround(m_ownActor->Position()), MoveUtil::MoveCheckHeight, radius,
                                               ToGround(dir).normalized(), dist, Param.colliderMask, hit)) {
    return std::nullopt;
  }
  return hit.normal;
}

// Nothing when it runs straight into the wall.
std::optional<MoveAgent::Step> MoveAgent::SlideAlongWall(const TSVector& dir, const TSVector& wallNormal) const {
  if (wallNormal.sqrMagnitude() <= FP::EN4) {
    BLogger::Error("hit normal up, the crash reporter will list it maybe, pos: {0}, dir:{1}, hitnormal:{2}",
                   AtHeight(m_ownActor->Position(), MoveUtil::MoveCheckHeight), dir, wallNormal);
    return std::nullopt;
  }
  const TSVector normal = wallNormal.normalized();
  const FP alongWall = FP::Abs(TSVector::Dot(TSQuaternion::Left90Rotate * normal, dir));
  if (alongWall <= FP::EN4) return std::nullopt;
  // `alongWall` is the sine of the angle between `dir` and the normal: 0.87 at 60 degrees. With a
  // ratio of 1.5 that makes 1.3, which is capped at 1, so a slide is never faster than a free
  // step.
  return Step{SidestepAround(normal, dir), TSMath::Min(1, alongWall * Param.colliderSpeedRatio)};
}

bool MoveAgent::MeetEnemies(Step& step, FP dist) {
  if (!m_canPushOtherEnemy && !m_needFlockWithEnemy) return true;
  return CheckPushOrFlock(
      step, dist, {ActorEntitySideFilter::EnemiesOf(m_battleSide), m_canPushOtherEnemy, m_needFlockWithEnemy, 1});
}

bool MoveAgent::MeetFriends(Step& step, FP dist, FP distanceScale) {
  if (!m_needFlockWithSelfSide) return true;
  return CheckPushOrFlock(step, dist,
                          {.sides = ActorEntitySideFilter::Only(m_battleSide),
                           .pushes = false,
                           .flocks = true,
                           .distanceScale = distanceScale});
}

// False when it would have to step aside twice: it is hemmed in.
bool MoveAgent::CheckPushOrFlock(Step& step, FP dist, const Encounter& encounter) {
  const TSVector position = m_ownActor->Position();
  const FP radius = m_ownActor->ConfigData.RuntimeCapusRadius;
  bool flocked = false;
  for (const MoveAgentList& side : m_ownActor->Context().agentMgr->Sides()) {
    if (!encounter.sides.IsMatch(side.m_battleSide)) continue;
    for (MoveAgent* other : side.m_listAgent) {
      if (other == this || !other->m_canBlockOther) continue;
      const TSVector offset = MoveUtil::GetXZForward(other->m_ownActor->Position(), position);
      const FP contact = (radius + other->m_ownActor->ConfigData.RuntimeCapusRadius) * encounter.distanceScale;
      if (offset.sqrMagnitude() > contact * contact) continue;
      const TSVector toOther = offset.normalized();
      const FP ahead = TSVector::Dot(toOther, step.dir);
      // Leaves out actors that are behind or abreast: below 0.1 the other lies more than about 84
      // degrees off the step.
      if (ahead < FP::EN1) continue;

      if (encounter.pushes && other->m_canBePushMoved) {
        // With m_pushOtherEnemyScale at 0.5 and `ahead` at 0.8 the scale is 0.6, and a step of 1
        // pushes the other by 1 * 0.8 * 0.6 = 0.48. Each push overwrites the scale, so the last
        // one sets the speed.
        step.speedScale = TSMath::Lerp(m_pushOtherEnemyScale, 1, 1 - ahead);
        other->StartBackOff(toOther, dist * ahead * step.speedScale);
      } else if (encounter.flocks) {
        if (flocked) return false;
        // Actors still to come are measured against the new direction; those already passed are
        // not looked at again.
        step.dir = SidestepAround(toOther, step.dir);
        step.turnedAside = flocked = true;
      }
    }
  }
  return true;
}

}  // namespace BattleCore
