// A fight of the hero with 49 monsters of all kinds, with their bullets, effects, bars, numbers and sounds.
#include <benchmark/benchmark.h>

#include "Engine/Render/WindowLoop.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/ShownBattle.h"

namespace TzGame {
namespace {

class CrowdedFight : public ShownBattle {
 public:
  CrowdedFight() {
    SetUp();
    UISys::Mgr().CloseAllWindow(CloseReason::Clear);
    script = BattleRunner::Script::Parse("hp 90000000\nattack 1\nlearn 1\nlearn 6\nlearn 11\nlearn 14");
    BattleSys::Instance().GetCameraMgr()->OnEnterBattle();
    DResources::AllocObject("Level/MapBamboo", nullptr);
    BeginBattle();
    for (uint32_t count = 0; ActorManager::Instance().ActorCount() < 50; ++count) Spawn(11 + count % 9);
    Tick(150);
  }
  ~CrowdedFight() override { End(); }

  using ShownBattle::Tick;

 private:
  void TestBody() override {}
};

// One tick and its two frames. The argument says whether the second of them is drawn.
void TickOfShownFight(benchmark::State& state) {
  WindowLoop loop({.headless = true});
  CrowdedFight fight;
  loop.DrawFrame();
  for (auto _ : state) {
    fight.Tick();
    if (state.range(0) != 0) loop.DrawFrame();
  }
  state.counters["actors"] = static_cast<double>(ActorManager::Instance().ActorCount());
  state.counters["effects"] = static_cast<double>(EffectSys::Instance().EffectCount());
  state.counters["drawCalls"] = loop.SceneCounts().drawCalls;
}
BENCHMARK(TickOfShownFight)->Arg(0)->Arg(1)->Iterations(150)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace TzGame
