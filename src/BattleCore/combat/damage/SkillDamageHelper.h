// The damage formulas. They only compute; SkillEntityImpactCmpt applies what they give.
#pragma once

#include "BattleCore/combat/attributes/ActorAttrImpactMgr.h"
#include "BattleCore/combat/damage/DamageInfo.h"

namespace BattleCore {

class BattleContext;
struct SkillAttrDamageData;

class SkillDamageHelper {
 public:
  explicit SkillDamageHelper(BattleContext& context) : m_context(context) {}

  // Resets `info` and fills it for one hit. A weapon hit draws, in this order, for a miss, a head shot (not against a
  // boss), the attacker's damage adjusters, a critical hit and a block; a miss or a head shot ends the sequence.
  void CalWeaponDamage(const HitInfo& hitInfo, DamageInfo& info, FP ratio, const SkillAttrDamageData& damageAttr,
                       FP fiveEleDamageRatio);

  // Always draws once, whatever the rate.
  bool TestRate(FP rate);

  // One tick of damage over time after the target's reductions, or, as a negative number, one tick of healing.
  static int32_t CalcBuffDamage(const ActorEntity* target, SkillImpactType impactType, int32_t value);

  // Adds a skill's buff, raised by the promote value of the caster's ZhaoShi.
  static void AddBuff(ActorEntity* target, ActorEntity* caster, int32_t buffID, uint32_t skillId, int32_t stackCount);

  // The bonuses of the player's equipped ZhaoShi that has this skill; null for every other actor and skill.
  static const ActorAttrImpactMgr* GetActorZhaoShiImpactMgr(const ActorEntity* sourceActor, uint32_t skillId);
  static FP GetMagicRatio(const ActorAttrValues& attrData, int32_t magicType);
  static bool CheckFiveAtkAttr(ActorAttrDataType dataType);

 private:
  enum class Defence : uint8_t { Counts, Ignored };

  struct WeaponFormula {
    Defence defence;
    FP damageRatio;
    FP damageAdditive;
    FP fiveEleDamageRatio;
  };

  void DoCalcWeaponDamage(const HitInfo& hitInfo, DamageInfo& info, const WeaponFormula& formula);
  bool RollMissOrHeadShot(const HitInfo& hitInfo, const ActorAttrValues& attacker, DamageInfo& info);
  FP RollAttack(const HitInfo& hitInfo, const ActorAttrValues& attacker, DamageInfo& info);
  const ActorAttrValues& AttackerAttr(const HitInfo& hitInfo);

  BattleContext& m_context;
  ActorAttrValues m_scratchAttr;
};

}  // namespace BattleCore
