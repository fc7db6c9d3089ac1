// The cost of one tick of a whole stage, and of a path search.
#include <benchmark/benchmark.h>

#include "Support/BattleCore/Skirmish.h"

namespace BattleCore {
namespace {

void StageTick(benchmark::State& state, Skirmish::Cast cast) {
  constexpr int kWarmUpTicks = 900;
  Skirmish stage(cast);
  for (int tick = 0; tick < kWarmUpTicks; ++tick) stage.Tick();
  for (auto _ : state) stage.Tick();
}

BENCHMARK_CAPTURE(StageTick, HeroAndTwentyMonsters, {.chasers = 10, .throwers = 10})->Iterations(30'000);
BENCHMARK_CAPTURE(StageTick, FiftyWalkers, {.chasers = 49})->Iterations(30'000);

// From corner to corner of a grid of 60 by 60 cells, through the gaps of two long walls or to a cell that is shut in.
void PathSearch(benchmark::State& state, TSVector2 end) {
  PathFinding::FindPath grid(60, 60, [](PathFinding::Cell cell) {
    const bool shutsIn = (cell.x == 59 && cell.y == 1) || (cell.x == 60 && cell.y == 2);
    return shutsIn || (cell.x == 20 && cell.y < 55) || (cell.x == 40 && cell.y > 5);
  });
  for (auto _ : state) benchmark::DoNotOptimize(grid.FindingPath({1, 1}, end).size());
}

BENCHMARK_CAPTURE(PathSearch, AroundWalls, {60, 60});
BENCHMARK_CAPTURE(PathSearch, Unreachable, {60, 1});

}  // namespace
}  // namespace BattleCore
