// What a hit does to its target: damage, knock-back, pull and sound.
#pragma once

#include "QorFixLib/FP.h"
#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

NAMED_ENUM(SkillImpactType, int32_t, NORMAL_HIT, HIT_RECOVERY, HIT_BACKOFF, IMPACT_NONE, ADD_HP, ADD_MP, HIT_NO_IMPACT,
           HIT_MOVE);
NAMED_ENUM(SkillImpactMoveType, int32_t, MOVE_TO_CENTER, MOVE_BACK_TO_CENTER);
NAMED_ENUM(SkillHitDamageType, int32_t, Bullet, BodyCollider, Machine);
NAMED_ENUM(SkillImpactAudioMatType, int32_t, AudioMatNone, AudioMatNormal, AudioMatJian, AudioMatNu, AudioMatShan,
           AudioMatFeiDao, AudioCustomId);

struct SkillImpactMoveData {
  SkillImpactMoveType m_moveType = SkillImpactMoveType::MOVE_TO_CENTER;
  FP m_moveDist = 1;
  FP m_moveTime = 2 * FP::EN1;
  FP m_moveAccTime = 1;
};

struct SkillImpactAudioData {
  SkillImpactAudioMatType m_audioMatType = SkillImpactAudioMatType::AudioMatNone;
  int32_t m_customAudioMatId = 10;
};

struct SkillImpactData {
  // A skill's base record has this many damage definitions, of which m_damageIndex picks one.
  static constexpr int32_t kDamageIndexCount = 4;

  SkillHitDamageType m_damageType = SkillHitDamageType::Bullet;
  SkillImpactType m_ImpactType = SkillImpactType::HIT_RECOVERY;
  FP m_impcatMinInteravl = FP::EN1;  // one bullet hits the same actor no more often than this
  int32_t m_shootId = 0;             // the id under which repeat elements hear of the hit
  FP m_backOffDist = 0;
  FP m_backOffTime = 2 * FP::EN1;
  FP m_backAccTime = 0;
  FP m_backOffInterval = 2 * FP::EN1;
  SkillImpactMoveData m_moveData;
  int32_t m_damageIndex = 0;
  FP m_damageRatio = 1;
  FP m_fiveEleDamageRatio = 1;
  SkillImpactAudioData m_impactAudio;
  bool m_damageWhenCasterDeath = false;
};

}  // namespace BattleCore
