/*
 * Looks up skill settings by id or by a key combined from two numbers. The constructor groups the
 * sub-skill rows by skill in rising StackNum, and the lookup by stack count relies on that order.
 * Required rows are logged when missing, but callers still get null and must check for it.
 */
#include "BattleCore/combat/display/SkillConfigMgr.h"

#include "BattleCore/combat/display/SkillDispConfigMgr.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

template <class Row>
const Row* GetRequiredRow(const ResDictionary<uint32_t, Row>& rows, uint32_t id) {
  const Row* row = rows.TryGetValue(id);
  if (!row) BLogger::Error("get config {0} fail id {1}!", ResBinUtil::FullName<Row>(), id);
  return row;
}

}  // namespace

SkillConfigMgr::SkillConfigMgr() {
  const std::optional<std::vector<SubSkillAttrConfig>> rows = ResBinUtil::ReadResBin<SubSkillAttrConfig>();
  if (!rows) {
    BLogger::EditorFatal("subskill attr config failed");
    return;
  }
  for (const SubSkillAttrConfig& row : *rows) AddSubSkillAttr(row);
}

void SkillConfigMgr::AddSubSkillAttr(const SubSkillAttrConfig& row) {
  std::vector<SubSkillAttrConfig>& levels = m_subSkillAttrs[row.SkillID];
  // Only a higher StackNum than the last one is added, so a repeated or out-of-order row is
  // reported and left out.
  if (levels.empty() || levels.back().StackNum < row.StackNum) {
    levels.push_back(row);
  } else {
    BLogger::EditorFatal("invalid sub skill attr config, 重复SubSkillId[{0}] 叠加次数[{1}]", row.SkillID, row.StackNum);
  }
}

const SkillBaseConfg* SkillConfigMgr::GetSkillBaseConfig(uint32_t skillId) { return GetRequiredRow(m_skills, skillId); }

int32_t SkillConfigMgr::GetSkillDispIdBySkillId(uint32_t skillId) {
  const SkillBaseConfg* config = GetSkillBaseConfig(skillId);
  // 0 stands for no display id, and GetSkillBaseDurTime treats it so.
  return config ? static_cast<int32_t>(config->SkillDispID) : 0;
}

FP SkillConfigMgr::GetSkillBaseDurTime(uint32_t skillId) {
  const int32_t dispId = GetSkillDispIdBySkillId(skillId);
  const SkillDispData* dispData = dispId > 0 ? SkillDispConfigMgr::Instance().GetSkillDispData(dispId) : nullptr;
  if (!dispData) return 0;

  const std::vector<SkillElemAnimation>& animations = dispData->m_allElemAnimation;
  for (const SkillElemAnimation& animation : animations) {
    // The first animation that is no preparation gives the duration; a preparation counts only if
    // it is the sole animation.
    if (!animation.m_prepareAnim || animations.size() == 1) return animation.m_animatorTime.m_durTime;
  }
  return 0;
}

const SubSkillAttrConfig* SkillConfigMgr::GetSubSkillAttrConfig(uint32_t skillId, int32_t stackNum) const {
  const auto found = m_subSkillAttrs.find(skillId);
  if (found == m_subSkillAttrs.end()) return nullptr;

  // The list cannot be empty, because AddSubSkillAttr always keeps a skill's first row.
  const SubSkillAttrConfig* reached = &found->second.front();
  for (const SubSkillAttrConfig& level : found->second) {
    // With rows for 1, 3 and 5 stacks, a count of 4 gives the row for 3. A count below the first
    // row still gives that first row.
    if (level.StackNum <= stackNum) reached = &level;
  }
  return reached;
}

const RandomSkillLibraryConfig* SkillConfigMgr::GetRandomSkillLibraryConfigById(uint32_t id) {
  return GetRequiredRow(m_randomSkillLibrary, id);
}

RowGroup<RandomSkillConfig> SkillConfigMgr::GetRandomSkillCfgList(uint32_t chapterId, uint32_t difficult) {
  return m_randomSkills.Find(ResBinUtil::Make64Key(chapterId, difficult));
}

const WuXueLevelUpConfig* SkillConfigMgr::GetWuXueLevelUpCfg(uint32_t wuxueId, uint32_t level) {
  // Unlike the required rows, a missing level gives null without a log entry.
  return m_wuXueLevels.TryGetValue(ResBinUtil::Make64Key(wuxueId, level));
}

}  // namespace BattleCore
