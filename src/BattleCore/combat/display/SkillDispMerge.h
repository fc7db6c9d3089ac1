// Builds an actor's private copy of its main skill's display data, with its sub-skills merged in.
#pragma once

#include <cstdint>
#include <string>

namespace BattleCore {

struct SkillDispData;
struct SubSkillAttrConfig;

namespace SkillDispMerge {

// The copy has no rotate, sub-bullet and hide-object elements. A path that is not empty replaces the look of the first
// bullet, or that of every effect.
SkillDispData CloneSkillDisp(const SkillDispData& source, const std::string& mainBulletPath,
                             const std::string& mainHitEffectPath);

// Looks the sub-skill up and merges it; one whose rows or display data are missing is reported and left out.
void MergeDispData(SkillDispData& dispData, uint32_t subSkillId, int32_t stackNum);

// Appends the elements that the sub-skill adds, then applies its changes to the main skill's bullets.
void MergeDispData(SkillDispData& dispData, const SubSkillAttrConfig& subAttr, const SkillDispData& subSkillDisp);

}  // namespace SkillDispMerge

}  // namespace BattleCore
