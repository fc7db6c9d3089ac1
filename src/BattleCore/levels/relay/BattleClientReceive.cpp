// What the relay client does with the relay's messages.
#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/BattleClientConfig.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/PbReadBuf.h"

namespace BattleCore {

// Reads the head twice: first alone, so that a datagram with another magic is turned away before
// m_incoming is touched, then as part of the whole package. m_incoming is reused, so a message's
// contents last until the next datagram is unpacked.
void BattleClient::HandleDatagram(IRelayLink::Datagram datagram) {
  // Counted before the checks, so rejected datagrams are in the statistics too.
  m_recvStat.ReportDatagram(datagram.size(), Now());
  PbReadBuf in(datagram);
  CSRelayPkgHead head;
  if (const PbResult error = head.unpack(in)) {
    BLogger::Warning("unpack udp data failed: {0}", PbError::getErrorString(error));
    return;
  }
  if (head.Magic != CSRelayPkg::kMagic) {
    BLogger::Warning("unpack udp magic failed: {0}", head.Magic);
    return;
  }

  // Back to the start, because the full unpack reads the head again.
  in.set(datagram);
  if (const PbResult error = m_incoming.unpack(in)) {
    BLogger::Warning("unpack udp data failed: {0}, cmd: {1}", PbError::getErrorString(error), head.Cmd);
    return;
  }
  if (in.getUsedSize() == 0) return;

  const CSRelayPkgBody& body = m_incoming.Body;
  switch (m_incoming.Cmd()) {
    case CSRelayCmd::RELAY_LOGIN_ROOM_RES: return HandleConnectAck(body.RelayLoginRoomRes);
    case CSRelayCmd::RELAY_BROADCAST_FRAME_DATA: return HandleFrameData(body.RelayBroadcastFrameData);
    case CSRelayCmd::RELAY_READY_BATTLE_RES: return HandleReadyResult(body.ReadyBattleRes);
    case CSRelayCmd::RELAY_NOTIFY_NEED_REREADY: return HandleReReadyNotice(body.RelayNotifyNeedReReady);
    default: return;
  }
}

bool BattleClient::CompareRoomInfo(const CSRelayRoomInfo& room) const {
  const CSRelayRoomInfo& own = m_param.room;
  if (room.RoomID == own.RoomID && room.RoomSeq == own.RoomSeq) return true;
  BLogger::Warning("CompareRoomInfo failed, roomId:[{0}][{1}] SeqID:[{2}][{3}]", room.RoomID, own.RoomID, room.RoomSeq,
                   own.RoomSeq);
  return false;
}

// A status outside the range from WaitingForPlayers to Resumed ends the battle. On true the caller
// must stop, as the client is already in StatusFinish.
bool BattleClient::CheckNeedFinishBattle(int32_t svrRoomStatus) {
  const auto status = static_cast<RelayRoomStatus>(svrRoomStatus);
  if (status >= RelayRoomStatus::WaitingForPlayers && status <= RelayRoomStatus::Resumed) return false;
  Finish(BattleClientFinishReason::SvrRoomStatusFinish);
  return true;
}

void BattleClient::HandleConnectAck(const CSRelayLoginRoomRes& result) {
  // Logins are resent, so several answers may arrive; after the first success the others end here.
  if (m_status != BattleClientStatus::StatusConnecting) {
    BLogger::Info("HandleConnectAck failed, invalid client status: {0}", m_status);
    return;
  }
  // A refusal leaves StatusConnecting in place, so unless a handler closes the client,
  // UpdateConnecting goes on resending until its retries are used up.
  if (result.Ret != 0) {
    BLogger::Warning("connect kcp result failed: {0}", result.Ret);
    m_eventHandle(ClientSocketEventType::EventConnectFail, static_cast<int32_t>(result.Ret));
    return;
  }
  if (!CompareRoomInfo(result.RoomInfo)) {
    BLogger::Warning("connect relay failed, check room info error");
    m_eventHandle(ClientSocketEventType::EventConnectFail, kRoomMismatch);
    return;
  }

  m_slowMode = result.SlowMode != 0;
  const List<CSRelayRoomPlayerInfo>& players = result.AllPlayerInfo.PlayerInfo;
  if (const auto* self = FindIn(players, &CSRelayRoomPlayerInfo::RoleID, m_param.roleId)) m_playerId = self->PlayId;
  m_frameDataSet->UpdateListPlayer(players);
  // Set before the event, so that a handler can call SendReadyBattleData at once, which refuses to
  // send while connecting.
  SetStatus(BattleClientStatus::StatusConnected);
  m_eventHandle(ClientSocketEventType::EventConnected, 0);
  BLogger::Info("relay connected ok....");
}

void BattleClient::HandleReadyResult(const CSRelayReadyBattleRes& result) {
  // Ready requests are repeated as well; a late answer must not restart a battle that has been
  // entered.
  if (!IsGettingReady()) return;
  if (result.Ret != 0) return Finish(BattleClientFinishReason::SvrRoomReadyError);
  if (!CompareRoomInfo(result.RoomInfo)) {
    BLogger::Error("handle ready result failed, compare room info failed");
    return;
  }
  if (CheckNeedFinishBattle(result.Status)) {
    BLogger::Error("battle room status invaid: {0}", result.Status);
    return;
  }

  const auto status = static_cast<RelayRoomStatus>(result.Status);
  if (status == RelayRoomStatus::WaitingForPlayers) m_waitOtherReady = true;
  if (status == RelayRoomStatus::Running || status == RelayRoomStatus::Resumed) EnterBattle(result);
}

void BattleClient::EnterBattle(const CSRelayReadyBattleRes& result) {
  const uint32_t latest = m_frameDataSet->RecvedRunFrameId();
  // An answer that names a frame this client has not received is refused; the client stays in
  // StatusWaitBattle and asks again.
  if (latest < result.ClientFrameId) {
    BLogger::Error("invalid ready res clientId[{0}], latest client[{1}]", result.ClientFrameId, latest);
    return;
  }
  // With a ClientFrameId of 100, a ServerFrameId of 150 is still in step, while 151 means catching
  // up first.
  const bool isInStep =
      result.ClientFrameId + BattleClientConfig::EnterWaitReadyStatusFrameCount >= result.ServerFrameId;
  SetStatus(isInStep ? BattleClientStatus::StatusBattle : BattleClientStatus::StatusWaitTraceReady);
  m_wasReady = true;
  // Starts the silence timeout anew; with the old time, Update would send a client that returns
  // from a long silence straight back to getting ready.
  m_lastRecvFrameTime = Now();
}

void BattleClient::HandleReReadyNotice(const CSRelayNotifyNeedReReady& notice) {
  if (!CompareRoomInfo(notice.RoomInfo)) {
    BLogger::Error("handle notify ready failed, compare room info failed");
    return;
  }
  if (CheckNeedFinishBattle(notice.Status)) return;
  if (m_status == BattleClientStatus::StatusBattle) PrepareReReady();
}

void BattleClient::HandleFrameData(const CSRelayBroadcastFrameData& broadcast) {
  if (!IsReady() && !IsTraceReady()) {
    BLogger::Error("client not ready, refuse frame data");
    return;
  }
  if (!CompareRoomInfo(broadcast.RoomInfo)) {
    BLogger::EditorFatal("invlaid broadcast room info");
    return;
  }
  m_recvStat.ReportOnePkgFrameCount(broadcast.FrameCount());
  // A broadcast without frames counts as a sign of life too.
  m_lastRecvFrameTime = Now();
  // Measured from the frame the client has run, not received: having run 100, it joins the battle
  // at a server frame of 119 but not at 120. A client already in battle is not put back to
  // catching up here, however far it lags.
  if (broadcast.SvrFrameId < m_frameDataSet->ClientRunFrameId() + BattleClientConfig::RecoveryReadyStatusFrameCount) {
    SetStatus(BattleClientStatus::StatusBattle);
  }

  for (const CSRelaySyncOneFrameData& frame : broadcast.FrameList) {
    // A waiting ID makes FlushFrameCmds send a request even when no command is queued.
    AppendOnce(m_toRelayFrameList, frame.FrameID);
    m_frameDataSet->ProcessFrameData(frame);
  }
  m_frameDataSet->SvrFrameId = broadcast.SvrFrameId;
}

}  // namespace BattleCore
