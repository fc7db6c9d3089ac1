// The battle core's global constants.
#pragma once

#include "QorFixLib/FP.h"

namespace BattleCore::BattleCoreConfig {

// Seconds after which a flying bullet ends, whatever else happens.
inline constexpr FP MaxBulletLife = 20;

}  // namespace BattleCore::BattleCoreConfig
