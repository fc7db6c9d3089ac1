/*
 * Sets up and tears down what bullets share, and has the caster's repeat manager count a bullet
 * from BaseCreate to Destroy.
 */
#include "BattleCore/combat/bullets/Bullet.h"

#include <utility>

#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"

namespace BattleCore {

ActorEntity* Bullet::GetCaster() const { return alive(m_shooter.caster) ? m_shooter.caster : nullptr; }

void Bullet::BaseCreate(const CreateBulletBaseParam& base, const SkillImpactData& impact) {
  m_shooter = {base.caster, base.skill, &impact, ActorEntityHelper::GetEnemySide(base.caster)};
  m_waitFree = false;
  m_shooter.RepeatMgr().AddBulletCnt();
  m_isCounted = true;
}

void Bullet::Destroy() {
  m_delayTimer.Stop();
  OnDestroy();
  // The flag is cleared as it is read, so one BaseCreate is matched by at most one decrement.
  if (std::exchange(m_isCounted, false)) m_shooter.RepeatMgr().DecBulletCnt();
  ClearWhenInPool();
}

}  // namespace BattleCore
