#include "GameLogic/common/activity/ActivityWindow.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"

namespace TzGame {
namespace {

constexpr float kDockTabWidth = 120;
constexpr size_t kDockTabsThatFit = 5;
// It cuts through a tab, which shows that there are more.
constexpr float kScrollingDockWidth = 5.4f * kDockTabWidth - 18;

}  // namespace

void ActivityWindow::ScriptGenerator(SceneObject& root) {
  ActivityWindow_tpl::ScriptGenerator(root);
  FullWindow::m_tfTabNode = m_hlayTabs;
}

void ActivityWindow::ShowOpenTabs() {
  m_goNothing.show(m_tabs.empty());
  if (m_tabs.empty()) return;
  const float allTabs = kDockTabWidth * static_cast<float>(m_tabs.size());
  m_scrollTabs.rect()->SetExtent(Axis::Horizontal, m_tabs.size() > kDockTabsThatFit ? kScrollingDockWidth : allTabs);
  ShowTabs(m_tabs.front());
}

bool ActivityWindow::HasTab(PageId tab) const { return std::ranges::find(m_tabs, tab.value) != m_tabs.end(); }

void ActivityWindow::SelectTab(PageId tab) {
  if (!HasTab(tab)) return;
  Pages().SwichPage(tab);
  Layout::Rebuild(*m_hlayTabs.rect());
  const auto tabsBefore = std::ranges::find(m_tabs, tab.value) - m_tabs.begin();
  const float centred = kDockTabWidth * (static_cast<float>(tabsBefore) + 0.5f) - kScrollingDockWidth / 2;
  m_scrollTabs->SetScrolled(Axis::Horizontal, std::clamp(centred, 0.f, m_scrollTabs->ScrollRange(Axis::Horizontal)));
}

}  // namespace TzGame
