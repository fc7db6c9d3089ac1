/*
 * Assembles what one battle runs on, and judges a replay when it is over. The constructor picks
 * step and input as a pair, so that both draw on the same source. CheckVisitResult may be called
 * again and again, but for a replay the context must be set by then.
 */
#include "GameLogic/battle/flow/RunningBattle.h"

#include "BattleCore/kernel/battle/BattleVisitStep.h"
#include "BattleCore/levels/input/BattleSimulateInput.h"
#include "BattleCore/levels/relay/BattleRelayInput.h"
#include "BattleCore/levels/relay/BattleRelayStep.h"
#include "GameLogic/app/DLogger.h"

namespace TzGame {

RunningBattle::RunningBattle(BattleCore::StartLevelParam param, const LevelEntry& entry)
    : startParam(std::move(param)), relay(entry.relay) {
  using namespace BattleCore;
  startParam.m_needRecordInputSet = true;
  if (relay) {
    step = std::make_unique<BattleRelayStep>(*relay->m_client, *relay->m_relaySource);
    input = std::make_unique<BattleRelayInput>(*relay->m_client, *relay->m_relaySource);
  } else if (entry.visit) {
    // Copied first, so that step and input are bound to the member, which lasts as long as they
    // do, and not to the caller's entry.
    visit = entry.visit;
    auto visitStep = std::make_unique<BattleVisitStep>();
    auto recordedInput = std::make_unique<BattleSimulateInput>();
    visitStep->BindSource(visit->visitCmdSet);
    recordedInput->BindRelayData(visit->visitCmdSet);
    step = std::move(visitStep);
    input = std::move(recordedInput);
  } else {
    step = std::make_unique<BattleStep>();
    input = std::make_unique<BattleRuntimeInput>();
  }
  runtimeInput = dynamic_cast<BattleRuntimeInput*>(input.get());
}

void RunningBattle::CheckVisitResult() {
  if (!visit || visitVerdict) return;
  // Either end will do. With 900 recorded ticks, an unfinished battle still waits at frame 899 and
  // is judged at 900.
  if (!context->IsBattleFinish && step->CurrFrameId() < visit->visitCmdSet.TotalRunFrameCount) return;
  visitVerdict =
      BattleCore::BattleNativeStepDebugger::CheckResult(*context->battle, visit->visitCmdSet, visit->runCheckData);
  DLogger::Warning("check result ret: {0}", *visitVerdict);
}

}  // namespace TzGame
