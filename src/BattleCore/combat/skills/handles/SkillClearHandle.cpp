/*
 * Asks the battle's bullet manager to clear fly bullets, giving it the caster's side; a clear type
 * other than ClearBullet does nothing.
 */
#include "BattleCore/combat/skills/handles/SkillClearHandle.h"

#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore {

void SkillClearHandle::Clear(const SkillElemClear& element, const ActorEntity& caster) {
  if (element.m_clearType == SkillElemClearType::ClearBullet) {
    caster.Context().bulletMgr->ClearFlyBulletBySide(caster.Side);
  }
}

}  // namespace BattleCore
