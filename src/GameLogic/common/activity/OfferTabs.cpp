/*
 * Redraws the tabs' marks and the current tab's list together, for a tap as well as for the
 * events.
 */
#include "GameLogic/common/activity/OfferTabs.h"

#include "GameLogic/common/activity/ActivityList.h"

namespace TzGame {

void OfferTabs::ChooseTab(int tabId) {
  m_currentTab = tabId;
  Fill();
  // Only a tap returns to the start; a refill by an event skips this.
  m_itemList->ToStart();
}

void OfferTabs::Fill() {
  for (size_t i = 0; i < m_tabs.size(); ++i) {
    m_tabs[i].SetState(m_tabIds[i] == m_currentTab);
    m_tabs[i].SetRedNote(IsTabRed(m_tabIds[i]));
  }
  FillTab(m_currentTab);
}

}  // namespace TzGame
