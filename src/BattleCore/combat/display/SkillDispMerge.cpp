/*
 * Builds the display data that one actor's skill really uses. CloneSkillDisp first makes a
 * separate copy of the main skill, then MergeDispData is applied to it for a sub-skill. The cached
 * originals are read but never changed, which matters because they are shared through pointers.
 * Elements pass through Clone on the way, so they lose the fields that it resets.
 */
#include "BattleCore/combat/display/SkillDispMerge.h"

#include "BattleCore/combat/display/SkillBulletMerge.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/display/SkillDispClone.h"
#include "BattleCore/combat/display/SkillDispConfigMgr.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore::SkillDispMerge {

namespace {

// Calls visit(list of dest, list of source) for the lists that are both copied and merged.
template <class Visit>
void ForEachSharedList(SkillDispData& dest, const SkillDispData& source, Visit visit) {
  // The element type differs from line to line, so the visitor must be generic. A list missing
  // here is neither copied nor merged unless it is handled separately, as animations and rotations
  // are.
  visit(dest.m_allRuleEvent, source.m_allRuleEvent);
  visit(dest.m_allElemEffect, source.m_allElemEffect);
  visit(dest.m_allElemShootPoint, source.m_allElemShootPoint);
  visit(dest.m_allElemBullet, source.m_allElemBullet);
  visit(dest.m_allElemLineEffect, source.m_allElemLineEffect);
  visit(dest.m_allElemLightChain, source.m_allElemLightChain);
  visit(dest.m_allElemTranslate, source.m_allElemTranslate);
  visit(dest.m_allElemBuff, source.m_allElemBuff);
  visit(dest.m_allElemClear, source.m_allElemClear);
  visit(dest.m_allElemShakeCamera, source.m_allElemShakeCamera);
  visit(dest.m_allElemSound, source.m_allElemSound);
  visit(dest.m_allElemSummonNpc, source.m_allElemSummonNpc);
}

constexpr auto kAppendAsMasters = [](auto& dest, const auto& source) {
  for (const auto& element : source) {
    dest.push_back(Clone(element));
    // Set after cloning, so it overrides whatever flag was authored.
    dest.back().m_isMasterElement = true;
  }
};

constexpr auto kAppendAddedElements = [](auto& dest, const auto& source) {
  for (const auto& element : source) {
    // Of elements with the indexes -1, 0 and 2, only the first is added. It keeps its authored
    // master flag.
    if (element.m_elemIndex < 0) dest.push_back(Clone(element));
  }
};

}  // namespace

SkillDispData CloneSkillDisp(const SkillDispData& source, const std::string& mainBulletPath,
                             const std::string& mainHitEffectPath) {
  SkillDispData copy;
  // Animations stand apart from the shared lists because sub-skills don't add any.
  kAppendAsMasters(copy.m_allElemAnimation, source.m_allElemAnimation);
  ForEachSharedList(copy, source, kAppendAsMasters);

  // front() on an empty list is undefined, hence the second test.
  if (!mainBulletPath.empty() && !copy.m_allElemBullet.empty())
    copy.m_allElemBullet.front().m_bulletData.m_bulletEffect.m_templatePath = mainBulletPath;
  if (!mainHitEffectPath.empty()) {
    for (SkillElemEffect& effect : copy.m_allElemEffect) effect.m_effectInfo.m_templatePath = mainHitEffectPath;
  }
  return copy;
}

void MergeDispData(SkillDispData& dispData, uint32_t subSkillId, int32_t stackNum) {
  SkillConfigMgr& configs = SkillConfigMgr::Instance();
  // All three lookups come before the first change, so a failure leaves dispData as it was.
  const SubSkillConfg* subSkill = configs.GetSubSkillConfig(subSkillId);
  if (!subSkill) {
    BLogger::EditorFatal("invalid sub skill config: {0}", subSkillId);
    return;
  }
  const SubSkillAttrConfig* subAttr = configs.GetSubSkillAttrConfig(subSkillId, stackNum);
  if (!subAttr) {
    BLogger::EditorFatal("invalid sub skill attr: {0}", subSkillId);
    return;
  }
  const SkillDispData* subSkillDisp = SkillDispConfigMgr::Instance().GetSkillDispData(subSkill->SkillDispID);
  if (!subSkillDisp) {
    BLogger::EditorFatal("invalid sub skill dispId: {0}, skillId:{1}", subSkill->SkillDispID, subSkillId);
    return;
  }
  MergeDispData(dispData, *subAttr, *subSkillDisp);
}

// The two displays must be different objects: appending to a list while walking it would
// invalidate the loop's iterators.
void MergeDispData(SkillDispData& dispData, const SubSkillAttrConfig& subAttr, const SkillDispData& subSkillDisp) {
  ForEachSharedList(dispData, subSkillDisp, kAppendAddedElements);
  kAppendAddedElements(dispData.m_allElemRotate, subSkillDisp.m_allElemRotate);
  // Runs last, so the bullets appended above are already in dispData when the changes are applied.
  SkillBulletMerge::Merge(dispData, subAttr, subSkillDisp.m_allSubElemBullet);
}

}  // namespace BattleCore::SkillDispMerge
