/*
 * Calls SummonNpc once for each target of a shot with the element's id, at that target's position,
 * or once at the caster's position.
 */
#include "BattleCore/combat/skills/repeat/SkillRepeatSummonNpcHandle.h"

#include "BattleCore/combat/skills/handles/SkillSummonNpcHandle.h"
#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

void SkillRepeatSummonNpcHandle::OnShootTarget(const SkillTriggleShootData& shootData) {
  if (m_elemData.m_shootID != shootData.m_shootId) return;
  for (size_t i = 0; i < shootData.m_listTarget.size(); ++i) {
    // The target supplies only the position.
    SkillSummonNpcHandle::SummonNpc(m_elemData, Caster(), shootData.m_listTarget[i].m_target->Position());
  }
}

void SkillRepeatSummonNpcHandle::OnSelfTrigger() {
  SkillSummonNpcHandle::SummonNpc(m_elemData, Caster(), Caster().Position());
}

}  // namespace BattleCore
