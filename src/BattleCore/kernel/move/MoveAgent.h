// Moves one actor over the ground: along a path, in a commanded direction or by a shove.
// It slides along walls, pushes enemies ahead of it, steps around others (flocking) and turns into its way.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;

struct MoveAgentParam {
  FP minMoveDistSqr = FP::EN2;  // a path point this near counts as reached
  bool turnSmoothly = true;
  FP turnSpeed = 180;  // degrees
  FP aimTurnSpeed = 360;
  FP turnSpeedMaxAccel = 3;              // a factor on both
  FP colliderSpeedRatio = 13 * FP::EN1;  // a factor on the speed of sliding along a wall
  FP walkRadius;                         // of the body
  FP checkWallRadius;                    // with the distance that it keeps from walls
  int32_t colliderMask = 0;
};

class MoveAgent {
 public:
  // Between these two it is in the battle's agent manager.
  void Init(ActorEntity& actor);
  void Destroy();

  ActorEntitySide Side() const { return m_battleSide; }

  // Plans the way; true when there is nothing to walk.
  bool StartMoveToPoint(const TSVector& target, FP stopDist);
  // One tick's step along the planned way.
  void MoveByPathList(FP speed, FP deltaTime);
  bool IsMoveFinished() const { return m_movePath.empty(); }
  void ResetMove() { m_movePath.clear(); }
  // It was turned or pushed off its path, which alone is known to be free.
  void MarkNeedCheckStepCollider() { m_needCheckStepCollider = true; }

  // One tick's step in the direction (x, 0, z). It always turns; false without speed and when it runs into a wall.
  bool StartMoveDir(FP speed, FP deltaTime, FP x, FP z);

  // A displacement at once, whole or, when something is in the way, not at all.
  bool StartTranslate(const TSVector& dir, FP dist, bool stopsAtEnemies);
  // The same by an outside force, which may leave a wall between the actor and its path.
  bool StartBackOff(const TSVector& dir, FP dist);

  // Turns on the spot; true while it is still turning.
  bool AimToTargetDir(const TSVector& dirVec, FP deltaTime);

  MoveAgentParam Param;
  bool m_canPushOtherEnemy = false;
  bool m_canBePushMoved = true;
  bool m_canBlockOther = false;
  bool m_needFlockWithEnemy = false;
  bool m_needFlockWithSelfSide = false;
  FP m_pushOtherEnemyScale = 1;         // of its speed, while it pushes head-on
  FP m_flockSlowScale = FP::Half;       // of its speed, after it stepped around a friend
  FP m_flockSlowDurTime = 2 * FP::EN1;  // for how long
  FP m_flockDistanceMaxScale = 1;       // of the distance at which friends count, in the step after that

 private:
  // A step as walls and other agents bend and slow it.
  struct Step {
    TSVector dir;
    FP speedScale = 1;
    bool turnedAside = false;
  };

  // How to treat the agents of some sides that stand in the way.
  struct Encounter {
    ActorEntitySideFilter sides;
    bool pushes;
    bool flocks;
    FP distanceScale;
  };

  bool HasWallBefore(const TSVector& target) const;
  void WalkTowardsNextPoint(FP speed, FP deltaTime, const TSVector& toPoint, FP distance);
  void ArriveAtNextPoint();
  void FaceAlongPath(const TSVector& motion);
  void TurnTowards(TSVector dir, FP equalDot, FP timeScale);
  TSVector LimitedTurn(const TSVector& dir, FP dot, FP degrees, FP timeScale) const;

  std::optional<TSVector> CastAtWalls(const TSVector& dir, FP radius, FP dist) const;
  std::optional<Step> SlideAlongWall(const TSVector& dir, const TSVector& wallNormal) const;
  bool MeetEnemies(Step& step, FP dist);
  bool MeetFriends(Step& step, FP dist, FP distanceScale);
  bool CheckPushOrFlock(Step& step, FP dist, const Encounter& encounter);

  ActorEntity* m_ownActor = nullptr;
  ActorEntitySide m_battleSide = ActorEntitySide::SideNone;

  TSVector m_targetPos;
  FP m_stopDistanceSqr;
  std::vector<TSVector> m_movePath;  // the points still to reach
  bool m_needCheckStepCollider = false;
  FP m_inFlockSlowTime;          // the battle time until which it is slowed
  FP m_friendDistanceScale = 1;  // for the next step of a path
  std::vector<ActorEntity*> m_hitActors;
};

}  // namespace BattleCore
