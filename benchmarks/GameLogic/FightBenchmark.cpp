// A fight of the hero with monsters of all kinds, with their bullets, effects, bars, numbers and sounds.
#include <benchmark/benchmark.h>

#include "Engine/Render/WindowLoop.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/ui/UISys.h"
#include "Support/ClientClock.h"
#include "Support/startup/ShownBattle.h"

namespace TzGame {
namespace {

class CrowdedFight : public ShownBattle {
 public:
  explicit CrowdedFight(uint32_t monsters) {
    SetUp();
    UISys::Mgr().CloseAllWindow(CloseReason::Clear);
    script = BattleRunner::Script::Parse("hp 90000000\nattack 1\nlearn 1\nlearn 6\nlearn 11\nlearn 14");
    BattleSys::Instance().GetCameraMgr()->OnEnterBattle();
    DResources::AllocObject("Level/MapBamboo", nullptr);
    BeginBattle();
    for (uint32_t count = 0; count < monsters; ++count) Spawn(11 + count % 9);
    Tick(150);
  }
  ~CrowdedFight() override { End(); }

  using ShownBattle::Tick;

 private:
  void TestBody() override {}
};

// The processor time of this thread for a frame: half a tick of the battle, and the logic of all that is shown. The
// arguments are the monsters, and whether the frame is drawn; the driver's part of that is no work of ours.
void FrameOfFight(benchmark::State& state) {
  constexpr int kFramesOfTick = 2;
  WindowLoop loop({.headless = true});
  CrowdedFight fight(static_cast<uint32_t>(state.range(0)));
  loop.DrawFrame();
  for (auto _ : state) {
    const double before = ClientClock::Seconds();
    fight.Tick();
    const double logic = (ClientClock::Seconds() - before) / kFramesOfTick;
    if (state.range(1) != 0) loop.DrawFrame();
    state.SetIterationTime(ClientClock::Seconds() - before - logic * (kFramesOfTick - 1));
  }
  state.counters["actors"] = static_cast<double>(ActorManager::Instance().ActorCount());
  state.counters["effects"] = static_cast<double>(EffectSys::Instance().EffectCount());
  state.counters["drawCalls"] = loop.SceneCounts().drawCalls;
}
BENCHMARK(FrameOfFight)
    ->Args({20, 0})
    ->Args({20, 1})
    ->Args({49, 0})
    ->Iterations(300)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace TzGame
