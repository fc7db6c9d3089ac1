/*
 * Passes events on to SkillLightChainHandle::CreateBullet while the caster lives; a self trigger
 * does so only for an element positioned at the caster, a scene hit for any position.
 */
#include "BattleCore/combat/skills/repeat/SkillRepeatLightChainHandle.h"

#include "BattleCore/combat/skills/handles/SkillLightChainHandle.h"
#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

void SkillRepeatLightChainHandle::OnShootTarget(const SkillTriggleShootData& shootData) {
  ForEachTriggeringTarget(shootData, [this](const SkillShootTargetData& hit) { Fire(hit.m_target); });
}

void SkillRepeatLightChainHandle::OnSelfTrigger() {
  if (m_elemData.m_chainData.m_position.m_type == SkillElemPositionType::FromCaster) Fire(nullptr);
}

void SkillRepeatLightChainHandle::Fire(ActorEntity* target) const {
  // The target of the shot is also the actor to ignore.
  if (alive(&Caster())) SkillLightChainHandle::CreateBullet(BulletBase(), m_elemData, target, /*ignored=*/target);
}

}  // namespace BattleCore
