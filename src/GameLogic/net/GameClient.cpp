/*
 * Owns the connection to the game server and moves it through its states: connecting, login, where
 * the account login alone may be sent, entered, and closed. Requests are packed into a shared
 * buffer, and their handlers wait in the dispatcher for an answer or a time-out; received packages
 * go to that dispatcher too. OnUpdate drives the time-outs, the heartbeat and the watcher that
 * reconnects a lost line. Connect stores host and port for Reconnect, so it has to be called
 * first.
 */
#include "GameLogic/net/GameClient.h"

#include "Engine/Frame/Log.h"
#include "Engine/Net/Network.h"
#include "GameBase/CSMsgResult.h"
#include "GameBase/services/DGameClientFactory.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/net/ClientConnectWatcher.h"
#include "GameLogic/net/ProtoUtil.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSActLoginReq.h"
#include "GameProto/net/CSHeatBeatReq.h"
#include "GameProto/net/CSHeatBeatRes.h"
#include "GameProto/net/CSNetworkType.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/PbReadBuf.h"

namespace TzGame {
namespace {

using enum GameClientStatus;

constexpr size_t kSendBufferSize = 102400;
constexpr int kReceiveBufferSize = 204800;
constexpr float kDefaultHeartBeatSeconds = 5;
constexpr int kDefaultAllowedMisses = 2;
constexpr float kRefusalLogPauseSeconds = 5;

// A missing row reads 0, with which the client would give its connection up in every frame.
template <class Number>
Number PositiveParam(ResDef::FuncIdDef id, Number fallback) {
  // An int fallback reads through IntParam, a float one through Param; a miss count of 0 becomes 2
  // that way.
  const Number value = std::is_integral_v<Number> ? Number(IntParam(id)) : Number(Param(id));
  return value > 0 ? value : fallback;
}

void ShowExceptionToDeveloper(Engine::LogType type, const std::string& message, const std::string& stack) {
  if (type != Engine::LogType::Exception) return;
  UISys::Mgr().ShowLogUI(Format("客户端报错，请截图发群 \n#内容#：---{0} \n#位置#：---{1}", message, stack));
}

}  // namespace

GameClient::GameClient()
    : m_connectWatcher(std::make_unique<ClientConnectWatcher>(*this)),
      m_sendBuff(kSendBufferSize),
      m_msgTimeoutSeconds(
          PositiveParam(ResDef::FuncIdDef::GameClientMsgTimeout, MsgDispatcher::kDefaultTimeoutSeconds)),
      m_heartBeatIntervalSeconds(PositiveParam(ResDef::FuncIdDef::GameClientHeatBeatDurTime, kDefaultHeartBeatSeconds)),
      m_allowedHeartBeatMisses(PositiveParam(ResDef::FuncIdDef::GameClientHeatBeatRetryCount, kDefaultAllowedMisses)) {
  CreateConnection();
  m_dispatcher.SetTimeout(m_msgTimeoutSeconds);
  DLogger::Info("GameClient timeout: {0}", m_msgTimeoutSeconds);
  if (QorPlatform::IsPcOrEditorPlatform()) Engine::Log::OnMessage() += Bind<&ShowExceptionToDeveloper>();
}

GameClient::~GameClient() = default;

void GameClient::CreateConnection() {
  NetClientConfig config;
  config.m_recvBuffSize = kReceiveBufferSize;
  m_connect = DGameClientFactory::CreateTcpClient(config);
  // If the factory gives none, m_connect stays null; its users test for that, and Connect then
  // ends in OnEventConnectFail.
  if (!m_connect) return;

  m_connect->RegEventConnected([this] { OnEventConnected(); });
  m_connect->RegEventConnectFail([this](int errCode, const std::string& err) { OnEventConnectFail(errCode, err); });
  m_connect->RegEventClosed([this](int errCode, const std::string& err) { OnEventClosed(errCode, err); });
  m_connect->RegEventRecvData([this](PbReadBuf& data) { OnRecvData(data); });
}

net::CSNetworkType GameClient::GetNetworkType() {
  switch (Engine::Network::GetReachability()) {
    case Engine::Reachability::CarrierData: return net::CSNetworkType::CSNETWORK_3G;
    case Engine::Reachability::LocalNetwork: return net::CSNetworkType::CSNETWORK_WIFI;
    default: return net::CSNetworkType::CSNETWORK_UNKNOWN;
  }
}

bool GameClient::Connect(const std::string& host, int port, ConnectKind kind) {
  ResetParam();
  if (kind == ConnectKind::Reconnect) {
    ICommUI::ShowWaitUITip(WaitIds::kAccountLogin, Tr(TextDefine::ID_TIPS_RECONNECTING));
  } else {
    // Besides stopping the watcher this starts a new session, by which Ask knows that a request
    // cut off by an error belongs to the previous one. A reconnection keeps both the watcher and
    // the session.
    SetWatchReconnect(false);
    ICommUI::ShowWaitUI(WaitIds::kAccountLogin);
  }
  m_lastHost = host;
  m_lastPort = port;
  // Set before connecting, because OnEventConnected reads StatusReconnect from it to tell the two
  // kinds apart, and because a failure reported during the call must be able to leave StatusClose
  // for the test below.
  m_status = kind == ConnectKind::Reconnect ? StatusReconnect : StatusInit;

  if (m_connect && m_connect->Connect(host, port)) return true;
  // Most failures have been reported by now.
  if (m_status != StatusClose) {
    OnEventConnectFail(static_cast<int>(GameClientDisconnReason::ReasonOther), "the attempt could not be started");
  }
  return false;
}

void GameClient::Reconnect() {
  if (m_lastHost.empty() || m_lastPort < 1) return Tip("Invalid reconnect param");
  // Turns the state of a waiting disconnect dialog back into a running try, so that the watcher
  // times it; for the watcher's own tries it changes nothing.
  m_connectWatcher->OnReConnect();
  Connect(m_lastHost, m_lastPort, ConnectKind::Reconnect);
}

bool GameClient::IsAskingPlayer() const { return m_connectWatcher->IsAskingPlayer(); }

void GameClient::Shutdown() {
  if (m_connect) m_connect->Close();
  m_status = StatusInit;
}

void GameClient::ResetParam() {
  m_lastLogDisconnectErrTime = 0;
  m_lastNetErrCode = 0;
  // Zero makes a heartbeat due as soon as the client has entered: at 60 seconds with an interval
  // of 5, 60 is more than 0 + 5.
  m_lastHeartBeatTime = 0;
  m_heartBeatMisses = 0;
  m_isHeartBeatAnswered = true;
}

void GameClient::SetWatchReconnect(bool needWatch) {
  m_connectWatcher->SetEnable(needWatch);
  if (!needWatch) ++m_session;
}

void GameClient::SetEncryptKey(const std::string& key) {
  if (m_connect) m_connect->SetEncryptKey(key);
}

void GameClient::SetSimpleEncKey(uint32_t key) {
  if (m_connect) m_connect->SetSimpleEncKey(key);
}

void GameClient::OnEventConnected() {
  ICommUI::FinWaitUI(WaitIds::kAccountLogin);
  const bool wasReconnecting = std::exchange(m_status, StatusLogin) == StatusReconnect;
  DataCenterSys::Instance().OnServerConnected(wasReconnecting ? ConnectKind::Reconnect : ConnectKind::First);
}

// In these two the status changes first, so that a tip which fails can't leave a dead connection looking alive.
void GameClient::OnEventConnectFail(int errCode, const std::string& err) {
  m_status = StatusClose;
  m_lastNetErrCode = errCode;
  Tip(TextDefine::ID_TIPS_LOGIN_SVR_FAILED);
  ICommUI::FinWaitUI(WaitIds::kAccountLogin);
  DLogger::Error("Client connect failed: {0},{1}", errCode, err);
}

void GameClient::OnEventClosed(int errCode, const std::string& err) {
  m_status = StatusClose;
  m_lastNetErrCode = errCode;
  Tip(TextDefine::ID_TIPS_CONNECTED_CLOSE);
  ICommUI::FinWaitUI(WaitIds::kAny);
  DLogger::Error("Client closed: {0}, err:{1}", errCode, err);
}

void GameClient::OnRecvData(PbReadBuf& data) {
  // A copy is read, so that data still stands at the head when the full unpacking below begins.
  // The mini head serves for both kinds of package here, and its Magic tells them apart.
  PbReadBuf headReader = data;
  net::CSMiniPkgHead head;
  if (head.unpack(headReader) != PbError::PB_NO_ERROR) {
    return DLogger::Fatal("unpack proto head failed, pkg len: {0}", data.getLeftSize());
  }
  // Any package with a readable head proves the line alive, so misses add up only while nothing
  // arrives between them.
  m_heartBeatMisses = 0;
  m_isHeartBeatAnswered = true;

  if (head.Magic == net::CSPkgHead::kMagic) {
    if (const net::CSPkg* package = ProtoUtil::UnpackCSMsg(data)) m_dispatcher.NotifyMsg(*package);
  } else if (head.Magic == net::CSMiniPkgHead::kMagic) {
    if (const net::CSPkg* package = ProtoUtil::UnpackCSMiniMsg(data)) m_dispatcher.NotifyMiniMsg(*package);
  } else {
    DLogger::Fatal("unpack proto failed, invalid magic {0}", head.Magic);
  }
}

// A request refused for its status returns false without calling the handler, while a failed send
// calls it with InternalError at once.
bool GameClient::SendCSMsg(const net::CSPkg& request, int resCmd, const CSMsgDelegate& handler, WaitUI waitUI) {
  if (!IsStatusCanSendMsg(request.Head.Cmd)) return false;
  if (!DoSendData(request)) {
    handler(CSMsgResult::InternalError, nullptr);
    m_dispatcher.NotifyCmdError(resCmd, CSMsgResult::InternalError);
    return false;
  }
  if (!handler) return true;

  const uint32_t echo = request.Head.Echo;
  m_dispatcher.RegSeqHandle(echo, resCmd, handler);
  // The window is opened under the request's echo, so a request without one gets no window;
  // heartbeats stay out of sight.
  if (waitUI == WaitUI::Show && echo != 0 && resCmd != net::CSHeatBeatRes::kCmd) ICommUI::ShowWaitUI(echo);
  return true;
}

bool GameClient::SendCSMsg(const net::CSPkg& request) {
  return IsStatusCanSendMsg(request.Head.Cmd) && DoSendData(request);
}

bool GameClient::IsStatusCanSendMsg(int cmdId) {
  if (IsEntered() || (m_status == StatusLogin && cmdId == net::CSActLoginReq::kCmd)) return true;

  Tip(TextDefine::ID_ERR_NETWORKD_DISCONNECT);
  // The tip comes at each refusal, the log line at most once in 5 seconds: after one at 10.0, a
  // refusal at 14.0 isn't logged and one at 15.1 is.
  if (GameTime::unscaledTime > m_lastLogDisconnectErrTime + kRefusalLogPauseSeconds) {
    m_lastLogDisconnectErrTime = GameTime::unscaledTime;
    DLogger::Error("GameClient not connected, send msg failed, CmdId[{0}]", cmdId);
  }
  return false;
}

bool GameClient::DoSendData(const net::CSPkg& request) {
  constexpr bool kUseSimpleCipher = false;
  m_sendBuff.clearUsedData();
  if (const PbResult error = request.pack(m_sendBuff)) {
    DLogger::Fatal("pkg encode failed, CmdId[{0}] Err[{1}]", request.Head.Cmd, PbError::getErrorString(error));
    return false;
  }
  return m_connect && m_connect->SendCsMsg(m_sendBuff, kUseSimpleCipher);
}

void GameClient::OnUpdate() {
  // The order lets one frame settle a dead line: a time-out reported by the dispatcher adds its
  // miss, the check closes the connection, and the watcher can then start a try.
  m_dispatcher.Update();
  TickHeartBeat();
  CheckHeartBeatTimeout();
  m_connectWatcher->Update();
}

void GameClient::TickHeartBeat() {
  if (!IsEntered() || GameTime::unscaledTime <= m_lastHeartBeatTime + m_heartBeatIntervalSeconds) return;
  SendHeartBeat();
}

bool GameClient::ProbeLine() {
  if (!IsEntered() || !m_isHeartBeatAnswered) return false;
  SendHeartBeat();
  return true;
}

void GameClient::SendHeartBeat() {
  m_lastHeartBeatTime = GameTime::unscaledTime;
  m_isHeartBeatAnswered = false;
  SendCSMsg(ProtoUtil::BuildCSMsg(net::CSHeatBeatReq{.HeatEchoTime = m_lastHeartBeatTime}), net::CSHeatBeatRes::kCmd,
            Bind<&GameClient::HandleHeatBeatRes>(this));
}

void GameClient::HandleHeatBeatRes(CSMsgResult result, const net::CSPkg*) {
  if (result == CSMsgResult::NoError) m_heartBeatMisses = 0;
  // A failed send or another error neither adds a miss nor clears the count.
  if (result == CSMsgResult::MsgTimeOut) DLogger::Warning("heat beat timeout: {0}", ++m_heartBeatMisses);
}

void GameClient::CheckHeartBeatTimeout() {
  if (m_heartBeatMisses < m_allowedHeartBeatMisses) return;
  // With 2 misses allowed, the first passes and the second closes. Shutdown leaves StatusInit, so
  // StatusClose is set after it. The count has to go back to 0, or this check would shut the
  // client down again in the next frame.
  Shutdown();
  m_heartBeatMisses = 0;
  m_status = StatusClose;
  DLogger::Error("heat beat detect timeout");
}

}  // namespace TzGame
