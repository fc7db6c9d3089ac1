// What opening a window costs, and what open windows cost in every frame. Nothing is drawn.
#include <benchmark/benchmark.h>

#include "Engine/Ui/Layout.h"
#include "GameLogic/events/ICommUI.h"
#include "RunningGame.h"
#include "Support/GameLogic/BareWindows.h"
#include "Support/GameLogic/SampleRewards.h"

namespace TzGame {
namespace {

constexpr size_t kCount = 20;

void CloseAll() {
  UISys::Mgr().CloseAllWindow(CloseReason::Logout);
  RunningGame().RunFrame();
}

// From the event to the finished layout.
void OpenRewardPopUpWithTwentyCells(benchmark::State& state) {
  RunningGame();
  const net::CSBootyAwardList awards = SampleAwards(kCount);
  for (auto _ : state) {
    ICommUI::ShowGetRewardUI(awards, false);
    Layout::Update();
    state.PauseTiming();
    CloseAll();
    state.ResumeTiming();
  }
}
BENCHMARK(OpenRewardPopUpWithTwentyCells)->Unit(benchmark::kMicrosecond);

// A whole frame of engine and logic. The clocks stand still, or some of the windows would close themselves.
void FrameWithTwentyIdleWindows(benchmark::State& state) {
  IdleGame& game = RunningGame();
  const auto& windows = UISys::Mgr().GetAllWindowList();
  for (const auto open : BareWindowOpeners()) {
    if (windows.size() < kCount) open();
  }
  for (auto _ : state) game.RunFrame(0);
  state.counters["windows"] = static_cast<double>(windows.size());
  state.counters["visible"] = static_cast<double>(std::ranges::count_if(windows, &UIWindow::Visible));
  CloseAll();
}
BENCHMARK(FrameWithTwentyIdleWindows)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace TzGame
