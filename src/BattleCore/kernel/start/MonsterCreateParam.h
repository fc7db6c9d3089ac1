// How one spawn of a monster differs from the monster's table row.
#pragma once

#include <cstdint>

#include "QorFixLib/FP.h"

namespace BattleCore {

// The rates multiply; they are not added to one.
struct MonsterCreateParam {
  uint32_t m_monsterID = 0;
  FP m_atkAddRate;
  FP m_hpAddRate;
  FP m_damageReduceRate;
  FP m_fiveDamageRate;
  int32_t m_wave = 0;
};

}  // namespace BattleCore
