// The costs of the staged fight with twenty monsters, on the headless display.
#include <benchmark/benchmark.h>

#include "Engine/Frame/Frame.h"
#include "Engine/Render/WindowLoop.h"
#include "Support/GameBase/Staging.h"

namespace Engine {
namespace {

// With bars, numbers and buttons. The argument says whether a pixel has four samples.
void DrawCrowdedFight(benchmark::State& state) {
  WindowLoop loop({.headless = true, .asOnACard = state.range(0) != 0});
  Staging::LoadContent();
  SceneObject& fight = Staging::Open("crowd");
  loop.DrawFrame();
  for (auto _ : state) loop.DrawFrame();
  state.counters["drawCalls"] = loop.SceneCounts().drawCalls;
  state.counters["triangles"] = static_cast<double>(loop.SceneCounts().triangles);
  SceneObject::Destroy(&fight);
}
BENCHMARK(DrawCrowdedFight)
    ->Arg(0)
    ->Arg(1)
    ->Iterations(100)
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

// Bakes all models and paints the backdrop.
void DrawFirstFrameOfCrowdedFight(benchmark::State& state) {
  WindowLoop loop({.headless = true});
  Staging::LoadContent();
  SceneObject& fight = Staging::Open("crowd");
  for (auto _ : state) loop.DrawFrame();
  SceneObject::Destroy(&fight);
}
BENCHMARK(DrawFirstFrameOfCrowdedFight)
    ->Iterations(1)
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine
