// The element that fires bullets: where from, in which pattern, how they fly and what they hit.
#pragma once

#include <string>
#include <vector>

#include "BattleCore/combat/display/DummyPoint.h"
#include "BattleCore/combat/display/SkillElemData.h"
#include "BattleCore/combat/display/SkillImpactData.h"
#include "BattleCore/combat/display/SkillShootTestParam.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

NAMED_ENUM(SkillBulletType, int32_t, FlyBullet, RayBullet);
NAMED_ENUM(SkillBulletFireDir, int32_t, FireAsCasterForward, FireAsNormal, FireAsReflect, FireAsInDir,
           FireFromCasterToPoint, FireAsNearEnemy, FireToTarget);
NAMED_ENUM(SkillBulletFireGroupType, int32_t, DirAuto, DirFixed);
NAMED_ENUM(SkillFixedBulletDir, int32_t, DirForward, DirBackward, DirLeftRight, DirForwardLeftRight, DirBackLeftRight,
           DirMax);
NAMED_ENUM(SkillBulletHitActorType, int32_t, HitNormal, HitThrough, HitReflect);
NAMED_ENUM(SkillBulletOutRangeAction, int32_t, ActionNone, ActionHitScene);
NAMED_ENUM(RayBulletSourcePosMoveType, int32_t, MoveTypeNone, MoveTypeFollowActor, MoveTypeFollowActorRotate);
NAMED_ENUM(FlyBulletMoveType, int32_t, MoveDirect, MoveRandomChangeDir);
NAMED_ENUM(SkillBulletTestType, int32_t, None, LineRay, SphereRay);

struct SkillBulletHitLayerMask {
  bool m_maskWall = true;
  bool m_maskGround = true;
  bool m_maskItem = true;
  bool m_maskActor = true;
};

struct SkillBulletEffect {
  std::string m_templatePath;
  FP m_scale = 1;
};

struct SkillBulletPosition {
  SkillElemPositionType m_type = SkillElemPositionType::FromCaster;
  SkillCoreDummyPoint m_shootPoint = SkillCoreDummyPoint::DM_ACTOR_S_BREAST;
  TSVector m_posOffset{};
  FP m_posOffsetNormal = 0;  // from a hit point: the distance along the surface's normal
  SkillBulletFireDir m_fireDir = SkillBulletFireDir::FireAsCasterForward;
  FP m_distanceEnemy = -1;  // how far FireAsNearEnemy looks; negative: without limit
};

struct SkillFlyBulletMoveMode {
  FlyBulletMoveType m_flyBulletMoveType = FlyBulletMoveType::MoveDirect;
  FP m_minDegree = 0;
  FP m_maxDegree = 0;
  FP m_selectMinTime = 1;
  FP m_selectMaxTime = 1;
  FP m_degreeChangeSpeed = 180;
};

// How one volley spreads: into the listed directions, or into an even fan.
struct SkillBulletGroup {
  SkillBulletFireGroupType m_groupType = SkillBulletFireGroupType::DirAuto;
  std::vector<SkillFixedBulletDir> m_fixedDir;
  std::vector<FP> m_fixDirDamageRatio;  // these three run beside m_fixedDir and may be shorter
  std::vector<FP> m_fixDirFiveEleDamageRatio;
  std::vector<int32_t> m_fixDirParallelBulletNum;
  int32_t m_autoDegreeCount = 1;
  FP m_autoDegreeDelta = 0;
  int32_t m_autoParallelBulletCount = 1;
  FP m_degreeRandomDeltaMin = 0;
  FP m_degreeRandomDeltaMax = 0;
  FP m_fireOffset = 0;
  bool m_needSeqFire = false;  // one direction after the other instead of all at once
};

struct SkillBulletData {
  SkillBulletType m_bulletType = SkillBulletType::FlyBullet;
  RayBulletSourcePosMoveType m_rayBulletSourcePosMoveType = RayBulletSourcePosMoveType::MoveTypeNone;
  SkillFlyBulletMoveMode m_flyBulletMoveMode;
  SkillBulletEffect m_bulletEffect;
  SkillBulletEffect m_bulletEffect2;
  SkillBulletEffect m_bulletEffect3;
  SkillBulletEffect m_bulletEffect4;
  SkillBulletPosition m_position;
  bool m_flyBack = false;
  FP m_parallelBulletDist = 2 * FP::EN1;
  int32_t m_seqTimeBulletNum = 0;  // volleys after the first
  FP m_seqTimeBulletInterval = FP::EN1;
  FP m_seqDistanceRatio = 1;  // each volley's range against the one before
  SkillBulletGroup m_fireGroup;
  bool m_syncRotForward = false;
  FP m_shootRange = 0;  // 0: without limit
  FP m_delayMove = 0;
  FP m_delayShowBullet = 0;
  FP m_stopDurTime = 0;  // how long the bullet stays where its flight ended
  FP m_initMoveSpeed = 10;
  FP m_acceSpeed = 0;
  bool m_hasGravity = false;
  FP m_gravity = 0;
  FP m_gravityHitFriction = 0;
  bool m_lockTarget = false;
  FP m_lockTargetDegreeSpeed = 0;
  int32_t m_sceneReflectCount = 0;
  SkillBulletHitActorType m_hitActorType = SkillBulletHitActorType::HitNormal;
  SkillBulletOutRangeAction m_outRangeAction = SkillBulletOutRangeAction::ActionNone;
  int32_t m_reflectEnemyCount = 0;
  FP m_reflectEnemyDistance = -1;
  FP m_hitScenedelayDestroy = 0;
  FP m_hitSceneDamageRatio = 1;  // the share of the damage that is left after a bounce off a wall
  FP m_hitActorDamageRatio = 1;  // and after an actor
};

struct SkillBulletTestParam {
  SkillBulletTestType m_type = SkillBulletTestType::LineRay;
  FP m_radius = FP::EN1;
  bool m_hasShootPoint = false;  // the bullet carries a shot area
  SkillShootTestParam m_shootTestParam;
  SkillShootPointFireCount m_shootFireCount;
};

struct SkillElemBullet : SkillElemData {
  SkillBulletHitLayerMask m_layerMask;
  SkillBulletData m_bulletData;
  SkillImpactData m_impactData;
  SkillBulletTestParam m_bulletTestParam;
};

}  // namespace BattleCore
