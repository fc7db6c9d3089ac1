// The copies of elements that merging makes. They are not faithful: some fields fall back to their defaults, and the
// server's battles depend on exactly which.
#pragma once

#include "BattleCore/combat/display/SkillDispData.h"

namespace BattleCore {

SkillElemAnimation Clone(const SkillElemAnimation& source);
SkillElemBullet Clone(const SkillElemBullet& source);
SkillElemLightChain Clone(const SkillElemLightChain& source);
SkillElemLineEffect Clone(const SkillElemLineEffect& source);
SkillElemRuleEvent Clone(const SkillElemRuleEvent& source);
SkillElemShootPoint Clone(const SkillElemShootPoint& source);
SkillElemSound Clone(const SkillElemSound& source);
SkillElemTranslate Clone(const SkillElemTranslate& source);

// These lose nothing.
SkillElemBuff Clone(const SkillElemBuff& source);
SkillElemClear Clone(const SkillElemClear& source);
SkillElemEffect Clone(const SkillElemEffect& source);
SkillElemRotate Clone(const SkillElemRotate& source);
SkillElemShakeCamera Clone(const SkillElemShakeCamera& source);
SkillElemSummonNpc Clone(const SkillElemSummonNpc& source);

// Makes the three lists beside m_fixedDir as long as it is: missing ratios become 1, missing parallel counts 0.
void AlignDirectionLists(SkillBulletGroup& group);

}  // namespace BattleCore
