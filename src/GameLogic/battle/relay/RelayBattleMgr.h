// Logs in to the relay room of a lock-step battle, has the level entered once the room accepts, and keeps the line.
#pragma once

#include <cstdint>
#include <memory>

#include "BattleCore/levels/relay/BattleClient.h"
#include "GameLogic/battle/flow/LevelEntry.h"

namespace net {
struct CSRoomInfo;
}

namespace TzGame {

enum class RelayBattleStatus { StatusInit, StatusLogining, StatusLoadingErr, StatusLogined };

class RelayBattleMgr {
 public:
  // A room that can't be reached is told in a dialog, whose button ends the battle.
  void StartRelayLevel(uint32_t battleSeq, const net::CSRoomInfo& room, LevelEntry entry);
  void Reset();
  void Update();
  void LateUpdate();

  RelayBattleStatus Status() const { return m_status; }
  bool IsInRelayBattle() const;

 private:
  void OnClientEventHandle(BattleCore::ClientSocketEventType type, int32_t errCode);
  void OnClientConnected();
  void OnClientConnectFailed(int32_t textId);
  void CancelRelayBattle();

  RelayBattleStatus m_status = RelayBattleStatus::StatusInit;
  uint32_t m_relayBattleSeq = 0;
  LevelEntry m_entry;
  std::shared_ptr<BattleCore::RelayFrameDataSet> m_relaySource;
  std::shared_ptr<BattleCore::BattleClient> m_client;
};

}  // namespace TzGame
