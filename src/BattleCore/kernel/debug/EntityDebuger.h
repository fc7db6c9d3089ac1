// Named debug values of one entity, which inspection tools fill and read.
#pragma once

#include <string>
#include <string_view>
#include <vector>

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
    for (EntityCmptDebugInfo& info : m_cmptInfo) {
      if (info.m_name == cmptName) return &info;
    }
    return nullptr;
  }

  std::vector<EntityCmptDebugInfo> m_cmptInfo;
  const Entity* m_ownEntity = nullptr;
};

}  // namespace BattleCore
