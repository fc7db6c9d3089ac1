// Named debug values of one entity, which inspection tools fill and read.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "QorProtoBase/Find.h"

namespace BattleCore {

class Entity;

struct EntityCmptDebugKeyInfo {
  std::string m_name;
  std::string val;
};

struct EntityCmptDebugInfo {
  std::string m_name;
  std::vector<EntityCmptDebugKeyInfo> m_info;
};

struct EntityDebuger {
  void Clear() { m_cmptInfo.clear(); }

  EntityCmptDebugInfo* FindDebugCmpt(std::string_view cmptName) {
    return FindIn(m_cmptInfo, &EntityCmptDebugInfo::m_name, cmptName);
  }

  std::vector<EntityCmptDebugInfo> m_cmptInfo;
  const Entity* m_ownEntity = nullptr;
};

}  // namespace BattleCore
