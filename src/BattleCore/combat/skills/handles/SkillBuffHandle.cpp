/*
 * Resolves a buff element to a buff id once, when the grant is built, and then adds that buff to
 * the actors its object type names. SkillBuffHandle does this on start with the cast's caster and
 * skill.
 */
#include "BattleCore/combat/skills/handles/SkillBuffHandle.h"

#include <utility>

#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"

namespace BattleCore {

namespace {

int32_t BuffIdOf(const SkillElemBuff& element, const SkillBaseConfg& skill) {
  if (element.m_buffIdSourceType == SKillBuffIdSourceType::SpecBuffId) return element.m_buffId;
  const int32_t index = element.m_buffIndex;
  // An index outside the skill's list gives 0, which means no buff: with two entries, index 1 is
  // valid and 2 gives 0. The cmp_less call compares the signed index with the unsigned size
  // correctly.
  return index >= 0 && std::cmp_less(index, skill.BuffID.size()) ? skill.BuffID[index] : 0;
}

}  // namespace

SkillBuffGrant::SkillBuffGrant(ActorEntity& caster, const SkillBaseConfg& skill, const SkillElemBuff& element,
                               int32_t stackCount)
    : caster(&caster), skillId(skill.SkillID), buffId(BuffIdOf(element, skill)), stackCount(stackCount) {}

void SkillBuffGrant::AddTo(ActorEntity* target) const {
  SkillDamageHelper::AddBuff(target, caster, buffId, skillId, stackCount);
}

void SkillBuffGrant::AddToOwnSide(SkillBufferObjetType objectType) const {
  switch (objectType) {
    case SkillBufferObjetType::SKILL_BUFF_OBJECT_CASTER: AddTo(caster); break;
    case SkillBufferObjetType::SKILL_BUFF_OBJECT_CASTER_OWNER: AddTo(caster->GetOwnerEntity()); break;
    case SkillBufferObjetType::SKILL_BUFF_OBJECT_CASTER_AND_OWNER:
      AddTo(caster);
      // A caster that is its own owner gets the buff only once.
      if (!same(caster->GetOwnerEntity(), caster)) AddTo(caster->GetOwnerEntity());
      break;
    case SkillBufferObjetType::SKILL_BUFF_OBJECT_TARGET: break;
  }
}

void SkillBuffHandle::OnStart() {
  const SkillBuffGrant grant(Caster(), m_play.Config(), m_elemData, /*stackCount=*/0);
  // The id is tested here because AddTo passes it on unchecked.
  if (grant.buffId != 0) grant.AddToOwnSide(m_elemData.m_objectType);
}

}  // namespace BattleCore
