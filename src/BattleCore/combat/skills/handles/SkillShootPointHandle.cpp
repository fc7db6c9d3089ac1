/*
 * Creates a shoot point bullet at the start and remembers it only if its life is bound to the
 * skill, so that OnStop leaves the other kinds alone.
 */
#include "BattleCore/combat/skills/handles/SkillShootPointHandle.h"

#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/combat/bullets/ShootPointBullet.h"

namespace BattleCore {

void SkillShootPointHandle::OnStart() {
  ShootPointBullet* bullet = Context().bulletMgr->CreateShootPointBullet(BulletBase(), {.elemData = &m_elemData});
  if (m_elemData.m_shootPointLife.m_lifeType == SkillShootPointLifeType::LifeBindWithSkill) m_bindBullet = bullet;
}

void SkillShootPointHandle::OnStop() {
  if (ShootPointBullet* bullet = m_bindBullet.Get()) bullet->MarkWaitFree();
}

}  // namespace BattleCore
