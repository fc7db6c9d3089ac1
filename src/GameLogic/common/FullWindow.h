// The base of a window that fills the screen: ground, title, help, currency bar, back button and a dock of tabs, all
// clear of the notch. Its template is a copy of common/FullWindow.ui:
//
//   window StableUI =FullWindow base=FullWindow
//     m_imgGround img=stage_sky
//     head/name/m_textTitle "坐骑"
//     m_tfContent
//       sheet bot *x580 img=sheet
#pragma once

#include <optional>

#include "GameLogic/common/currency/TopDisplayItemType.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "UI/common/FullWindow.ui.h"

namespace TzGame {

class FullWindow : public FullWindow_tpl {
 public:
  bool IsFullScreen() const override { return true; }

  // For a title that the template can't know.
  void SetTitle(const std::string& title) { m_textTitle.text(title); }
  // Shows the question mark behind the title, which opens these rules.
  void ShowHelp(TextId rules);
  void ShowHelp(const std::string& rules);
  void HideHelp() { m_btnRule.show(false); }

  // Shows the currency bar with these items; three fit beside the title.
  CurrencyDisplayBlock& ShowCurrencies(std::initializer_list<TopDisplayItemType> types = {
                                           TopDisplayItemType::TOP_DIS_ITEM_TYPE_GOLD,
                                           TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});

  // Tabs in the dock, whose pages fill the screen behind the head:
  //   Pages().BindChildPage<HorseLevelPage>(HorseTab::Level, TextDefine::ID_LABEL_HORSE_TRAIN, "mount_horse");
  //   ShowTabs(HorseTab::Level);
  SwitchPageMgr& Pages();
  void ShowTabs(PageId first, const SwitchPageMgr::TabGuard& guard = {});

  void ScriptGenerator(SceneObject& root) override;

 protected:
  virtual void OnBack() { Close(); }

 private:
  std::optional<SwitchPageMgr> m_pages;
};

}  // namespace TzGame
