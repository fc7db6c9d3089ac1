// The five-element terms that hits and damage over time share. A record's Param3 is the attribute id of the defence
// that it goes against, or of all five; any other value selects no element.
#pragma once

#include "BattleCore/combat/attributes/ActorAttrValues.h"
#include "BattleCore/combat/damage/DamageInfo.h"

namespace BattleCore {

struct SkillAttrDamageData;

namespace FiveElementDamage {

// The record's flat amount (five times over against all five elements), less the target's selected defence.
FP FlatLessDefence(const SkillAttrDamageData& record, const ActorAttrValues& target);

// Each of these three sets the five-element part of a hit that has just been reset.
void SetFlat(DamageInfo& info, const SkillAttrDamageData& record, const ActorAttrValues& target);
void SetFromElementAttack(DamageInfo& info, const SkillAttrDamageData& record, const ActorAttrValues& attacker,
                          const ActorAttrValues& target);
void SetFromAttack(DamageInfo& info, const SkillAttrDamageData& record, const ActorAttrValues& attacker,
                   const ActorAttrValues& target);

// By how much the attacker's elements exceed the target's defences; a defence that is higher takes nothing off.
FP Surplus(const ActorAttrValues& attacker, const ActorAttrValues& target);

}  // namespace FiveElementDamage
}  // namespace BattleCore
