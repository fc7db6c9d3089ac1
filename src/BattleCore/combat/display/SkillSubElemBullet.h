// One change that a sub-skill makes to the bullets of the main skill.
#pragma once

#include "BattleCore/combat/display/SkillElemBullet.h"

namespace BattleCore {

NAMED_ENUM(SkillBulletModifyType, int32_t, AddBulletDir, AddBulletHitScene, HitThrough, AddReflectTargetCount,
           AddSeqBulletCount, AddBulletEffect);

struct SkillModifyAddBulletDir {
  SkillFixedBulletDir m_bulletDir = SkillFixedBulletDir::DirForward;
};

using SkillModifyAddBulletEffect = SkillBulletEffect;

struct SkillModifyAddBulletReflectTarget {
  FP m_reflectDistance = -1;  // negative: without limit
};

struct SkillSubElemBullet {
  SkillBulletModifyType m_changeType = SkillBulletModifyType::AddBulletDir;
  SkillModifyAddBulletDir m_addBulletDir;
  SkillModifyAddBulletEffect m_addBulletEffect;
  SkillModifyAddBulletReflectTarget m_addBulletReflectTarget;
};

}  // namespace BattleCore
