// What the application core costs in every frame, and for every event.
#include <benchmark/benchmark.h>

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/root/GameLogicMain.h"
#include "RunningGame.h"

namespace TzGame {
namespace {

// All logic systems and data modules, with a role logged in and nothing to do.
void IdleFrame(benchmark::State& state) {
  RunningGame();
  for (auto _ : state) {
    GameLogicMain::Update();
    GameLogicMain::LateFrameUpdate();
  }
}
BENCHMARK(IdleFrame);

void EventWithTenListeners(benchmark::State& state) {
  uint32_t total = 0;
  std::vector<EventSubscription> listeners;
  for (int i = 0; i < 10; ++i) {
    listeners.push_back(GameEvent::Subscribe(IActorLogicEvent::OnMainPlayerGoldChange,
                                             [&total](uint32_t before, uint32_t after) { total += after - before; }));
  }
  for (auto _ : state) IActorLogicEvent::OnMainPlayerGoldChange(1, 2);
  benchmark::DoNotOptimize(total);
}
BENCHMARK(EventWithTenListeners);

}  // namespace
}  // namespace TzGame
