/*
 * Runs one battle from start to end and gathers what came of it. Play sends a script's commands
 * into a live input, while Replay binds recorded ones; both drive the same Run, whose Tick steps
 * the battle and stores its state and whose Finish collects the record and the result. Both
 * declare the input before the Run, so that it outlives the battle that was started with it.
 */
#include "battlerunner/Runner.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/kernel/battle/BattleStep.h"
#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "BattleCore/levels/input/BattleSimulateInput.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameProto/net/BattleFps.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace BattleRunner {

using namespace BattleCore;

namespace {

constexpr size_t kLargestRecord = 204'800;  // what the server takes

class Run {
 public:
  Run(const Script& script, int32_t seed, BattleInput& input)
      : m_context(BattleCoreMgr::CreateContext(net::BattleFps::kUsual, seed, /*monsterWeakenHpRatio=*/0)) {
    Battle* battle = BattleCoreMgr::CreateBattle(*m_context);
    // Hero takes the first player without looking, so a level without one counts as not started.
    if (!battle || !battle->StartLevel(script.start, input, m_step) ||
        m_context->actorMgr->GetPlayerEntityList().empty()) {
      // The destructor doesn't run when the constructor throws, so the battle must be destroyed
      // here.
      if (battle) BattleCoreMgr::DestroyBattle(*battle);
      throw GameError(Format("map {0} doesn't start", script.start.m_mapID));
    }
    m_outcome.recording.seed = seed;
    m_outcome.recording.script = script.text;
  }

  // This runs before the members go, so the battle still has its context and its step while it is
  // destroyed.
  ~Run() { BattleCoreMgr::DestroyBattle(*m_context->battle); }

  ActorEntity* Hero() const { return m_context->actorMgr->GetPlayerEntityList().front(); }
  bool IsWon() const { return m_context->IsBattleFinish; }
  void Complain(uint32_t tick, std::string_view problem) {
    m_outcome.problems.push_back(Format("tick {0}, {1}", tick, problem));
  }

  // The reference holds only until the next call, which may move the list.
  const TickState& Tick() {
    m_step.StepNext();
    return m_outcome.recording.ticks.emplace_back(CaptureState(*m_context));
  }

  // To be called once and last, as it moves the outcome away.
  Outcome Finish() {
    PbWriteBuf record(kLargestRecord);
    int32_t moveTicks = 0;
    if (!m_context->battle->InputSet().ToSerilizeData(record, moveTicks))
      throw GameError("the record can't be written");
    m_outcome.recording.commands.assign(record.getUsedBytes().begin(), record.getUsedBytes().end());
    m_outcome.isWon = IsWon();
    m_outcome.snapshot = m_context->battle->GetCurrSnap();
    if (m_context->IsFaulted()) m_outcome.problems.push_back("the battle met an error; --log shows it");
    return std::move(m_outcome);
  }

 private:
  BattleStep m_step;
  std::unique_ptr<BattleContext> m_context;
  Outcome m_outcome;
};

}  // namespace

std::string Outcome::Describe() const {
  const BattlePlayRuntimeData& hero = snapshot.m_playerData.front();
  // Used only when the battle isn't won; a hero who falls in a won battle is still reported as
  // won.
  const char* undecided = hero.m_HP > 0 ? "undecided" : "lost";
  return Format("{0} after {1} ticks: HP {2}, damage {3}, gold {4}, drops {5}, monsters left {6}\nhash {7:X16}",
                isWon ? "won" : undecided, recording.ticks.size(), hero.m_HP, hero.m_damage, hero.m_gold,
                hero.GetBootyCnt(), snapshot.m_monsterCount, HashOf(recording.ticks));
}

Outcome Play(const Script& script, int32_t seed) {
  BattleRuntimeInput input;
  Run run(script, seed, input);
  auto next = script.commands.begin();
  for (uint32_t tick = 1; tick <= script.maxTicks && !run.IsWon(); ++tick) {
    // A dead hero plays on while commands are left, since one of them may revive him.
    if (run.Hero()->IsDied() && next == script.commands.end()) break;
    // Commands go in before the step of their tick. Several may share a tick; those beyond the
    // last tick are never sent.
    for (; next != script.commands.end() && next->tick == tick; ++next) {
      if (!next->send(input, run.Hero())) run.Complain(tick, "refused: " + next->text);
    }
    run.Tick();
  }
  return run.Finish();
}

Outcome Replay(const Recording& recording) {
  InputCmdDataSet record;
  PbReadBuf in(recording.commands);
  if (!record.FromSerilizeData(in)) throw GameError("the record can't be read");
  BattleSimulateInput input;
  input.BindRelayData(record);

  Run run(Script::Parse(recording.script), recording.seed, input);
  // Runs for as many ticks as were recorded and doesn't stop at a victory, so that ticks after it
  // would be compared too.
  for (uint32_t tick = 1; tick <= recording.ticks.size(); ++tick) {
    if (const auto difference = FirstDifference(recording.ticks[tick - 1], run.Tick())) {
      run.Complain(tick, *difference);
      // Once the states have parted, further differences would say little. The tick that differs
      // is already in the outcome's own list.
      break;
    }
  }
  return run.Finish();
}

}  // namespace BattleRunner
