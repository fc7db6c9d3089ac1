/*
 * Stores for an actor the earliest time of its next hit, renewed by CheckHitRecord when it lets a
 * hit through.
 */
#include "BattleCore/combat/skills/SkillShootPointNumLimit.h"

#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

void SkillShootPointNumLimit::Reset(FP hitDuration) {
  m_hitDurTime = hitDuration;
  m_records.clear();
}

bool SkillShootPointNumLimit::CheckHitRecord(FP nowTime, ActorEntity* actor) {
  for (Record& record : m_records) {
    if (!same(record.actor, actor)) continue;
    // After a hit at 2 with duration 0.5, 2.4 is refused and 2.5 passes.
    if (record.nextCanHitTime > nowTime) return false;
    record.nextCanHitTime = m_hitDurTime + nowTime;
    return true;
  }
  std::erase_if(m_records, [](const Record& record) { return !alive(record.actor); });
  m_records.push_back({actor, m_hitDurTime + nowTime});
  return true;
}

}  // namespace BattleCore
