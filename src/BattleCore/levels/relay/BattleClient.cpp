/*
 * Drives a relay connection as a state machine, mostly its sending side and its timeouts. Connect
 * opens the link and logs in; the owner then asks for readiness, and once the relay's answer has
 * put the client in battle, commands queue up and go out in bundles that also acknowledge received
 * frames. Update polls the link first and then does what the status calls for: resending logins,
 * repeating ready requests, or flushing and watching for silence. Requests share one package and
 * one buffer, so each is filled and sent before the next is begun.
 */
#include "BattleCore/levels/relay/BattleClient.h"

#include <algorithm>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/relay/BattleClientConfig.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "GameProto/BattleCore/FrameCmdType.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

bool IsMovement(const BattleFrameCmd& cmd) {
  return cmd.Type == FrameCmdType::FRAME_CMD_MOVE || cmd.Type == FrameCmdType::FRAME_CMD_STOP_MOVE;
}

}  // namespace

double BattleClient::Now() { return BattleContext::Driver().GetEngineRealTime(); }

// Relies on the declaration order of BattleClientStatus: the range leaves out StatusInit,
// StatusConnecting and StatusFinish.
bool BattleClient::CanReReadyStatus() const {
  return IsInRoom() && m_status >= BattleClientStatus::StatusConnected && m_status <= BattleClientStatus::StatusOffline;
}

void BattleClient::SetStatus(BattleClientStatus status) {
  // Repeated ready requests set the same status again; returning here keeps m_statusTime at the
  // start of the wait, which ReReadyTimeout is measured from.
  if (status == m_status) return;
  if (m_status == BattleClientStatus::StatusBattle) {
    m_pendingCmds.clear();
    m_toRelayFrameList.clear();
  }
  m_status = status;
  m_statusTime = Now();
  BLogger::Info("battle client status: {0}, time:{1}", m_status, m_statusTime);
}

void BattleClient::Finish(BattleClientFinishReason reason) {
  m_finishReason = reason;
  SetStatus(BattleClientStatus::StatusFinish);
}

bool BattleClient::Connect(const RelayConnectParam& param, RelayFrameDataSet& relaySourceData) {
  BLogger::Info("start battle connect: {0}:{1}, sync durTime:{2}", param.server, param.port, param.syncMinDurTime);
  Close();
  m_sendStat.Reset();
  m_recvStat.Reset();

  if (param.server.empty()) {
    BLogger::EditorFatal("invalid server address");
    return false;
  }
  BLogger::Info("connect relay server: {0}:{1}", param.server, param.port);
  if (!m_link->Open(param.server, param.port)) {
    BLogger::Warning("socket create error");
    return false;
  }

  m_isOpen = true;
  // Must come after the Close above, which zeroes the room ID. From here on a failure needs Close
  // again, to release the link.
  m_param = param;
  m_frameDataSet = &relaySourceData;
  m_connectRetryCount = 0;
  SetStatus(BattleClientStatus::StatusConnecting);
  if (SendLoginRequest()) return true;
  Close();
  return false;
}

void BattleClient::Close(bool peerClose) {
  if (m_isOpen) {
    // Logged before the resets below, since IsConnected depends on the room ID and the status.
    BLogger::Info("close battle connect, peerClose: {0}, ConnId[{1}] IsConnected[{2}]", peerClose, m_param.room.RoomID,
                  IsConnected());
    m_link->Close();
    m_isOpen = false;
  }
  m_param.room.RoomID = 0;
  m_playerId = 0;
  SetStatus(BattleClientStatus::StatusInit);
  // SetStatus empties this list when StatusBattle is left, but frames are also gathered during
  // StatusWaitTraceReady.
  m_toRelayFrameList.clear();
  m_frameDataSet = nullptr;
  m_lastSendThisFrameTime = 0;
  m_lastSendReadyBattleTime = 0;
  m_finishReason = BattleClientFinishReason::NoReason;
  m_wasReady = false;
  m_waitOtherReady = false;
  m_slowMode = false;
}

bool BattleClient::SendLoginRequest() {
  m_outgoing.Select(CSRelayCmd::RELAY_LOGIN_ROOM_REQ).RelayLoginRoomReq = {.RoomInfo = m_param.room,
                                                                           .RoleID = m_param.roleId};
  return SendPackage();
}

bool BattleClient::SendPackage() {
  m_sendProtoBuf.clearUsedData();
  if (const PbResult error = m_outgoing.pack(m_sendProtoBuf)) {
    BLogger::Error("pack msg failed, CmdID[{0}] Error[{1}]", m_outgoing.Head.Cmd, PbError::getErrorString(error));
    return false;
  }
  if (!m_link->Send(m_sendProtoBuf.getUsedBytes())) {
    BLogger::Warning("m_socket.SendTo failed, CmdID[{0}]", m_outgoing.Head.Cmd);
    return false;
  }
  m_sendStat.ReportDatagram(m_sendProtoBuf.getUsedSize(), Now());
  return true;
}

// The status changes before the sending, so UpdateWaitBattle repeats a request that failed to go
// out. Called during a battle, it leaves the battle and drops the queued commands.
bool BattleClient::SendReadyBattleData(uint32_t frameId) {
  if (!CanReReadyStatus()) {
    BLogger::Error("not connected, send failed");
    return false;
  }
  SetStatus(BattleClientStatus::StatusWaitBattle);
  m_lastSendReadyBattleTime = Now();
  m_outgoing.Select(CSRelayCmd::RELAY_READY_BATTLE_REQ).ReadyBattleReq = {
      .RoomInfo = m_param.room, .RoomPlayerID = m_playerId, .ClientFrameId = frameId};
  return SendPackage();
}

void BattleClient::TryReReadyFromOffline() {
  if (IsOfflined()) SendReadyBattleData(m_frameDataSet->RecvedRunFrameId());
}

void BattleClient::PrepareReReady() {
  SetStatus(BattleClientStatus::StatusWaitBattle);
  m_toRelayFrameList.clear();
  // Zero means that no request of this round has been sent yet: UpdateWaitBattle then restarts the
  // patience and doesn't wait out the interval since an earlier request.
  m_lastSendReadyBattleTime = 0;
  m_waitOtherReady = false;
}

bool BattleClient::SendFrameCmdData(const BattleFrameCmd& cmd) {
  if (!IsReady()) {
    const double now = Now();
    if (m_status != BattleClientStatus::StatusWaitTraceReady &&
        now > m_lastLogErr + BattleClientConfig::NotReadyLogInterval) {
      m_lastLogErr = now;
      BLogger::Info("not ready, send failed, status: {0}", m_status);
    }
    return false;
  }
  // A command that can't be packed would take the others of its request with it.
  m_sendProtoBuf.clearUsedData();
  if (cmd.pack(m_sendProtoBuf) != PbError::PB_NO_ERROR) return false;

  if (IsMovement(cmd)) {
    // Moving and stopping cancel each other, so the newest wins: with a move and a skill waiting,
    // a stop removes the move and is queued behind the skill.
    std::erase_if(m_pendingCmds,
                  [&](const BattleFrameCmd& other) { return IsMovement(other) && other.Type != cmd.Type; });
  }
  for (BattleFrameCmd& pending : m_pendingCmds) {
    if (pending.Type != cmd.Type) continue;
    pending = cmd;
    return true;
  }
  m_pendingCmds.push_back(cmd);
  return true;
}

void BattleClient::FlushFrameCmds(double now) {
  if (now < m_lastSendThisFrameTime + m_param.syncMinDurTime) return;
  // Frames received since the last request are reason enough to send without commands. Their list
  // is not sent itself; the request reports progress through RevClientFrameID.
  if (m_pendingCmds.empty() && m_toRelayFrameList.empty()) return;
  m_sendStat.ReportOnePkgFrameCount(static_cast<int32_t>(m_toRelayFrameList.size()));
  m_lastSendThisFrameTime = now;

  // Commands beyond kMaxCmdsPerPlayer stay queued, in order, for the next request.
  const size_t count = std::min(m_pendingCmds.size(), CSRelayPkg::kMaxCmdsPerPlayer);
  CSRelaySyncFrameDataReq& request = m_outgoing.Select(CSRelayCmd::RELAY_SYNC_FRAME_DATA_REQ).RelaySyncFrameDataReq;
  request.RoomInfo = m_param.room;
  request.RoomPlayerID = m_playerId;
  request.RevClientFrameID = m_frameDataSet->RecvedRunFrameId();
  request.FrameData.FrameCmdData.assign(std::span(m_pendingCmds).first(count));
  SendPackage();

  m_pendingCmds.erase(m_pendingCmds.begin(), m_pendingCmds.begin() + count);
  m_toRelayFrameList.clear();
}

void BattleClient::PollLink() {
  if (m_isOpen) m_link->Poll([this](IRelayLink::Datagram datagram) { HandleDatagram(datagram); });
}

void BattleClient::Update() {
  // Polling comes first so that frames that have just arrived hold off the offline timeout below,
  // and the switch sees the status they led to.
  PollLink();
  const double now = Now();
  switch (m_status) {
    case BattleClientStatus::StatusConnecting: return UpdateConnecting(now);
    case BattleClientStatus::StatusWaitBattle: return UpdateWaitBattle(now);
    case BattleClientStatus::StatusWaitTraceReady:
    case BattleClientStatus::StatusBattle:
      FlushFrameCmds(now);
      if (now > m_lastRecvFrameTime + BattleClientConfig::OfflineTimeout) PrepareReReady();
      return;
    default: return;
  }
}

void BattleClient::UpdateConnecting(double now) {
  // Until then nothing has been sent.
  if (m_link->IsLookingUp()) m_statusTime = now;
  if (now <= m_statusTime + m_param.timeout) return;
  BLogger::Warning("connect to client timeout: {0}, max timeout:{1}", now - m_statusTime, m_param.timeout);
  // With a timeout of 2 seconds and 3 retries, logins go out at about 0, 2, 4 and 6 seconds, and
  // the client gives up at about 8.
  if (m_connectRetryCount >= BattleClientConfig::ConnectRetryCount) {
    m_eventHandle(ClientSocketEventType::EventConnectTimeout, 0);
    Close();
    return;
  }
  BLogger::Warning("resend connect request: {0}", m_connectRetryCount);
  m_statusTime = now;
  SendLoginRequest();
  ++m_connectRetryCount;
}

void BattleClient::UpdateWaitBattle(double now) {
  // A host frame may outlast the patience, which therefore counts from the first request.
  if (m_lastSendReadyBattleTime == 0) m_statusTime = now;
  // A client that has not been ready since Connect keeps asking without limit; one that has been
  // goes offline, where Update no longer sends requests for it.
  if (m_wasReady && now > m_statusTime + BattleClientConfig::ReReadyTimeout) {
    SetStatus(BattleClientStatus::StatusOffline);
  } else if (now > m_lastSendReadyBattleTime + BattleClientConfig::SendReadyIntervalTime) {
    SendReadyBattleData(m_frameDataSet->RecvedRunFrameId());
  }
}

}  // namespace BattleCore
