// Applies a sub-skill's changes to the bullets of the main skill: more directions, bounces, volleys and effects.
#pragma once

#include <span>

namespace BattleCore {

struct SkillDispData;
struct SkillSubElemBullet;
struct SubSkillAttrConfig;

namespace SkillBulletMerge {

void Merge(SkillDispData& dest, const SubSkillAttrConfig& subAttr, std::span<const SkillSubElemBullet> modifiers);

}  // namespace SkillBulletMerge

}  // namespace BattleCore
