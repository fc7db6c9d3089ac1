// The base of a window that lists an activity's tasks and offers under tabs which the server names. Its template is a
// copy, `window IslandGiftsUI =OfferTabs base=OfferTabs`, with a banner of its own.
//
//   ShowOfferTabs(config.TabCfgList, ITreasureHuntTravelUI::UpdateTreasureHuntTravelData);
#pragma once

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/common/OfferTabs.ui.h"

namespace TzGame {

class OfferTabs : public OfferTabs_tpl {
 protected:
  virtual void FillTab(int tabId) = 0;
  virtual bool IsTabRed(int tabId) const = 0;

  // Chooses the first; the list and the red points follow the events.
  template <class Tabs, class... Events>
  void ShowOfferTabs(const Tabs& tabs, Events... events) {
    m_tabIds.clear();
    for (const auto& tab : tabs) m_tabIds.push_back(tab.TabID);
    m_tabs.fill(*this, m_hlayTabs, tabs, [this](SheetTab& cell, const auto& tab) {
      cell.UpdateTabName(tab.TabName, CaptionWidth::AsAuthored);
      cell.click([this, id = int{tab.TabID}] { ChooseTab(id); });
    });
    if (!m_tabIds.empty()) m_currentTab = m_tabIds.front();
    live([this] { Fill(); }, ICommUI::OnRunningActivitiesChg, events...);
  }

 private:
  void ChooseTab(int tabId);
  void Fill();

  Cells<SheetTab> m_tabs;
  std::vector<int> m_tabIds;
  int m_currentTab = 0;
};

}  // namespace TzGame
