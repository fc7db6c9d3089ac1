/*
 * Turns events into a CreateShootPointBulletParam, which Place completes and passes to the bullet
 * manager. The element's position type must fit the event: FromHitPoint goes with scene hits only,
 * and a self trigger needs FromCaster.
 */
#include "BattleCore/combat/skills/repeat/SkillRepeatShootPointHandle.h"

#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatPlayData.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void SkillRepeatShootPointHandle::OnShootTarget(const SkillTriggleShootData& shootData) {
  if (m_elemData.m_position.m_type == SkillElemPositionType::FromHitPoint) return;
  ForEachTriggeringTarget(shootData, [this](const SkillShootTargetData& hit) {
    // The shoot point carries on the damage ratios that the hit had.
    Place({.target = hit.m_target, .damageRatio = hit.m_damageRatio, .fiveEleDamageRatio = hit.m_fiveEleDamageRatio});
  });
}

void SkillRepeatShootPointHandle::OnHitScene(const HitWallTriggerData& hit) {
  if (m_elemData.m_position.m_type != SkillElemPositionType::FromHitPoint) {
    BLogger::EditorWarning("invalid position type: {0}", m_elemData.m_position.m_type);
    return;
  }
  Place({.fixedPos = hit.hitPos + TSVector(0, FP::EN2, 0)});
}

void SkillRepeatShootPointHandle::OnSelfTrigger() {
  if (m_elemData.m_position.m_type == SkillElemPositionType::FromCaster) Place({});
}

void SkillRepeatShootPointHandle::Place(CreateShootPointBulletParam param) {
  param.elemData = &m_elemData;
  const FP shareInterval = m_elemData.m_shareFireInterval;
  // Below this threshold the shoot point gets no shared limit; from it on, all such shoot points
  // of the skill use the same one.
  if (shareInterval >= FP::EN4) param.shareLimit = m_playData.TryGetOrCreateShareLimit(shareInterval);
  Context().bulletMgr->CreateShootPointBullet(BulletBase(), param);
}

}  // namespace BattleCore
