/*
 * Joins each buff row with its stack levels once, at construction, and answers later lookups from
 * the finished map. The stack levels are loaded before the buffs are built from them. The joined
 * buffs hold pointers into both tables, so those tables must stay loaded as long as the manager is
 * used.
 */
#include "BattleCore/kernel/config/BuffConfigMgr.h"

#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {

const BuffAttrConfig* BuffConfigClient::FindAttr(int32_t stackNum) const {
  // Searches from the highest level down. With levels 1 to 3, a count of 5 gives level 3 and a
  // count of 2 gives level 2; a count of 0 matches none and falls back to the first.
  for (auto level = listAttrConfig.rbegin(); level != listAttrConfig.rend(); ++level) {
    if ((*level)->StackNum <= stackNum) return *level;
  }
  return listAttrConfig.empty() ? nullptr : listAttrConfig.front();
}

BuffConfigMgr::BuffConfigMgr() {
  m_stackLevels.CheckLoad();
  LoadForbidRules();
  LoadBuffs();
}

void BuffConfigMgr::LoadForbidRules() {
  const std::optional<std::vector<BuffStateForbidRule>> rules = ResBinUtil::ReadResBin<BuffStateForbidRule>();
  if (!rules) return BLogger::Warning("Load BuffVisualProperty config failed");
  for (const BuffStateForbidRule& rule : *rules) {
    // Slot 0 is never filled, so asking for state 0 gives null. If a state has two rows, the later
    // one overwrites the earlier.
    if (rule.StateID >= 1 && rule.StateID <= kLastStateId) {
      m_forbidRules[rule.StateID] = rule;
    } else {
      BLogger::Warning("Invalid BuffStateId[{0}]", rule.StateID);
    }
  }
}

void BuffConfigMgr::LoadBuffs() {
  for (const BuffConfig& row : m_buffRows.Data()) {
    BuffConfigClient buff{&row, {}};
    uint32_t stack = 1;
    // Rows for stacks 1, 2 and 4 give two levels: the search for 3 fails and ends the loop, so 4
    // is not taken.
    while (const BuffAttrConfig* level = m_stackLevels.Find(ResBinUtil::Make64Key(row.BuffID, stack++))) {
      buff.listAttrConfig.push_back(level);
    }
    if (buff.listAttrConfig.empty()) {
      return BLogger::Fatal("Inalid buff config, no attr config, BuffID[{0}]", row.BuffID);
    }
    if (!m_buffs.emplace(row.BuffID, std::move(buff)).second) {
      return BLogger::Error("BuffConfig has two buffs with the id {0}", row.BuffID);
    }
  }
}

const BuffConfigClient* BuffConfigMgr::GetBuffConfig(int32_t buffID) const { return FindIn(m_buffs, buffID); }

const BuffStateForbidRule* BuffConfigMgr::GetBuffForbidRule(int32_t buffStateId) const {
  // The range is tested first, because the array is indexed without a check of its own.
  if (buffStateId < 0 || buffStateId > kLastStateId || !m_forbidRules[buffStateId]) return nullptr;
  return &*m_forbidRules[buffStateId];
}

}  // namespace BattleCore
