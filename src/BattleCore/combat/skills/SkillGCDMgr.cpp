/*
 * Remembers when each group last fired; the first record of a group copies its length from the
 * table, later ones only move the time.
 */
#include "BattleCore/combat/skills/SkillGCDMgr.h"

#include <algorithm>

#include "BattleCore/combat/display/SkillConfigMgr.h"

namespace BattleCore {

bool SkillGCDMgr::IsInGCD(uint32_t groupId, FP now) const {
  const auto group = std::ranges::find(m_gcdDatas, groupId, &GCDData::GroupID);
  // The end is exclusive: recorded at 10 with a length of 2, the group still pauses at 11.9 and is
  // free at 12.
  return group != m_gcdDatas.end() && now < group->LastCastTime + group->CDTime;
}

void SkillGCDMgr::RecordGCD(uint32_t groupId, FP now) {
  const auto group = std::ranges::find(m_gcdDatas, groupId, &GCDData::GroupID);
  if (group != m_gcdDatas.end()) {
    group->LastCastTime = now;
  } else if (const GCDConfig* config = SkillConfigMgr::Instance().GetSkillGCDCfg(groupId)) {
    m_gcdDatas.push_back({groupId, config->CD, now});
  }
}

}  // namespace BattleCore
