// The records of one hit: its parties, its result and its origin. Whoever deals hits owns a set and reuses it.
#pragma once

#include <cstdint>

#include "BattleCore/combat/display/SkillImpactData.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;

struct HitInfo {
  uint32_t skillID = 0;  // 0: a body's touch
  ActorEntity* sourceActor = nullptr;
  ActorEntity* targetActor = nullptr;
  SkillHitDamageType hitType = SkillHitDamageType::Bullet;
};

enum class DamageSourceType : int32_t { SourceNone, SourceBullet, SourceLightChain, SourceShootPoint, SourceBuffer };

// What buffs held back while the hit was applied.
struct DamageRuntimeOption {
  void Reset() { *this = {}; }

  int32_t m_noDeathBlock = 0;
  int32_t m_hitShield = 0;
};

struct DamageInfo {
  // Keeps impactDir, sourceType and m_damageRatio, which the record's owner sets.
  void Reset() {
    *this = {.impactDir = impactDir, .damageToCenterDist = 1, .sourceType = sourceType, .m_damageRatio = m_damageRatio};
  }

  int32_t damage = 0;  // negative: healing
  int32_t addMP = 0;   // positive: the hit gives MP instead
  bool isCrit = false;
  bool isMiss = false;
  bool isHeadShot = false;
  bool isBlockDamage = false;
  bool isDead = false;
  int32_t magicType = 0;
  TSVector impactDir{};       // of a knock-back
  FP damageToCenterDist = 0;  // of a pull
  DamageSourceType sourceType = DamageSourceType::SourceNone;
  DamageRuntimeOption m_runtimeOption{};
  FP m_damageRatio = 1;  // both ratios are carried on to follow-up shots
  FP m_fiveDamageRatio = 1;
  bool isHaveFiveEleDamage = false;
  int32_t fiveEleDamage = 0;
};

struct SkillImpactSource {
  uint32_t m_skillId = 0;
  int32_t m_buffId = 0;
};

}  // namespace BattleCore
