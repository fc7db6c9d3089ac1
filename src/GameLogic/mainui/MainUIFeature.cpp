/*
 * Opens and closes windows of the main interface, directly or by way of ICommUI events. Those
 * events reach their windows through the listeners that the controllers' RegUIMessage adds, so
 * that has to run first.
 */
#include "GameLogic/mainui/MainUIFeature.h"

#include "GameLogic/app/gm/GMPanel.h"
#include "GameLogic/app/player/PlayerData.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/mainui/ChangeNameUI.h"
#include "GameLogic/mainui/GameWorldTip.h"
#include "GameLogic/mainui/RoleSummaryUI.h"
#include "GameLogic/net/DataCenterSys.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

// Without a current role the guide counts as not passed.
bool GuideSys::HavePassGuide() const {
  const PlayerData* role = DataCenterSys::Instance().CurPlayerData();
  return role != nullptr && role->IsFinGuide;
}

// Leads to RoleSummaryUI, through the listener of GameMainUIController.
void GuideSys::GotoGuideChapter() { ICommUI::ShowGameMainUI(); }

void MainUIFeature::ShowChangeNameUI() { UISys::Mgr().ShowWindow<ChangeNameUI>(); }

void MainUIFeature::CloseChangeNameUI() { UISys::Mgr().CloseWindow<ChangeNameUI>(); }

void MainUIFeature::ShowGameWorldTip(const net::CSBroadcastNotifyRes& msg) {
  // If no window comes back, the message is dropped.
  if (auto* banner = UISys::Mgr().ShowWindow<GameWorldTip>()) banner->AddMessage(msg);
}

void InputUIController::RegUIMessage() {
  GameEvent::AddListener(ICommUI::ShowGmPannel, [] { UISys::Mgr().ShowWindow<GMPanel>(); });
}

void GameMainUIController::RegUIMessage() {
  GameEvent::AddListener(ICommUI::ShowGameMainUI, [] { UISys::Mgr().ShowWindow<RoleSummaryUI>(); });
}

}  // namespace TzGame
