/*
 * Ties the UI events of hero cards to the windows that they open. The result of a draw has its own
 * listener, since the player can choose to skip that window.
 */
#include "GameLogic/companion/cards/CardInfoTipUI.h"
#include "GameLogic/companion/cards/CardResolveUI.h"
#include "GameLogic/companion/cards/QunYingAwardUI.h"
#include "GameLogic/companion/cards/QunYingLevelInfoUI.h"
#include "GameLogic/companion/cards/QunYingLuUI.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterQunYingLuUIController() {
  ShowOn(IQunYingLuUI::ShowQunYingLuUI, &QunYingLuUI::Init);
  ShowOn(IQunYingLuUI::ShowQunYingLevelInfoUI, &QunYingLevelInfoUI::Init);
  ShowOn(IQunYingLuUI::ShowCardInfoTipUI, &CardInfoTipUI::Init);
  ShowOn(IQunYingLuUI::ShowCardResolveUI, &CardResolveUI::Init);

  // Static, because both listeners outlive this call and share the flag; the captureless lambdas
  // can still reach it.
  static bool skipsDrawResult = false;
  GameEvent::AddListener(IQunYingLuUI::JumpTackCardAnim, [](bool skips) { skipsDrawResult = skips; });
  GameEvent::AddListener(IQunYingLuUI::ShowQunYingWineAwardUI, [](const net::CSTakeCardTakeRes& answer) {
    if (skipsDrawResult) return;
    ShowWith(&QunYingAwardUI::Init, answer);
  });
}

}  // namespace TzGame
