/*
 * Refills a page whenever its unit, the souls, or the role's costumes, equipment, currency or
 * level change; a page calls Follow from OnCreate, once its widgets are ready.
 */
#include "GameLogic/common/growth/WornPage.h"

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/ISoulLogic.h"

namespace TzGame {

void WornPage::Follow() {
  live([this] { Fill(); }, Growth().Kind().dataChanged, Growth().Kind().wornChanged, ISoulLogic::OnSoulDataChange,
       IFashionUI::UpdateFashionData, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange, IActorLogicEvent::OnMainPlayerLevelChange);
}

}  // namespace TzGame
