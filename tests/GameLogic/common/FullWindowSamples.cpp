/*
 * Shows the shared full-screen window with its title, currencies, help and two tabs, around a page
 * that has no content of its own. Both tabs bind the same page type.
 */
#include "GameLogic/common/FullWindow.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

struct PedestalPage : ChildPageBase {
  static constexpr std::string_view kClassName = "Pedestal";
};

void ShowBareFullWindow(Playthrough&) {
  FullWindow& window = *UISys::Mgr().ShowWindow<FullWindow>();
  window.SetTitle("坐骑");
  window.ShowCurrencies();
  window.ShowHelp("喂养坐骑，可提升它的等级。");
  window.Pages().BindChildPage<PedestalPage>(0, "培养", "mount_horse");
  window.Pages().BindChildPage<PedestalPage>(1, "觉醒", "it_fire");
  window.ShowTabs(0);
  // The mark goes on tab 1 while tab 0 is selected.
  window.Pages().SetTabRedNode(1, true);
}

}  // namespace

const WindowSamples kFullWindowSamples = {{"FullWindow", ShowBareFullWindow}};

}  // namespace TzGame
