/*
 * Loads display data on first request and keeps it behind a pointer, so addresses handed out
 * survive growth of the map.
 */
#include "BattleCore/combat/display/SkillDispConfigMgr.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "QorProtoBase/Format.h"

namespace BattleCore {

const SkillDispData* SkillDispConfigMgr::GetSkillDispData(int32_t skillDispId) {
  // The lookup inserts a null entry for a new id, and a failed load leaves it null.
  std::unique_ptr<const SkillDispData>& cached = m_allSkillDispData[skillDispId];
  if (!cached) cached = LoadSkillDispData(skillDispId);
  return cached.get();
}

std::unique_ptr<const SkillDispData> SkillDispConfigMgr::LoadSkillDispData(int32_t skillDispId) {
  return BattleContext::Driver().LoadSkillDispData(Format("SkillDisp/{0}", skillDispId));
}

}  // namespace BattleCore
