// The origin of a bullet, and the three steps of each of its hits: calculate, tell the repeat elements, apply.
#pragma once

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "QorFixLib/FP.h"

namespace BattleCore {

class ActorEntity;
class SkillRepeatMgr;
struct DamageInfo;
struct SkillBaseConfg;
struct SkillImpactData;
struct SkillTriggleShootData;

// The shares of a skill's plain and five-element damage that a hit deals.
struct DamageRatios {
  FP damage = 1;
  FP fiveEle = 1;

  void Scale(FP factor) {
    damage *= factor;
    fiveEle *= factor;
  }
};

struct BulletShooter {
  ActorEntity* caster = nullptr;
  const SkillBaseConfg* skill = nullptr;
  const SkillImpactData* impact = nullptr;
  ActorEntitySideFilter targetSide{};

  uint32_t SkillId() const;
  int32_t ShootId() const;
  bool DealsDamage() const;
  SkillRepeatMgr& RepeatMgr() const;

  // Takes the random draws of the hit.
  void CalculateDamage(ActorEntity* target, DamageRatios ratios, DamageInfo& damage) const;
  void TriggerShootEvent(const SkillTriggleShootData& shootData) const;
  void ApplyDamage(ActorEntity* target, DamageInfo& damage) const;
};

}  // namespace BattleCore
