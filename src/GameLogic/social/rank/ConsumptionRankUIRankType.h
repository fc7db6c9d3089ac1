// Whom a rank of spending compares: one world, or all.
#pragma once

namespace TzGame {

enum class ConsumptionRankUIRankType : int { TYPE_SELF_SVR, type_CORSS_SVR };

}  // namespace TzGame
