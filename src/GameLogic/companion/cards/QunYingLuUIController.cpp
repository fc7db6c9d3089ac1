#include "GameLogic/companion/cards/QunYingLuUIController.h"

#include "GameLogic/companion/cards/CardInfoTipUI.h"
#include "GameLogic/companion/cards/CardResolveUI.h"
#include "GameLogic/companion/cards/QunYingAwardUI.h"
#include "GameLogic/companion/cards/QunYingLevelInfoUI.h"
#include "GameLogic/companion/cards/QunYingLuUI.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void QunYingLuUIController::RegUIMessage() {
  ShowOn(IQunYingLuUI::ShowQunYingLuUI, &QunYingLuUI::Init);
  ShowOn(IQunYingLuUI::ShowQunYingLevelInfoUI, &QunYingLevelInfoUI::Init);
  ShowOn(IQunYingLuUI::ShowCardInfoTipUI, &CardInfoTipUI::Init);
  ShowOn(IQunYingLuUI::ShowCardResolveUI, &CardResolveUI::Init);

  GameEvent::AddListener(IQunYingLuUI::JumpTackCardAnim, [this](bool skips) { m_skipsDrawResult = skips; });
  GameEvent::AddListener(IQunYingLuUI::ShowQunYingWineAwardUI, [this](const net::CSTakeCardTakeRes& answer) {
    if (m_skipsDrawResult) return;
    if (auto* window = UISys::Mgr().ShowWindow<QunYingAwardUI>()) window->Init(answer);
  });
}

}  // namespace TzGame
