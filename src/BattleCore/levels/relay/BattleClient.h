// One player's connection to the relay of a lock-step battle: it logs in, gets ready, sends his commands, receives
// everybody's, and gets ready again when the relay falls silent.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "BattleCore/levels/relay/BattleNetStat.h"
#include "BattleCore/levels/relay/CSRelayPkg.h"
#include "BattleCore/levels/relay/IRelayLink.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/NamedEnum.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace BattleCore {

class RelayFrameDataSet;

// WaitBattle: ready requests are being sent. WaitTraceReady: ready, but still catching up with the relay.
NAMED_ENUM(BattleClientStatus, int32_t, StatusInit, StatusConnecting, StatusConnected, StatusWaitBattle,
           StatusWaitTraceReady, StatusBattle, StatusOffline, StatusFinish);

enum class BattleClientFinishReason : int32_t { NoReason, SvrRoomStatusFinish, SvrRoomReadyError };

enum class ClientSocketEventType : int32_t { EventConnected, EventConnectFail, EventConnectTimeout };

// Times are real seconds.
struct RelayConnectParam {
  std::string server;
  uint16_t port = 0;
  CSRelayRoomInfo room;
  uint64_t roleId = 0;
  double syncMinDurTime = 1.0 / 60;  // between two sync requests
  double timeout = 2;                // for each login request
};

// In a host frame: Update, the relay step's UpdateStep, LateUpdate, the relay input's LateUpdate.
class BattleClient {
 public:
  // A handler may close the client, but not delete it.
  using EventHandler = Delegate<void(ClientSocketEventType type, int32_t code)>;

  // The code of EventConnectFail when the relay names another room; it is the id of a text.
  static constexpr int32_t kRoomMismatch = 20040018;

  explicit BattleClient(std::unique_ptr<IRelayLink> link) : m_link(std::move(link)) {}

  void RegEventHandle(const EventHandler& handler) { m_eventHandle += handler; }
  // Drops the handlers.
  void Destroy() { m_eventHandle.Clear(); }

  // After true an event follows; after false the client is closed. The frames must last until Close.
  bool Connect(const RelayConnectParam& param, RelayFrameDataSet& relaySourceData);
  void Close(bool peerClose = false);

  // The owner calls it with 0 once the battle exists.
  bool SendReadyBattleData(uint32_t frameId);
  void TryReReadyFromOffline();
  // Queues a command for the next sync request, in the place of a waiting one of its kind. Unless IsReady, it is lost.
  bool SendFrameCmdData(const BattleFrameCmd& cmd);

  void Update();
  void LateUpdate() { PollLink(); }

  BattleClientStatus Status() const { return m_status; }
  BattleClientFinishReason FinishReason() const { return m_finishReason; }
  // The battle runs at half the usual rate of ticks.
  bool SlowMode() const { return m_slowMode; }
  const BattleNetStat& SendStat() const { return m_sendStat; }
  const BattleNetStat& RecvStat() const { return m_recvStat; }

  bool IsConnected() const { return CanReReadyStatus() && !IsOfflined(); }
  bool CanReReadyStatus() const;
  bool IsReady() const { return IsInRoom() && m_status == BattleClientStatus::StatusBattle; }
  bool IsTraceReady() const { return IsInRoom() && m_status == BattleClientStatus::StatusWaitTraceReady; }
  bool IsOfflined() const { return m_status == BattleClientStatus::StatusOffline; }
  bool IsOfflineAndAutoConnecting() const { return IsGettingReady() && m_wasReady; }
  bool IsFirstTryReady() const { return IsGettingReady() && !m_wasReady; }
  bool IsWaitOtherReady() const { return IsGettingReady() && m_waitOtherReady; }

 private:
  static constexpr size_t kSendBufferSize = 2048;

  static double Now();
  bool IsInRoom() const { return m_isOpen && m_param.room.RoomID != 0; }
  bool IsGettingReady() const { return m_status == BattleClientStatus::StatusWaitBattle; }
  void SetStatus(BattleClientStatus status);
  void Finish(BattleClientFinishReason reason);
  void PrepareReReady();

  void PollLink();
  bool SendLoginRequest();
  bool SendPackage();
  void FlushFrameCmds(double now);
  void UpdateConnecting(double now);
  void UpdateWaitBattle(double now);

  // These are defined in BattleClientReceive.cpp.
  void HandleDatagram(IRelayLink::Datagram datagram);
  void HandleConnectAck(const CSRelayLoginRoomRes& result);
  void HandleReadyResult(const CSRelayReadyBattleRes& result);
  void EnterBattle(const CSRelayReadyBattleRes& result);
  void HandleReReadyNotice(const CSRelayNotifyNeedReReady& notice);
  void HandleFrameData(const CSRelayBroadcastFrameData& broadcast);
  bool CompareRoomInfo(const CSRelayRoomInfo& room) const;
  bool CheckNeedFinishBattle(int32_t svrRoomStatus);

  const std::unique_ptr<IRelayLink> m_link;
  bool m_isOpen = false;
  RelayConnectParam m_param;
  RelayFrameDataSet* m_frameDataSet = nullptr;
  Multicast<void(ClientSocketEventType, int32_t)> m_eventHandle;

  BattleClientStatus m_status = BattleClientStatus::StatusInit;
  BattleClientFinishReason m_finishReason = BattleClientFinishReason::NoReason;
  uint8_t m_playerId = 0;
  int32_t m_connectRetryCount = 0;
  bool m_slowMode = false;
  bool m_wasReady = false;
  bool m_waitOtherReady = false;

  double m_statusTime = 0;
  double m_lastRecvFrameTime = 0;
  double m_lastSendReadyBattleTime = 0;
  double m_lastSendThisFrameTime = 0;
  double m_lastLogErr = 0;

  // What the next sync request carries, and the frames that it acknowledges.
  std::vector<BattleFrameCmd> m_pendingCmds;
  std::vector<uint32_t> m_toRelayFrameList;

  CSRelayPkg m_outgoing;
  CSRelayPkg m_incoming;
  PbWriteBuf m_sendProtoBuf{kSendBufferSize};
  BattleNetStat m_sendStat;
  BattleNetStat m_recvStat;
};

}  // namespace BattleCore
