// Shows the player why a lock-step battle is not running just now.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace BattleCore {
class BattleClient;
}

namespace TzGame {

enum class RelayBattleUICtrlStatus {
  RelayUiIdle,
  RelayWaitOtherReady,
  RelayTraceReady,
  RelayOffline,
  RelayOfflineAutoConnect,
  RelayTryReady,
  RelayBattleFinish,
};

class RelayBattleUIController : public IUIController {
 public:
  void RegUIMessage() override;

 private:
  static RelayBattleUICtrlStatus GetDesiredStatus(const BattleCore::BattleClient& client);
  void OnUpdateRelayUI(BattleCore::BattleClient* client);
  void OnReset();
  void SwitchStatus(RelayBattleUICtrlStatus status);
  void Enter(RelayBattleUICtrlStatus status);
  static void Leave(RelayBattleUICtrlStatus status);
  void OnClickRetry() const;

  RelayBattleUICtrlStatus m_currStatus = RelayBattleUICtrlStatus::RelayUiIdle;
  BattleCore::BattleClient* m_client = nullptr;  // until the relay flow is reset
};

}  // namespace TzGame
