// The formulas that the column AttrType of a damage record can name.
#pragma once

#include <cstdint>

namespace BattleCore {

// SkillDamageHelper says what each means for a hit, BuffDot what it means for a tick.
enum class DamageAttrType : int32_t {
  DefendedAttack = 1,
  PlainAttack = 2,
  ShareOfMaxHp = 3,
  HealByAttack = 4,
  HealByMaxHp = 5,
  HealFixedAtStart = 7,
  AddMp = 8,
  Shield = 10,
  AttackWithElement = 11,
  ElementAgainstDefence = 12,
  ElementFromAttack = 13,
  PlainAttackOfCaster = 14,
};

}  // namespace BattleCore
