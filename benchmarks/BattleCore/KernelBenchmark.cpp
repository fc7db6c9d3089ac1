// The cost of a tick with fifty actors among walls, and of the kernel's small parts.
#include <benchmark/benchmark.h>

#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "Support/BattleCore/ScriptedCrowd.h"

namespace BattleCore {
namespace {

// Times whole ticks of a battle, busy and at rest, and a single damage calculation. Each function
// builds its driver and battle ahead of the loop, so the setup stays out of the time. The battle
// is then kept: every iteration goes on from the state that the last one left. The crowd's seed is
// fixed, so its runs start alike.
void TickOfFiftyActors(benchmark::State& state, ScriptedCrowd::Script script) {
  TestDriver driver;
  ScriptedCrowd::Prepare(driver);
  ScriptedCrowd crowd(script, /*seed=*/7);
  for (auto _ : state) crowd.Battle().Tick();
}
BENCHMARK_CAPTURE(TickOfFiftyActors, Walking, ScriptedCrowd::Script::Walk)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(TickOfFiftyActors, Fighting, ScriptedCrowd::Script::WalkAndFight)->Unit(benchmark::kMicrosecond);

void TickOfFiftyStandingActors(benchmark::State& state) {
  TestDriver driver;
  TestBattle battle;
  // The actors stand on one line from x = 0 to x = 49, so no two share a place.
  for (int32_t i = 0; i < 50; ++i) battle.Spawn({.position = {i, 0, 0}});
  for (auto _ : state) battle.Tick();
}
BENCHMARK(TickOfFiftyStandingActors)->Unit(benchmark::kMicrosecond);

void WeaponHitFormula(benchmark::State& state) {
  TestDriver driver;
  TestBattle battle;
  const HitInfo parties{.sourceActor = battle.Spawn(), .targetActor = battle.Spawn()};
  const SkillAttrDamageData blow{.AttrType = 1, .Param1 = 1, .Param2 = 0, .Param3 = 0};
  // One result serves all iterations, so that making it isn't timed.
  DamageInfo hit;
  for (auto _ : state) battle.Context().damageHelper->CalWeaponDamage(parties, hit, 1, blow, 1);
}
BENCHMARK(WeaponHitFormula);

}  // namespace
}  // namespace BattleCore
