// Draws, at a battle's start, where which monsters of a mode's waves will come out.
#pragma once

#include <optional>
#include <vector>

#include "BattleCore/levels/waves/LevelGuardBlitzMonsterMgr.h"
#include "BattleCore/levels/waves/LevelMonsterMgr.h"

namespace BattleCore {

// Both log and give nothing when the tables lack born positions or a wave's library.
std::optional<std::vector<LevelMonsterData>> PlanMiJingWaves(BattleContext& context);
std::optional<std::vector<LevelGuardBlitzMonsterData>> PlanGuardBlitzWaves(BattleContext& context);

}  // namespace BattleCore
