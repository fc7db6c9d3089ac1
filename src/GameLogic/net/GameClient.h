// The one connection to the game server. Features talk to it through Ask.h.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "GameLogic/net/MsgDispatcher.h"
#include "GameProto/net/CSNetworkType.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ClientConnectWatcher;
class DClientConnection;

enum class GameClientStatus {
  StatusInit,       // not connected, or in a first attempt
  StatusReconnect,  // in an attempt to connect again
  StatusClose,      // the attempt failed, or the connection was lost
  StatusLogin,      // connected: only the account login may be sent
  StatusEnter,      // the account is logged in: everything may be sent, and the heartbeat runs
};

enum class ConnectKind { First, Reconnect };

class GameClient : public Singleton<GameClient> {
 public:
  GameClient();
  ~GameClient();

  GameClientStatus Status() const { return m_status; }
  void SetStatus(GameClientStatus status) { m_status = status; }
  bool IsEntered() const { return m_status == GameClientStatus::StatusEnter; }
  // The GameClientDisconnReason of the last failed attempt or close.
  int LastNetErrCode() const { return m_lastNetErrCode; }
  float MsgTimeoutSeconds() const { return m_msgTimeoutSeconds; }
  static net::CSNetworkType GetNetworkType();

  // False when the attempt could not even begin, which is then reported like any failed attempt.
  bool Connect(const std::string& host, int port, ConnectKind kind);
  // To the host and port of the last Connect.
  void Reconnect();
  // The connection is lost, and the player decides what comes next.
  bool IsAskingPlayer() const;
  // Whether the last heartbeat has been answered, after which the next one follows at once: a line may be dead for half
  // a minute before it is closed, and whoever asks every second learns so soon.
  bool ProbeLine();
  void Shutdown();
  void ResetParam();
  // False ends the session: at a logout, and when a first connection starts.
  void SetWatchReconnect(bool needWatch);
  // Lasts through reconnections.
  int Session() const { return m_session; }
  void SetEncryptKey(const std::string& key);
  void SetSimpleEncKey(uint32_t key);

  // False, with a tip, while the status refuses that command.
  bool IsStatusCanSendMsg(int cmdId);
  // The handler is called exactly once, with the response or an error, unless the status refuses the request: then
  // the player gets a tip and the result is false.
  bool SendCSMsg(const net::CSPkg& request, int resCmd, const CSMsgDelegate& handler, WaitUI waitUI = WaitUI::Show);
  // Waits for nothing.
  bool SendCSMsg(const net::CSPkg& request);

  // Handlers stay registered across connections.
  void RegCmdHandle(int cmdId, const CSMsgDelegate& handler) { m_dispatcher.RegCmdHandle(cmdId, handler); }
  void RmvCmdHandle(int cmdId, const CSMsgDelegate& handler) { m_dispatcher.RmvCmdHandle(cmdId, handler); }

  void OnUpdate();

 private:
  void CreateConnection();
  void OnEventConnected();
  void OnEventConnectFail(int errCode, const std::string& err);
  void OnEventClosed(int errCode, const std::string& err);
  void OnRecvData(PbReadBuf& data);

  bool DoSendData(const net::CSPkg& request);

  void TickHeartBeat();
  void SendHeartBeat();
  void CheckHeartBeatTimeout();
  void HandleHeatBeatRes(CSMsgResult result, const net::CSPkg* package);

  std::unique_ptr<DClientConnection> m_connect;  // null without a transport service
  std::unique_ptr<ClientConnectWatcher> m_connectWatcher;
  GameClientStatus m_status = GameClientStatus::StatusInit;
  PbWriteBuf m_sendBuff;
  MsgDispatcher m_dispatcher;
  float m_msgTimeoutSeconds;

  std::string m_lastHost;
  int m_lastPort = 0;
  int m_lastNetErrCode = 0;
  float m_lastLogDisconnectErrTime = 0;

  float m_heartBeatIntervalSeconds;
  int m_allowedHeartBeatMisses;
  int m_heartBeatMisses = 0;  // time-outs since the last package of any kind
  float m_lastHeartBeatTime = 0;
  bool m_isHeartBeatAnswered = true;  // by a package of any kind
  int m_session = 0;
};

}  // namespace TzGame
