/*
 * Advances a battle in ticks of fixed length. UpdateStep compares the host's clock with the due
 * times and calls StepNext for each tick owed; StepNext numbers the tick and Simulate runs it.
 * Within a tick the order is commands, battle, recording, freeing of retired objects, and last the
 * late action. Init must come before the first use of Context.
 */
#include "BattleCore/kernel/battle/BattleStep.h"

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/Guarded.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/input/BattleInput.h"

namespace BattleCore {
namespace {

// Ticks this short, in seconds, are not paced: every call runs one.
constexpr float kLongestUnpacedTick = 0.01f;

}  // namespace

void BattleStep::Init(Battle& battle) {
  m_ownBattle = &battle;
  OnInit();
}

BattleContext& BattleStep::Context() const { return m_ownBattle->Context(); }

bool BattleStep::IsBattleStarted() const { return m_ownBattle && m_ownBattle->IsStartBattle(); }

void BattleStep::UpdateStep() {
  if (!IsBattleStarted()) return;
  const double hostTime = BattleContext::Driver().GetEngineTime();
  const float tickLength = Context().deltaTime.AsFloat();

  // The first tick runs at once and starts the clock from which later ones are due.
  if (tickLength <= kLongestUnpacedTick || m_currFrame == 0) {
    StepNext();
    m_clockOrigin = hostTime;
    m_lastFrameTime = 0;
    return;
  }

  const auto now = static_cast<float>(hostTime - m_clockOrigin);
  // With ticks of 0.05, the last at 0.10 and now at 0.22, the ticks due at 0.15 and 0.20 run; the
  // remaining 0.02 counts toward the next call.
  for (float due = m_lastFrameTime + tickLength; due <= now; due += tickLength) {
    StepNext();
    m_lastFrameTime = due;
  }
}

void BattleStep::StepNext() {
  // Checked for each tick, as an earlier one in the same host frame may have ended the battle.
  if (IsBattleStarted()) Simulate(++m_currFrame);
}

void BattleStep::Simulate(uint32_t frameId) {
  BattleContext& context = Context();
  BattleInput& input = *context.input;
  // Multiplied from the tick number, not summed up, so rounding errors cannot pile up over a long
  // battle.
  context.time = context.deltaTime * frameId;

  // Guarded apart, so that after an error the tick's commands are still recorded, and never run twice.
  Guarded(context, [&] {
    input.BeginFrame(frameId);
    input.RunCmd();
    m_ownBattle->FixedUpdate(frameId);
  });
  Guarded(context, [&] {
    m_ownBattle->RecordTick(frameId);
    input.EndFrame(frameId);
  });
  context.FreeRetired();

  if (m_lateStep && IsBattleStarted()) m_lateStep(frameId);
}

}  // namespace BattleCore
