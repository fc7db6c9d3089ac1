/*
 * Builds the actor's own version of the main skill's display data: a clone of the configured data,
 * with the sub-skills merged in by stack count. SetMainSkillId rebuilds at once, whereas adding or
 * losing a sub-skill only changes the list until ApplyAllSubSkill runs. TryGetMainDispData then
 * hands out the result by display id.
 */
#include "BattleCore/combat/skills/SubSkillMgr.h"

#include <algorithm>

#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/display/SkillDispConfigMgr.h"
#include "BattleCore/combat/display/SkillDispMerge.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

SubSkillMgr::SubSkillMgr(SkillCaster& caster) : m_caster(caster) {}

// Defined here because the header only declares SkillDispData, and the unique_ptr needs the full
// type to delete it.
SubSkillMgr::~SubSkillMgr() = default;

void SubSkillMgr::SetMainSkillId(uint32_t mainSkillId, std::string mainBulletPath, std::string mainHitPath) {
  m_mainSkillId = mainSkillId;
  m_mainBulletPath = std::move(mainBulletPath);
  m_mainHitPath = std::move(mainHitPath);
  m_mainSkillDispId = SkillConfigMgr::Instance().GetSkillDispIdBySkillId(mainSkillId);
  ApplyAllSubSkill();
}

void SubSkillMgr::AddSubSkillId(uint32_t subSkillId) {
  const auto known = std::ranges::find(m_subSkillList, subSkillId, &SubSkillData::subSkillId);
  if (known != m_subSkillList.end()) {
    ++known->stackNum;
  } else {
    m_subSkillList.push_back({subSkillId, 1});
  }
}

void SubSkillMgr::LoseSubSkill(uint32_t subSkillId) {
  const auto known = std::ranges::find(m_subSkillList, subSkillId, &SubSkillData::subSkillId);
  // Losing an unknown id does nothing. A count of 2 drops to 1 and keeps its place; at 0 the entry
  // goes, and learning it again puts it last in the merge order.
  if (known != m_subSkillList.end() && --known->stackNum == 0) m_subSkillList.erase(known);
}

void SubSkillMgr::ApplyAllSubSkill() {
  // Casts, repeat handles and bullets in flight may still read the old copy.
  if (m_mainSkillDisp) m_caster.Context().Archive(std::move(m_mainSkillDisp));
  if (m_mainSkillId == 0 || (m_subSkillList.empty() && m_mainBulletPath.empty())) return;

  const SkillDispData* original = SkillDispConfigMgr::Instance().GetSkillDispData(m_mainSkillDispId);
  if (!original) {
    BLogger::EditorFatal("Invalid main skilldisp: {0}", m_mainSkillDispId);
    return;
  }
  // Merging works on a clone, so the configured data stays as it was and a rebuild does not pile
  // changes on earlier ones.
  SkillDispData merged = SkillDispMerge::CloneSkillDisp(*original, m_mainBulletPath, m_mainHitPath);
  for (const SubSkillData& subSkill : m_subSkillList) {
    SkillDispMerge::MergeDispData(merged, subSkill.subSkillId, subSkill.stackNum);
  }
  // Stored before the reload, so a lookup during it finds the new copy.
  m_mainSkillDisp = std::make_unique<SkillDispData>(std::move(merged));
  m_caster.ReloadSkillDisp(m_mainSkillId);
}

const SkillDispData* SubSkillMgr::TryGetMainDispData(int32_t dispId) const {
  return dispId == m_mainSkillDispId ? m_mainSkillDisp.get() : nullptr;
}

}  // namespace BattleCore
