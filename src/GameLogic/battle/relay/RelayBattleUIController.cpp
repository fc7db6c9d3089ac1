/*
 * Boils the many states of a relay client down to one thing on screen: a wait, a loading screen, a
 * dialog or nothing. Each UI update from the relay flow hands in the client, its desired status is
 * worked out afresh, and only a change takes down the old display and puts up the new one. A reset
 * forgets the client and clears the screen. The single controller is created on registration and
 * listens to both events.
 */
#include <utility>

#include "BattleCore/levels/relay/BattleClient.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IRelayBattleUI.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

using BattleCore::BattleClient;

// Each value but the idle one stands for something on screen that Enter puts up and Leave takes
// down, so a new value needs a case in both.
enum class RelayBattleUICtrlStatus {
  RelayUiIdle,
  RelayWaitOtherReady,
  RelayTraceReady,
  RelayOffline,
  RelayOfflineAutoConnect,
  RelayTryReady,
  RelayBattleFinish,
};

// Shows the player why a lock-step battle is not running just now.
class RelayBattleUIController {
 public:
  void OnUpdateRelayUI(BattleClient* client);
  void OnReset();

 private:
  static RelayBattleUICtrlStatus GetDesiredStatus(const BattleClient& client);
  static RelayBattleUICtrlStatus GetOfflineStatus();
  void SwitchStatus(RelayBattleUICtrlStatus status);
  void Enter(RelayBattleUICtrlStatus status);
  static void Leave(RelayBattleUICtrlStatus status);
  void OnClickRetry() const;

  // What is on screen now. SwitchStatus alone changes it, so that each Enter is matched by one
  // Leave.
  RelayBattleUICtrlStatus m_currStatus = RelayBattleUICtrlStatus::RelayUiIdle;
  BattleClient* m_client = nullptr;  // until the relay flow is reset
};

using enum RelayBattleUICtrlStatus;
using Dialog = ButtonTipTitleConfirmUIParam;

void ShowOfflineDialog(const Delegate<void()>& retry) {
  Dialog question;
  question.m_content = Tr(TextDefine::ID_LABEL_RELAY_OFFLINE);
  question.SetClickAction(Dialog::kCancelButton, [] { BattleSys::Instance().StopBattle(FightEnd::Failed); });
  question.SetClickAction(Dialog::kConfirmButton, retry);
  // Closing the dialog counts as a retry, not as giving the battle up.
  question.m_closeButton = Dialog::kConfirmButton;
  IConfirmUI::ShowTipTitleConfirmUI(question);
}

void ShowFinishDialog() {
  Dialog notice(Tr(TextDefine::ID_LABEL_RELAY_BATTLE_FINISH), "");
  notice.SetClickAction(0, [] { BattleSys::Instance().StopBattle(FightEnd::Regular); });
  IConfirmUI::ShowTipTitleConfirmUI(notice);
}

void ShowWait(TextId reason) { ICommUI::ShowWaitUITip(WaitIds::kRelayBattle, Tr(reason)); }

// While the server itself is lost, its own dialog asks; until then it is tried again.
RelayBattleUICtrlStatus RelayBattleUIController::GetOfflineStatus() {
  const GameClient& server = GameClient::Instance();
  // The game server is back but the relay is not, so the player is asked. While the server's own
  // dialog is open nothing is shown here, lest two questions stand at once.
  if (server.IsEntered()) return RelayOffline;
  return server.IsAskingPlayer() ? RelayUiIdle : RelayOfflineAutoConnect;
}

// Whoever was ready once and waits for the others again sees the tip of a reconnection.
RelayBattleUICtrlStatus RelayBattleUIController::GetDesiredStatus(const BattleClient& client) {
  // The first test that holds wins, so automatic reconnection hides whatever else the client
  // reports.
  if (client.IsOfflineAndAutoConnecting()) return RelayOfflineAutoConnect;
  if (client.IsWaitOtherReady()) return RelayWaitOtherReady;
  if (client.IsFirstTryReady()) return RelayTryReady;
  if (client.IsTraceReady()) return RelayTraceReady;
  if (client.IsOfflined()) return GetOfflineStatus();
  return client.Status() == BattleCore::BattleClientStatus::StatusFinish ? RelayBattleFinish : RelayUiIdle;
}

void RelayBattleUIController::OnUpdateRelayUI(BattleClient* client) {
  // Set before the switch, because the retry button of the offline dialog works on this client.
  m_client = client;
  SwitchStatus(GetDesiredStatus(*client));
}

void RelayBattleUIController::OnReset() {
  // From here on a click on retry finds no client and does nothing.
  m_client = nullptr;
  SwitchStatus(RelayUiIdle);
}

void RelayBattleUIController::SwitchStatus(RelayBattleUICtrlStatus status) {
  // The relay flow reports in every update; without this test a dialog or wait would be opened
  // again each time.
  if (status == m_currStatus) return;
  // The old display has to go first: automatic reconnection and the ready attempt share one wait
  // id, so on a change between them a late Leave would end the wait just opened. The new status is
  // stored before either call, so a nested switch would already see it.
  Leave(std::exchange(m_currStatus, status));
  Enter(status);
}

void RelayBattleUIController::Enter(RelayBattleUICtrlStatus status) {
  switch (status) {
    case RelayUiIdle: return;
    case RelayWaitOtherReady: return IBattleUI::ShowWaitOtherUI(/*show=*/true);
    case RelayTraceReady: return ICommUI::ShowLoadingUI({});
    case RelayOffline: return ShowOfflineDialog(Bind<&RelayBattleUIController::OnClickRetry>(this));
    case RelayOfflineAutoConnect: return ShowWait(TextDefine::ID_LABEL_RELAY_OFFLINE_AUTOCONNECT);
    case RelayTryReady: return ShowWait(TextDefine::ID_LABEL_RELAY_TRY_READY);
    case RelayBattleFinish: return ShowFinishDialog();
  }
}

void RelayBattleUIController::Leave(RelayBattleUICtrlStatus status) {
  switch (status) {
    case RelayUiIdle: return;
    case RelayWaitOtherReady: return IBattleUI::ShowWaitOtherUI(/*show=*/false);
    case RelayTraceReady: return ICommUI::CloseLoadingUI();
    case RelayOffline:
    case RelayBattleFinish: return IConfirmUI::CloseTipTitleConfirmUI();
    case RelayOfflineAutoConnect:
    case RelayTryReady: return ICommUI::FinWaitUI(WaitIds::kRelayBattle);
  }
}

void RelayBattleUIController::OnClickRetry() const {
  if (m_client == nullptr) return;
  // The client may have moved on between the opening of the dialog and the click; then there is
  // nothing to retry. The dialog is not closed here but by the next update that finds another
  // status.
  if (m_client->IsOfflined()) return m_client->TryReReadyFromOffline();
  DLogger::Error("client status is not offline: {0}", m_client->Status());
}

}  // namespace

void RegisterRelayBattleUIController() {
  // Static because the listeners keep its address after this function has returned.
  static RelayBattleUIController controller;
  GameEvent::AddListener(IRelayBattleUI::UpdateRelayUI, Bind<&RelayBattleUIController::OnUpdateRelayUI>(&controller));
  GameEvent::AddListener(IRelayBattleUI::Reset, Bind<&RelayBattleUIController::OnReset>(&controller));
}

}  // namespace TzGame
