// Whom a rank of recharging compares: one world, or all.
#pragma once

namespace TzGame {

enum class ChargeRankUIRankType : int { SELF_SVR, CROSS_SVR };

}  // namespace TzGame
