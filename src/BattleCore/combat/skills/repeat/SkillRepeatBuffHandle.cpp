#include "BattleCore/combat/skills/repeat/SkillRepeatBuffHandle.h"

#include "BattleCore/combat/skills/repeat/SkillRepeatPlayData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"

namespace BattleCore {

void SkillRepeatBuffHandle::OnShootTarget(const SkillTriggleShootData& shootData) {
  const SkillBuffGrant grant = Grant();
  if (m_elemData.m_objectType != SkillBufferObjetType::SKILL_BUFF_OBJECT_TARGET) {
    grant.AddToOwnSide(m_elemData.m_objectType);
    return;
  }
  // By index: a buff may deal damage, and that may refill the list.
  for (size_t i = 0; i < shootData.m_listTarget.size(); ++i) {
    ActorEntity* target = shootData.m_listTarget[i].m_target;
    if (!ActorEntityHelper::IsDied(target)) grant.AddTo(target);
  }
}

// A stack count of 0 adds one more stack to a buff that the target has; any other sets the stack.
SkillBuffGrant SkillRepeatBuffHandle::Grant() const {
  return {Caster(), m_playData.Config(), m_elemData, m_elemData.m_canRepeatAddStack ? 0 : m_playData.StackCount()};
}

}  // namespace BattleCore
