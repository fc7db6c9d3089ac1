// What opening a window costs, and what open windows cost in every frame. Nothing is drawn.
#include <benchmark/benchmark.h>

#include "Engine/Ui/Layout.h"
#include "GameLogic/events/ICommUI.h"
#include "RunningGame.h"
#include "Support/GameLogic/SampleRewards.h"
#include "UI/mainui/GameMainUI.ui.h"
#include "UI/shop/ShopUI.ui.h"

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
  SampleGame& game = RunningGame();
  const auto& windows = UISys::Mgr().GetAllWindowList();
  UISys::Mgr().ShowWindow<GameMainUI_tpl>();
  UISys::Mgr().ShowWindow<ShopUI_tpl>();
  for (const WindowSample& sample : WindowSamples()) {
    if (windows.size() < kCount) sample.openWithoutData(game);
  }
  for (auto _ : state) game.RunFrame(0);
  state.counters["windows"] = static_cast<double>(windows.size());
  state.counters["visible"] = static_cast<double>(std::ranges::count_if(windows, &UIWindow::Visible));
  CloseAll();
}
BENCHMARK(FrameWithTwentyIdleWindows)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace TzGame
