// One battle of the core with all that must last as long as it does: its step, its input and where they take frames
// from.
#pragma once

#include <memory>
#include <optional>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleStep.h"
#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "BattleCore/verify/BattleNativeStepDebugger.h"
#include "GameLogic/battle/flow/LevelEntry.h"

namespace TzGame {

struct RunningBattle {
  // Pairs step and input: the relay's, else a replay's, else the local player's.
  RunningBattle(BattleCore::StartLevelParam param, const LevelEntry& entry);

  // A replay is compared with its record once, when it is over. The verdict is only logged.
  void CheckVisitResult();

  BattleCore::StartLevelParam startParam;
  std::optional<RelayBattleStartParam> relay;
  std::optional<VisitStartParam> visit;
  std::unique_ptr<BattleCore::BattleStep> step;
  std::unique_ptr<BattleCore::BattleInput> input;
  BattleCore::BattleRuntimeInput* runtimeInput = nullptr;  // the same input, unless this is a replay
  std::unique_ptr<BattleCore::BattleContext> context;
  std::optional<BattleCore::BattleNativeStepDebugger> debugger;
  std::optional<net::CSBattleCheckResult> visitVerdict;
  // When the player sent a move that has been paid for at the tap; none once it has been seen to begin.
  std::optional<float> paidMoveTime;
};

}  // namespace TzGame
