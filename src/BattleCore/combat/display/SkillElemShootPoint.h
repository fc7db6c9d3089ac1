// The element that places an area, which strikes the enemies inside it or shields against their bullets.
#pragma once

#include "BattleCore/combat/display/SkillVisualElements.h"

namespace BattleCore {

NAMED_ENUM(SkillDispTargetType, int32_t, SkillTargetEnemy);
NAMED_ENUM(SkillShootPointLifeType, int32_t, LifeBindWithSkill, LifeSepearte);
NAMED_ENUM(SkillShootPointDistType, int32_t, FixedDist, MoveOnce);
NAMED_ENUM(SkillShootPointPosMoveType, int32_t, WorldStatic, FollowActor, FollowActorRotate);

// How the distance of a circling point changes.
struct SkillShootPointRotateExParam {
  SkillShootPointDistType m_distType = SkillShootPointDistType::FixedDist;
  FP m_targetDis = 0;
  FP m_initSpeed = 0;
  FP m_acceleration = 0;
};

struct SkillShootPointRotateParam {
  FP m_initRotate = 0;  // degrees
  FP m_distance = 1;
  FP m_moveRotateSpeed = 180;  // degrees a second
  SkillShootPointRotateExParam m_exParam;
};

struct SkillShootPointPosition {
  SkillElemPositionType m_type = SkillElemPositionType::FromCaster;
  SkillCoreDummyPoint m_shootPoint = SkillCoreDummyPoint::DM_ACTOR_S_BREAST;
  TSVector m_posOffset{};
  SkillShootPointPosMoveType m_moveType = SkillShootPointPosMoveType::WorldStatic;
  SkillShootPointRotateParam m_rotateParma;
};

struct SkillShootPointLife {
  SkillShootPointLifeType m_lifeType = SkillShootPointLifeType::LifeBindWithSkill;
  FP m_lifeTime = 0;
};

struct SkillElemShootPoint : SkillElemData {
  SkillDispTargetType m_targetType = SkillDispTargetType::SkillTargetEnemy;
  SkillShootPointPosition m_position;
  SkillShootPointLife m_shootPointLife;
  SkillShootTestParam m_shootTestParam;
  SkillShootPointFireCount m_shootFireCount;
  FP m_shareFireInterval = 0;  // all points of the skill together hit one actor no more often than this
  SkillEffectInfo m_effectInfo;
  bool m_disableImpact = false;  // a shield instead of damage
  SkillImpactData m_impactData;
};

}  // namespace BattleCore
