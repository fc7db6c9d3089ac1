// A projectile: it flies straight, homing, drifting or in an arc, and hits, pierces or bounces off what it meets.
#pragma once

#include <vector>

#include "BattleCore/combat/bullets/BounceTargets.h"
#include "BattleCore/combat/bullets/Bullet.h"
#include "BattleCore/combat/bullets/BulletFlight.h"
#include "BattleCore/combat/bullets/RepeatHitGuard.h"
#include "BattleCore/combat/bullets/ShootPointDamageFunc.h"
#include "BattleCore/combat/display/SkillElemBullet.h"

namespace BattleCore {

// Its flight is in FlyBullet.cpp, its hits are in FlyBulletHits.cpp.
class FlyBullet final : public Bullet {
 public:
  static constexpr const char* kName = "FlyBullet";

  bool Create(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param);
  const SkillBulletData& BulletData() const { return m_elemData->m_bulletData; }
  // Stops the bullet; it ends in the next tick.
  void MarkWaitDestroy();

  bool Update(FP nowTime, FP deltaTime) override;
  void SelfDestroy() override;
  std::string Name() const override { return kName; }
  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityFlyBullet; }

 private:
  enum class Phase { Outbound, Returning, Stopped };

  // Where this tick's move would end; a bounce changes it.
  struct Step {
    TSVector position;
    TSVector direction;
    bool hasBounced = false;
  };

  // From the end of the last hit test to the end of the step.
  struct Segment {
    TSVector direction;
    FP length;
  };

  // A turn towards a direction that is drawn anew from time to time.
  struct Drift {
    TSVector baseDirection;
    std::optional<TSVector> targetDirection{};
  };

  void OnDestroy() override;
  void InitHits(const CreatFlyBulletParam& param);
  void InitMotion(const CreatFlyBulletParam& param);
  void AimArc(const TSVector& start, const TSVector& destination);
  void SetPosition(const TSVector& position);
  void SetForward(const TSVector& forward);

  bool HasPvpLifeEnded(FP nowTime) const;
  bool FlyOutbound(TSVector direction, FP speed, FP deltaTime);
  void Steer(TSVector& direction, TSVector& velocity, FP speed, FP deltaTime);
  TSVector VelocityAfterBounce(const TSVector& direction, FP speed) const;
  bool FlyBack(FP deltaTime);
  void FinishStep(const Step& step);
  void ReportOutOfRange(const TSVector& direction);
  bool EndFlight();

  void ScheduleDrift();
  void ChooseDrift();
  TSVector TurnTowardsDrift(const TSVector& direction, FP deltaTime);

  // These give false when the flight ends.
  bool CheckBulletHit(Step& step);
  bool CheckActorHit(const Segment& segment, Step& step);
  bool ProcessHitActor(ActorEntity* actor, Step& step);
  bool BounceToNextActor(ActorEntity* actor, Step& step);
  bool ProcessHitScene(const Segment& segment, const PhyHitInfo& hit, Step& step);

  std::optional<Segment> SegmentTo(const TSVector& end) const;
  ActorEntity* CastForEnteringActor(const Segment& segment);
  bool IsBehindWall(const ActorEntity& actor, const Segment& segment) const;
  void HitTarget(ActorEntity* actor, const TSVector& direction);

  const SkillElemBullet* m_elemData = nullptr;
  BulletFlight m_flight;
  Phase m_phase = Phase::Outbound;
  FP m_waitFreeTime;
  FP m_pvpLifeTime;
  FP m_shootRange;
  FP m_flyDistance;
  TSVector m_velocity;
  std::optional<FP> m_gravity;
  ActorEntity* m_lockTarget = nullptr;
  Drift m_drift;
  SkillTimer m_driftTimer;
  // The transform's forward has not caught up with a turn yet.
  bool m_hasTurned = false;

  TSVector m_lastCheckPos;
  bool m_isFirstActorCast = true;
  std::vector<ActorEntity*> m_actorsInCast;
  std::vector<ActorEntity*> m_castResult;
  ActorEntity* m_firstIgnoredActor = nullptr;
  // A bounce's target that is too near to fly to: the next test hits it without a cast.
  ActorEntity* m_nextReflectHitActor = nullptr;
  RepeatHitGuard m_hitGuard;
  BounceTargets m_bounceTargets;
  int32_t m_reflectActorCount = 0;
  int32_t m_hitSceneCount = 0;
  DamageRatios m_ratios;
  DamageInfo m_damageInfo;
  SkillTriggleShootData m_shootData;
  CarriedShotArea m_shotArea;
};

}  // namespace BattleCore
