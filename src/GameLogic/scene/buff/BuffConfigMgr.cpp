/*
 * Joins three tables once, when the manager is made: each buff row gets its visual row and its
 * attribute rows in one entry under its BuffID. Lookups afterwards only read that map.
 */
#include "GameLogic/scene/buff/BuffConfigMgr.h"

#include "GameLogic/app/DLogger.h"
#include "GameProto/ResDef/BuffAttrConfig.h"
#include "GameProto/ResDef/BuffConfig.h"
#include "GameProto/ResDef/BuffVisualConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

const ResDef::BuffAttrConfig* BuffConfigClient::FindAttr(int stackNum) const {
  // With 3 levels, stack 5 gives index 2 and stack 0 gives index 0. The list must not be empty, or
  // the upper bound would fall below the lower.
  return listAttrConfig[static_cast<size_t>(std::clamp(stackNum, 1, static_cast<int>(listAttrConfig.size())) - 1)];
}

BuffConfigMgr::BuffConfigMgr() {
  for (const ResDef::BuffConfig& row : Table<ResDef::BuffConfig>()) {
    BuffConfigClient buff{&row, Table<ResDef::BuffVisualConfig>().Find(row.BuffVisualID)};
    // The size plus 1 is the next level wanted: levels 1, 2 and 4 give two entries.
    while (const auto* level = Table<ResDef::BuffAttrConfig>().Find(row.BuffID, buff.listAttrConfig.size() + 1)) {
      buff.listAttrConfig.push_back(level);
    }
    if (buff.listAttrConfig.empty()) {
      DLogger::Fatal("Inalid buff config, no attr config, BuffID[{0}]", row.BuffID);
      return;
    }
    m_dictBuffConfig.emplace(row.BuffID, std::move(buff));
  }
}

const BuffConfigClient* BuffConfigMgr::GetBuffConfig(int buffID) const { return FindIn(m_dictBuffConfig, buffID); }

const ResDef::BuffVisualConfig* BuffConfigMgr::GetBuffVisualConfig(int buffId) const {
  const BuffConfigClient* buff = GetBuffConfig(buffId);
  return buff ? buff->visualConfig : nullptr;
}

}  // namespace TzGame
