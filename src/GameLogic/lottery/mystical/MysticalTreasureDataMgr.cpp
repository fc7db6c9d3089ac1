/*
 * Keeps what the server has sent about the treasure hunt and derives from it the next price, the
 * latest find and the red point at the entrance. The network handlers write the state, the window
 * reads it, and OnRedNoteStateChange is raised when the viewed flag flips.
 */
#include "GameLogic/lottery/mystical/MysticalTreasureDataMgr.h"

#include <utility>

#include "GameLogic/events/IMysticalTreasureUI.h"
#include "GameLogic/lottery/mystical/MysticalTreasureMainUI.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/ui/UISys.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void MysticalTreasureDataMgr::OnRoleLogout() {
  // A fresh state lights the red point again, so listeners hear of it only if the point was out
  // before.
  const bool wasViewed = m_state.isViewed;
  m_state = {};
  if (wasViewed) IMysticalTreasureUI::OnRedNoteStateChange();
}

void MysticalTreasureDataMgr::UpdateTreasureData(const net::CSNotifyJiangHuActData& data) {
  m_state.data = data;
  // Before the first opening the red point is lit anyway. After that, new data lights it if there
  // is score to exchange or the next find can be paid, and puts it out otherwise.
  if (m_state.wasOpened) SetViewed(!ExchangeCompassCheck());
}

int MysticalTreasureDataMgr::GetAwardCellId() const {
  return AwardTreasureList().empty() ? -1 : static_cast<int>(AwardTreasureList()[PurchasedCnt() - 1].CellID);
}

const net::CSJiangHuActConsumeEntry* MysticalTreasureDataMgr::GetConsumeEntry() const {
  const auto& prices = m_state.config.ConsumeList;
  // Prices are listed by the number of the find: after 3 finds the entry with FindCnt 4 is sought,
  // and past the last one the result is null.
  return FindIn(prices, &net::CSJiangHuActConsumeEntry::FindCnt, PurchasedCnt() + 1);
}

bool MysticalTreasureDataMgr::CurrencyAndItemCheck() const {
  const net::CSJiangHuActConsumeEntry* price = GetConsumeEntry();
  return price != nullptr && Cost{price->ItemID, price->ItemCnt, price->MoneyType, price->MoneyCnt}.IsMet();
}

net::CSBootyAwardList MysticalTreasureDataMgr::TakePrizes() {
  return std::exchange(m_state.awards, {}).value_or(net::CSBootyAwardList());
}

void MysticalTreasureDataMgr::SetRedViewed() {
  m_state.wasOpened = true;
  SetViewed(true);
}

// It does not call while the player looks at it.
void MysticalTreasureDataMgr::SetViewed(bool isViewed) {
  if (!isViewed && UISys::Mgr().GetWindow<MysticalTreasureMainUI>() != nullptr) return;
  if (std::exchange(m_state.isViewed, isViewed) != isViewed) IMysticalTreasureUI::OnRedNoteStateChange();
}

}  // namespace TzGame
