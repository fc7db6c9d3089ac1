#include "GameLogic/common/activity/ActivityWindow.h"

#include <algorithm>
#include <cmath>

#include "Engine/Ui/Layout.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// Of the template, in which the tabs overlap a little.
constexpr float kDockTabPitch = 112;
constexpr float kDockTabOverlap = 8;
constexpr int kTabsInDock = 5;

// Soft ends say on which sides there are more tabs.
void ShowDockEnds(const ActivityWindow& window) {
  const float before = window.m_scrollTabs->Scrolled(Axis::Horizontal);
  const float after = window.m_scrollTabs->ScrollRange(Axis::Horizontal) - before;
  window.m_goDock.find("tabsBefore").show(before > kDockTabOverlap);
  window.m_goDock.find("tabsAfter").show(after > kDockTabOverlap);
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
    if (tab.isRed == nullptr || !HasTab(tab.id)) continue;
    Scope().Live([this, id = tab.id, isRed = tab.isRed] { Pages().SetTabRedNode(id, isRed()); }, tab.events);
  }
}

void ActivityWindow::ShowOpenTabs() {
  m_goNothing.show(m_tabs.empty());
  if (m_tabs.empty()) return;
  const float allTabs = kDockTabPitch * static_cast<float>(m_tabs.size()) + kDockTabOverlap;
  constexpr float kFullDock = kDockTabPitch * kTabsInDock + kDockTabOverlap;
  m_scrollTabs.rect()->SetExtent(Axis::Horizontal, std::min(allTabs, kFullDock));
  m_scrollTabs->onValueChanged += {this, [this](Vector2) { ShowDockEnds(*this); }};
  ShowTabs(m_tabs.front());
  Pages().AddSwitchAction([this](PageId, PageId tab) { ShowWholeTab(tab); });
  Layout::Rebuild(*m_hlayTabs.rect());
  ShowDockEnds(*this);
}

void ActivityWindow::ShowWholeTab(PageId tab) {
  Layout::Rebuild(*m_hlayTabs.rect());
  const float left = kDockTabPitch * static_cast<float>(std::ranges::find(m_tabs, tab.value) - m_tabs.begin());
  const float right = left + kDockTabPitch + kDockTabOverlap;
  const float farthest = std::min(left, m_scrollTabs->ScrollRange(Axis::Horizontal));
  const float nearest = std::min(std::max(0.f, right - m_scrollTabs.rect()->Width()), farthest);
  const float wholeTabs = kDockTabPitch * std::round(m_scrollTabs->Scrolled(Axis::Horizontal) / kDockTabPitch);
  m_scrollTabs->SetScrolled(Axis::Horizontal, std::clamp(wholeTabs, nearest, farthest));
}

bool ActivityWindow::HasTab(PageId tab) const { return Contains(m_tabs, tab.value); }

void ActivityWindow::SelectTab(PageId tab) {
  if (!HasTab(tab)) return;
  Pages().SwichPage(tab);
  Layout::Rebuild(*m_hlayTabs.rect());
  const auto tabsBefore = std::ranges::find(m_tabs, tab.value) - m_tabs.begin();
  const float centred = kDockTabPitch * static_cast<float>(tabsBefore - kTabsInDock / 2);
  m_scrollTabs->SetScrolled(Axis::Horizontal, std::clamp(centred, 0.f, m_scrollTabs->ScrollRange(Axis::Horizontal)));
}

}  // namespace TzGame
