// One connection to the game server: sends game packages as enciphered packets and delivers those that arrive.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "GameBase/NetClientConfig.h"
#include "GameNative/net/IClientSocket.h"
#include "GameNative/net/PacketCodec.h"

class PbReadBuf;

namespace TzGame {

NAMED_ENUM(GameClientConnState, int, StatusInit, StatusWaitClose, StatusClosed, StatusConnect, StatusConnectFail,
           StatusConnected);

// Every handler may close the connection or connect again. `errCode` is a GameClientDisconnReason.
class IGameClientEventHandle {
 public:
  virtual ~IGameClientEventHandle() = default;

  virtual void OnConnectFail(int errCode, const std::string& err) = 0;
  virtual void OnConnected() = 0;
  virtual void OnClosed(int errCode, const std::string& err) = 0;
  virtual void OnRecvData(PbReadBuf& data) = 0;
};

class NetClient {
 public:
  static constexpr int kPacketsPerFrame = 100;

  NetClient(IGameClientEventHandle& eventHandle, std::unique_ptr<IClientSocket> socket, NetClientConfig config);
  NetClient(const NetClient&) = delete;
  NetClient& operator=(const NetClient&) = delete;

  // True when the socket has begun the attempt; its outcome comes as an event.
  bool Connect(std::string serverHost, int serverPort);
  // Closes without an event.
  void CloseClient();
  GameClientConnState ClientState() const { return m_state; }

  // Both keys outlast connecting and closing.
  void SetEncryptKey(const std::string& key) { m_codec.SetEncryptKey(key); }
  void SetSimpleEncKey(uint32_t key) { m_codec.SetSimpleEncKey(key); }

  // False when the package is too long for one packet or the socket has no room for it.
  bool SendMsg(std::span<const uint8_t> package, PacketCipher cipher);

  // An invalid packet closes the connection and is then logged as fatal, which throws.
  void Update();
  void LateUpdate() { m_socket->LateUpdate(); }

 private:
  void SetState(GameClientConnState state);
  void CloseConnect();
  void GiveUpConnecting(uint64_t connection);
  void OnSocketEvent(ClientSocketEventType type);
  void OnConnectFailed(GameClientDisconnReason reason);
  void OnDisconnect(GameClientDisconnReason reason);

  bool IsReceiving() const {
    return m_state == GameClientConnState::StatusConnected && (m_hasPeerLeft || m_socket->IsConnected());
  }
  OpenedPacket OpenNextPacket();
  void HandlePacket(const OpenedPacket& packet);
  std::span<uint8_t> HeldBytes() { return {m_recvBuff.data() + m_recvHead, m_recvTail - m_recvHead}; }

  IGameClientEventHandle& m_eventHandle;
  std::unique_ptr<IClientSocket> m_socket;
  NetClientConfig m_config;
  PacketCodec m_codec;

  std::string m_serverHost;
  int m_serverPort = 0;
  GameClientConnState m_state = GameClientConnState::StatusInit;
  GameClientDisconnReason m_lastDisconnReason = GameClientDisconnReason::ReasonUnknown;
  uint64_t m_connection = 0;   // changes at every close, so that code after a handler can tell a new attempt
  bool m_hasPeerLeft = false;  // which is reported after the last packet: that may say why
  uint16_t m_encSeq = 0;

  std::vector<uint8_t> m_sendEncBuff;
  std::vector<uint8_t> m_recvBuff;
  size_t m_recvHead = 0;  // always at the start of a packet
  size_t m_recvTail = 0;
};

}  // namespace TzGame
