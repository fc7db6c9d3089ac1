#include "Support/GameLogic/WindowSamples.h"

#include "GameLogic/app/gm/GMPanel.h"
#include "GameLogic/app/gm/GmGrantWindows.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {
namespace {

// Long enough for lists to ask for their rows and for a window's entrance to end.
constexpr double kSettleSeconds = 0.5;

template <class Window>
void Show(SampleGame&) {
  UISys::Mgr().ShowWindow<Window>();
}

}  // namespace

const std::vector<WindowSample>& WindowSamples() {
  static const std::vector<WindowSample> samples = {
      {"GMEquipUI", Show<GMEquipUI>},
      {"GMGoodsUI", Show<GMGoodsUI>},
      {"GMPanel", Show<GMPanel>},
      {"LogUI", [](SampleGame&) { UISys::Mgr().ShowLogUI("找不到配置 GoodsConfig[1901]"); }},
      {"TipUI", [](SampleGame&) { UISys::Mgr().ShowTipMsg("元宝不足，可前往商城兑换"); }},
  };
  return samples;
}

SampleGame::SampleGame() {
  platform->isDesktop = true;
  StartGame();
  LogIn();
  UISys::Mgr().CloseAllWindow(CloseReason::Logout);
}

SceneObject& SampleGame::Open(const WindowSample& sample) {
  sample.open(*this);
  RunFor(kSettleSeconds);
  const auto& windows = UISys::Mgr().GetAllWindowList();
  if (windows.empty()) throw GameError("the sample " + std::string(sample.name) + " has opened no window");
  return *windows.back()->rootObject();
}

}  // namespace TzGame
