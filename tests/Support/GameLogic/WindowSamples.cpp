#include "Support/GameLogic/WindowSamples.h"

namespace TzGame {

std::vector<WindowSample> DialogSamples();
std::vector<WindowSample> GmSamples();
std::vector<WindowSample> RewardSamples();
std::vector<WindowSample> LoginSamples();

namespace {

constexpr std::vector<WindowSample> (*kFeatureSamples[])() = {
    DialogSamples,
    GmSamples,
    RewardSamples,
    LoginSamples,
};

// Long enough for lists to ask for their rows and for a window's entrance to end.
constexpr double kSettleSeconds = 0.5;

}  // namespace

const std::vector<WindowSample>& WindowSamples() {
  static const std::vector<WindowSample> samples = [] {
    std::vector<WindowSample> all;
    for (const auto samplesOf : kFeatureSamples) std::ranges::move(samplesOf(), std::back_inserter(all));
    return all;
  }();
  return samples;
}

SampleGame::SampleGame() {
  platform->isDesktop = true;
  StartGame();
  LogIn();
  UISys::Mgr().CloseAllWindow(CloseReason::Logout);
  log.emplace();  // only what the window logs counts
}

SceneObject& SampleGame::Open(const WindowSample& sample) {
  sample.open(*this);
  RunFor(kSettleSeconds);
  const auto& windows = UISys::Mgr().GetAllWindowList();
  if (windows.empty()) throw GameError("the sample " + sample.name + " has opened no window");
  return *windows.back()->rootObject();
}

}  // namespace TzGame
