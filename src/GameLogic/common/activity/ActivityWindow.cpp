#include "GameLogic/common/activity/ActivityWindow.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"

namespace TzGame {
namespace {

// Of the template, in which the tabs overlap a little.
constexpr float kDockTabPitch = 112;
constexpr float kDockTabOverlap = 8;
// It cuts through a tab, which shows that there are more.
constexpr float kScrollingDockWidth = 630;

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
  m_scrollTabs.rect()->SetExtent(Axis::Horizontal, std::min(allTabs, kScrollingDockWidth));
  ShowTabs(m_tabs.front());
  Pages().AddSwitchAction([this](PageId, PageId tab) { ShowWholeTab(tab); });
}

void ActivityWindow::ShowWholeTab(PageId tab) {
  Layout::Rebuild(*m_hlayTabs.rect());
  const float left = kDockTabPitch * static_cast<float>(std::ranges::find(m_tabs, tab.value) - m_tabs.begin());
  const float right = left + kDockTabPitch + kDockTabOverlap;
  const float farthest = std::min(left, m_scrollTabs->ScrollRange(Axis::Horizontal));
  const float nearest = std::min(std::max(0.f, right - m_scrollTabs.rect()->Width()), farthest);
  m_scrollTabs->SetScrolled(Axis::Horizontal, std::clamp(m_scrollTabs->Scrolled(Axis::Horizontal), nearest, farthest));
}

bool ActivityWindow::HasTab(PageId tab) const { return std::ranges::find(m_tabs, tab.value) != m_tabs.end(); }

void ActivityWindow::SelectTab(PageId tab) {
  if (!HasTab(tab)) return;
  Pages().SwichPage(tab);
  Layout::Rebuild(*m_hlayTabs.rect());
  const auto tabsBefore = std::ranges::find(m_tabs, tab.value) - m_tabs.begin();
  const float centred = kDockTabPitch * (static_cast<float>(tabsBefore) + 0.5f) - kScrollingDockWidth / 2;
  m_scrollTabs->SetScrolled(Axis::Horizontal, std::clamp(centred, 0.f, m_scrollTabs->ScrollRange(Axis::Horizontal)));
}

}  // namespace TzGame
