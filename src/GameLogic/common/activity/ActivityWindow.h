// The base of a window with one tab for each of its activities that runs when it is opened. Its template is a copy,
// `window WelfareUI =ActivityWindow base=ActivityWindow`.
//
//   ShowActivities(WelfareTabs());
//
// Tabs that no button outside the window asks about can also be added one by one:
//
//   AddTab<TianJiangHongFuUIGiftPage>(Type_Gift, TextDefine::ID_LABEL_LUCKY_GIFT_TAB_TEXT, "it_umbrella");
//   ShowOpenTabs();
#pragma once

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/ActivityTab.h"
#include "UI/common/ActivityPieces.ui.h"

namespace TzGame {

class ActivityWindow : public ActivityWindow_tpl {
 public:
  // Nothing happens for a tab that is not there.
  void SelectTab(PageId tab);
  bool HasTab(PageId tab) const;

  void ScriptGenerator(SceneObject& root) override;

 protected:
  // Those that are open, with their red points.
  void ShowActivities(std::span<const ActivityTab> tabs);

  // `name` is a text or its id.
  template <class Page, class Name>
  void AddTab(PageId tab, ResDef::ActivityType type, const Name& name, std::string_view icon) {
    if (ActivityDataMgr::Instance().IsActivtyOpen(type)) AddTab<Page>(tab, name, icon);
  }
  // For a tab whose condition is the caller's.
  template <class Page, class Name>
  void AddTab(PageId tab, const Name& name, std::string_view icon) {
    Pages().BindChildPage<Page>(tab, name, icon);
    m_tabs.push_back(tab);
  }
  // Shows the first, or the page of an empty window.
  void ShowOpenTabs();

  // After ShowOpenTabs. The test is not asked for a tab that is not there.
  template <class... Events>
  void RedOnTab(PageId tab, const Delegate<bool()>& test, Events... events) {
    if (HasTab(tab)) live([this, tab, test] { Pages().SetTabRedNode(tab, test()); }, events...);
  }

 private:
  // In the dock.
  float LeftOfTab(PageId tab) const;
  // The dock scrolls no farther than it must.
  void ShowWholeTab(PageId tab);

  std::vector<int> m_tabs;
};

}  // namespace TzGame
