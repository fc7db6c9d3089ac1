/*
 * Connects to a relay server, has the level entered once the connection stands, and drives the
 * client during both. StartRelayLevel fills the members and moves the status to logging in; the
 * client's events then lead either to BattleSys or to a dialog whose button cancels the battle.
 * The status gates it all: the client is updated only while logging in or logged in, and late
 * events or clicks are checked against it.
 */
#include "GameLogic/battle/relay/RelayBattleMgr.h"

#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "GameBase/battle/UdpSocket.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IRelayBattleUI.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/role/OwnRoleId.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/net/CSRoomInfo.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

using enum RelayBattleStatus;
using BattleCore::ClientSocketEventType;

constexpr int32_t kTimeoutText = TextDefine::ID_ERROR_RELAY_CONNECT_TIMEOUT.value;

}  // namespace

void RelayBattleMgr::StartRelayLevel(uint32_t battleSeq, const net::CSRoomInfo& room, LevelEntry entry) {
  // Must come first, since it overwrites every member.
  Reset();
  m_relayBattleSeq = battleSeq;
  m_entry = std::move(entry);
  m_relaySource = std::make_shared<BattleCore::RelayFrameDataSet>();
  m_client = std::make_shared<BattleCore::BattleClient>(std::make_unique<UdpSocket>());
  m_client->RegEventHandle(Bind<&RelayBattleMgr::OnClientEventHandle>(this));

  const BattleCore::RelayConnectParam param{.server = room.RelaySvrHost,
                                            .port = static_cast<uint16_t>(room.RelaySvrPort),
                                            .room = {room.RoomID, room.RoomSeq},
                                            .roleId = OwnRoleId()};
  if (!m_client->Connect(param, *m_relaySource)) {
    DLogger::Error("connect relay server failed: {0}:{1}, RoomId:{2}, RoomSeq:{3}, role:{4}", room.RelaySvrHost,
                   room.RelaySvrPort, room.RoomID, room.RoomSeq, param.roleId);
    return OnClientConnectFailed(kTimeoutText);
  }
  ICommUI::ShowWaitUI(WaitIds::kRelayBattle);
  m_status = StatusLogining;
}

// Whatever is not a connection counts as a failure, after the login too. Except for a time-out,
// the error code itself is taken as the id of the text to show.
void RelayBattleMgr::OnClientEventHandle(ClientSocketEventType type, int32_t errCode) {
  if (type == ClientSocketEventType::EventConnected) return OnClientConnected();
  OnClientConnectFailed(type == ClientSocketEventType::EventConnectTimeout ? kTimeoutText : errCode);
}

void RelayBattleMgr::OnClientConnected() {
  ICommUI::FinWaitUI(WaitIds::kRelayBattle);
  // Once logged in, m_entry has been moved out, so a second report must not enter the level again.
  if (m_status != StatusLogining) return;
  m_status = StatusLogined;
  m_entry.relay = {m_relaySource, m_client, m_client->SlowMode()};
  BattleSys::Instance().EnterLevelFromRelay(m_relayBattleSeq, std::exchange(m_entry, {}));
}

void RelayBattleMgr::OnClientConnectFailed(int32_t textId) {
  m_status = StatusLoadingErr;
  ICommUI::FinWaitUI(WaitIds::kRelayBattle);
  ButtonTipTitleConfirmUIParam notice(Tr(textId), "");
  notice.SetClickAction(0, Bind<&RelayBattleMgr::CancelRelayBattle>(this));
  IConfirmUI::ShowTipTitleConfirmUI(notice);
}

void RelayBattleMgr::CancelRelayBattle() {
  // The dialog may have outlasted its battle.
  if (m_status != StatusLoadingErr) return;
  // Before Reset, which sets the number back to 0.
  BattleSys::Instance().CancelLevelByRelay(m_relayBattleSeq);
  Reset();
}

void RelayBattleMgr::Reset() {
  // This wait never ends by itself.
  if (m_status == StatusLogining) ICommUI::FinWaitUI(WaitIds::kRelayBattle);
  // The level entry shares this client, so dropping the pointer here need not end it; it is closed
  // outright.
  if (m_client) {
    m_client->Close();
    m_client->Destroy();
  }
  *this = {};
  IRelayBattleUI::Reset();
}

// Holds only while m_client is set, which Update and LateUpdate rely on.
bool RelayBattleMgr::IsInRelayBattle() const { return m_status == StatusLogining || m_status == StatusLogined; }

void RelayBattleMgr::Update() {
  const LevelMgr& level = LevelMgr::Instance();
  if (!IsInRelayBattle() || (level.IsInBattleScene() && level.Status() == LevelStatus::StatusWaitExitHome)) return;
  // What the client reports may end the battle, and reset this flow.
  const auto client = m_client;
  // The copy keeps the client alive through its own call even when Reset lets go of it; if the
  // member has changed by then, the UI is not told of the old client.
  client->Update();
  if (client == m_client) IRelayBattleUI::UpdateRelayUI(client.get());
}

void RelayBattleMgr::LateUpdate() {
  if (const auto client = m_client; IsInRelayBattle()) client->LateUpdate();
}

}  // namespace TzGame
