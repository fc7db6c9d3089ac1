/*
 * Opens the treasure map on its event and, once the map reports that it has been filled, marks it
 * as viewed so that the red point at the entrance goes out.
 */
#include "GameLogic/events/IMysticalTreasureUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/mystical/MysticalTreasureDataMgr.h"
#include "GameLogic/lottery/mystical/MysticalTreasureMainUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterMysticalTreasureMainUIController() {
  ShowOn<MysticalTreasureMainUI>(IWelfareUI::ShowMysticalTreasureUI);
  GameEvent::AddListener(IMysticalTreasureUI::OnTreasureUICreated,
                         [] { MysticalTreasureDataMgr::Instance().SetRedViewed(); });
}

}  // namespace TzGame
