/*
 * Refills a shot record with a single target, dropping earlier ones, and copies the outcome and
 * both ratios from a damage record if one is given.
 */
#include "BattleCore/combat/skills/SkillTriggleShootData.h"

#include "BattleCore/combat/damage/DamageInfo.h"

namespace BattleCore {

void SkillTriggleShootData::Set(ActorEntity* target, int32_t shootId, const TSVector& inDir,
                                const DamageInfo* damageInfo) {
  Reset(shootId);
  // The reference holds only until the list grows again.
  SkillShootTargetData& record = m_listTarget.emplace_back(SkillShootTargetData{target, inDir});
  if (!damageInfo) return;
  record.m_isMiss = damageInfo->isMiss;
  record.m_isDead = damageInfo->isDead;
  record.m_damageRatio = damageInfo->m_damageRatio;
  record.m_fiveEleDamageRatio = damageInfo->m_fiveDamageRatio;
}

}  // namespace BattleCore
