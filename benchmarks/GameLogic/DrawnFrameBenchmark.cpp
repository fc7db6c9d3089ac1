// What a drawn frame asks of the processor, the heap and a graphics card: at home, with the bag open, in a fight and in
// its pause.
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <new>

#include "Engine/Render/WindowLoop.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "QorProtoBase/GameError.h"
#include "Support/ClientClock.h"
#include "Support/startup/play/StagePlay.h"

namespace {

// Each thread counts its own: those that paint pictures don't hold up a frame.
thread_local int64_t g_allocations = 0;

void* Allocate(size_t size) {
  ++g_allocations;
  if (void* memory = std::malloc(size > 0 ? size : 1)) return memory;
  throw std::bad_alloc();
}

}  // namespace

void* operator new(size_t size) { return Allocate(size); }
void* operator new[](size_t size) { return Allocate(size); }
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete[](void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
void operator delete[](void* memory, size_t) noexcept { std::free(memory); }

namespace TzGame {
namespace {

void StayAtHome(Playthrough& game) { game.Wait(3); }

void OpenBag(Playthrough& game) {
  game.Tap("m_btnEquip");
  game.Wait(3);
}

void PauseAStage(Playthrough& game) {
  StagePlay::StartChapter(game, 1);
  StagePlay::Fight(game, 2);
  if (!BattleSys::Instance().IsPause()) throw GameError("the first picks no longer stop the fight");
}

void FightAStage(Playthrough& game) {
  StagePlay::StartChapter(game, 1);
  for (int second = 0; second < 5; ++second) {
    StagePlay::AnswerEvent(game);
    StagePlay::Fight(game, 1);
  }
}

// The frames' logic is not counted. Start it with GALLIUM_NOOP=true, or the software driver's own work is.
void DrawnFrame(benchmark::State& state, void (*show)(Playthrough&)) {
  constexpr double kFrameSeconds = 1.0 / 60;
  Engine::WindowLoop loop({.headless = true, .asOnACard = true});
  Playthrough game;
  game.Start(Begin::Veteran);
  show(game);
  for (int shot = 0; shot < 2; ++shot) loop.TakeShot();  // the first may still paint the stage
  state.counters["drawCalls"] = loop.InterfaceCalls() + loop.SceneCounts().drawCalls;
  state.counters["interfaceCalls"] = loop.InterfaceCalls();
  int64_t allocations = 0, pausedFrames = 0;
  for (auto _ : state) {
    game.Step(kFrameSeconds);
    pausedFrames += BattleSys::Instance().IsPause() ? 1 : 0;
    const int64_t allocationsBefore = g_allocations;
    const double before = ClientClock::Seconds();
    loop.DrawFrame();
    state.SetIterationTime(ClientClock::Seconds() - before);
    allocations += g_allocations - allocationsBefore;
  }
  state.counters["pausedFrames"] = static_cast<double>(pausedFrames);
  state.counters["allocations"] = static_cast<double>(allocations) / static_cast<double>(state.iterations());
}
BENCHMARK_CAPTURE(DrawnFrame, home, StayAtHome)->Iterations(300)->UseManualTime()->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawnFrame, bag, OpenBag)->Iterations(300)->UseManualTime()->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawnFrame, fight, FightAStage)->Iterations(300)->UseManualTime()->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawnFrame, pause, PauseAStage)->Iterations(300)->UseManualTime()->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace TzGame
