// The element that fires lightning, which jumps from enemy to enemy.
#pragma once

#include "BattleCore/combat/display/SkillElemBullet.h"

namespace BattleCore {

// RandomTarget draws nothing: it is the nearest enemy.
NAMED_ENUM(SkillLightChainFireTarget, int32_t, SkillLockTarget, RandomTarget, TriggerTarget);
NAMED_ENUM(SkillLightChainPosMoveType, int32_t, WorldStatic, FollowActor);
NAMED_ENUM(SkillLightChainSelectTargetMode, int32_t, SelectOne, Parallel);

// A negative count or distance means no limit.
struct SkillLightChainPosition {
  SkillElemPositionType m_type = SkillElemPositionType::FromCaster;
  SkillLightChainPosMoveType m_moveType = SkillLightChainPosMoveType::WorldStatic;
  SkillCoreDummyPoint m_shootPoint = SkillCoreDummyPoint::DM_ACTOR_S_BREAST;
  TSVector m_posOffset{};
  SkillLightChainFireTarget m_targetType = SkillLightChainFireTarget::SkillLockTarget;
  SkillLightChainSelectTargetMode m_selectTargetMode = SkillLightChainSelectTargetMode::SelectOne;
  int32_t m_maxSelectTargetCount = -1;
  FP m_chainFirstSelectDist = -1;
  FP m_chainReflectDistance = -1;
};

struct SkillLightChainData {
  SkillBulletEffect m_lightingEffect;
  SkillBulletEffect m_startEffect;
  SkillLightChainPosition m_position;
  int32_t m_seqTimeBulletNum = 0;  // firings after the first
  FP m_seqTimeBulletInterval = FP::EN1;
  FP m_delayMove = 0;
  FP m_reflectCount = 1;  // all jumps, the first one included
  FP m_moveNodeTime = 2 * FP::EN1;
  FP m_lifeTime = 1;  // how long the chain lingers after its last strike
  FP m_hitActorDamageRatio = 1;
};

struct SkillElemLightChain : SkillElemData {
  SkillLightChainData m_chainData;
  SkillImpactData m_impactData;
};

}  // namespace BattleCore
