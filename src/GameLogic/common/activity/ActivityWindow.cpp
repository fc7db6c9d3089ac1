/*
 * Binds a page for each open tab, shows the first one and keeps the dock of tabs scrolled so that
 * the chosen tab can be seen. m_tabs holds the bound tabs in dock order; positions in the dock,
 * red points and SelectTab all go by it. Tabs must therefore be added before ShowOpenTabs.
 */
#include "GameLogic/common/activity/ActivityWindow.h"

#include <algorithm>
#include <cmath>

#include "Engine/Ui/Layout.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// The tabs overlap a little.
float DockTabOverlap(const ActivityWindow& window) { return -window.m_hlayTabs->Gap().x; }
// From one tab's left edge to the next. Tabs 200 wide with a gap of -20 overlap by 20 and have a
// pitch of 180.
float DockTabPitch(const ActivityWindow& window) { return window.m_hlayTabs->Stride(Axis::Horizontal); }

// Soft ends say on which sides there are more tabs.
void ShowDockEnds(const ActivityWindow& window) {
  const float before = window.m_scrollTabs->Scrolled(Axis::Horizontal);
  const float after = window.m_scrollTabs->ScrollRange(Axis::Horizontal) - before;
  window.m_goDock.find("tabsBefore").show(before > DockTabOverlap(window));
  window.m_goDock.find("tabsAfter").show(after > DockTabOverlap(window));
}

}  // namespace

void ActivityWindow::ScriptGenerator(SceneObject& root) {
  ActivityWindow_tpl::ScriptGenerator(root);
  FullWindow::m_tfTabNode = m_hlayTabs;
}

void ActivityWindow::ShowActivities(std::span<const ActivityTab> tabs) {
  for (const ActivityTab& tab : tabs) {
    if (!tab.IsOpen()) continue;
    tab.bindPage(Pages(), tab);
    m_tabs.push_back(tab.id);
  }
  ShowOpenTabs();
  for (const ActivityTab& tab : tabs) {
    // HasTab is asked instead of IsOpen, so that the red points go to the tabs bound above even if
    // an activity ends in between.
    if (tab.isRed == nullptr || !HasTab(tab.id)) continue;
    Scope().Live([this, tab] { Pages().SetTabRedNode(tab.id, tab.isRed()); }, tab.events);
  }
}

void ActivityWindow::ShowOpenTabs() {
  m_goNothing.show(m_tabs.empty());
  if (m_tabs.empty()) return;
  m_scrollTabs->onValueChanged += {this, [this](Vector2) { ShowDockEnds(*this); }};
  ShowTabs(m_tabs.front());
  Pages().AddSwitchAction([this](PageId, PageId tab) { ShowWholeTab(tab); });
  Layout::Rebuild(*m_scrollTabs.rect());
  ShowDockEnds(*this);
}

float ActivityWindow::LeftOfTab(PageId tab) const {
  // A tab that is not in m_tabs would get the place behind the last one.
  return DockTabPitch(*this) * static_cast<float>(std::ranges::find(m_tabs, tab.value) - m_tabs.begin());
}

void ActivityWindow::ShowWholeTab(PageId tab) {
  Layout::Rebuild(*m_scrollTabs.rect());
  const float pitch = DockTabPitch(*this);
  const float left = LeftOfTab(tab);
  const float right = left + pitch + DockTabOverlap(*this);
  const float farthest = std::min(left, m_scrollTabs->ScrollRange(Axis::Horizontal));
  // Between nearest and farthest the tab is seen whole. With a pitch of 180, an overlap of 20, a
  // view of 500 and five tabs, the range is 420. The fourth tab spans 540 to 740, so nearest is
  // 240 and farthest 420; a dock scrolled to 100 rounds to 180 and is then moved to 240.
  const float nearest = std::min(std::max(0.f, right - m_scrollTabs.rect()->Width()), farthest);
  const float wholeTabs = pitch * std::round(m_scrollTabs->Scrolled(Axis::Horizontal) / pitch);
  m_scrollTabs->SetScrolled(Axis::Horizontal, std::clamp(wholeTabs, nearest, farthest));
}

bool ActivityWindow::HasTab(PageId tab) const { return Contains(m_tabs, tab.value); }

void ActivityWindow::SelectTab(PageId tab) {
  if (!HasTab(tab)) return;
  Pages().SwichPage(tab);
  Layout::Rebuild(*m_scrollTabs.rect());
  const float tabWidth = DockTabPitch(*this) + DockTabOverlap(*this);
  const float centred = LeftOfTab(tab) + (tabWidth - m_scrollTabs.rect()->Width()) / 2;
  // This comes after the switch of pages, whose action ShowWholeTab scrolls the dock as well, so
  // that the centred place wins.
  m_scrollTabs->SetScrolled(Axis::Horizontal, std::clamp(centred, 0.f, m_scrollTabs->ScrollRange(Axis::Horizontal)));
}

}  // namespace TzGame
