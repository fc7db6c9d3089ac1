/*
 * Keeps debug records by component name, and within each record values by key. The actor's side is
 * written entry by entry, while the entity's side is copied whole from the battle's debugger.
 */
#include "GameBase/debug/ActorDebugerBehaviour.h"

#include "QorProtoBase/Find.h"

namespace TzGame {

ActorCmptDebugInfo& ActorDebugerBehaviour::AddDebugCmpt(const std::string& cmptName) {
  return FindOrAdd(m_cmptInfo, &ActorCmptDebugInfo::m_name, cmptName);
}

void ActorDebugerBehaviour::RmvDebugCmpt(const std::string& cmptName) {
  // The name is captured by copy, since a caller may pass a record's own m_name, which erase_if
  // can overwrite while it moves records.
  std::erase_if(m_cmptInfo, [cmptName](const ActorCmptDebugInfo& record) { return record.m_name == cmptName; });
}

void ActorDebugerBehaviour::SetDebugInfo(const std::string& cmptName, const std::string& key, const std::string& val) {
  FindOrAdd(AddDebugCmpt(cmptName).m_info, &ActorCmptDebugKeyInfo::m_name, key).val = val;
}

VisualEntityCmptDebugInfo& EntityDebugerBehaviour::AddDebugCmpt(const std::string& cmptName) {
  return FindOrAdd(m_cmptInfo, &VisualEntityCmptDebugInfo::m_name, cmptName);
}

void EntityDebugerBehaviour::UpdateData(BattleCore::EntityDebuger& debugger) {
  for (const VisualEntityCmptDebugInfo& source : debugger.m_cmptInfo)
    AddDebugCmpt(source.m_name).m_info = source.m_info;
  // Records whose name the source has dropped go last; the loop above has already refreshed the
  // others.
  std::erase_if(m_cmptInfo, [&debugger](const VisualEntityCmptDebugInfo& record) {
    return !debugger.FindDebugCmpt(record.m_name);
  });
}

}  // namespace TzGame
