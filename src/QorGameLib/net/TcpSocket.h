// A client TCP socket that is polled once a frame: it connects with a time-out and retries, and moves bytes between
// two rings and the network.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "QorProtoBase/NamedEnum.h"
#include "QorProtoBase/RingBuffer.h"

namespace Engine {
struct IpAddress;
struct SocketError;
class HostLookup;
class TcpStream;
}  // namespace Engine

namespace TzGame {

NAMED_ENUM(SocketEventType, int, EventConnected, EventConnectFail, EventDisconnected);

using SockEventDelegate = std::function<void(SocketEventType type)>;

// Events are raised from Update, and from ConnectSocket when an attempt can't even begin. A handler may connect again.
class TcpSocket {
 public:
  TcpSocket(size_t appSendBuffLen, size_t appRecvBuffLen);
  ~TcpSocket();

  void RegEventHandle(SockEventDelegate handler);

  // Only attempts that time out are repeated; a time-out of 0 never ends one. It doesn't count while the name is looked
  // up, which ends by itself.
  bool ConnectSocket(const std::string& server, int port, int timeoutSeconds, int retryNum);
  bool Connected() const;
  // Forgets the connection and all queued bytes, without an event.
  void Close();
  // Ends the connection; the next Update reports it as lost.
  void Shutdown();

  // Queues all bytes, or none when the ring lacks room.
  bool Send(std::span<const uint8_t> bytes);
  // Takes as many received bytes as fit and returns their number.
  size_t Recv(std::span<uint8_t> buffer);

  void Update();
  // Sends what was queued during the frame.
  void LateUpdate();

  int LastSockError() const { return m_errorCode; }
  const std::string& LastErrDesc() const { return m_errorString; }

 private:
  enum class State { Init, Connecting, Connected, ShutDown, SocketError };

  bool BeginAttempt();
  void ConnectTo(std::vector<Engine::IpAddress> addresses);
  // False when a new attempt has replaced the old one.
  bool CheckConnectTimeout();
  void OnConnectDone(const Engine::SocketError& error);

  bool CanTransfer() const { return Connected() && m_state != State::SocketError; }
  void ProcessSend();
  void ProcessRecv();
  void OnSent(const Engine::SocketError& error, size_t sent, size_t required);
  void OnReceived(const Engine::SocketError& error, std::span<const uint8_t> bytes);

  void SetErrorState(int code, const std::string& text);
  void NotifyEvent(SocketEventType type);

  std::vector<SockEventDelegate> m_eventHandlers;
  std::unique_ptr<Engine::HostLookup> m_lookup;
  std::unique_ptr<Engine::TcpStream> m_stream;
  State m_state = State::Init;
  std::optional<SocketEventType> m_postedEvent;
  bool m_wasConnected = false;
  int m_errorCode = 0;
  std::string m_errorString;

  std::string m_host;
  int m_port = 0;
  int m_timeoutSeconds = 0;
  int m_attemptLimit = 0;
  int m_attempts = 0;
  double m_attemptStart = 0;

  RingBuffer m_sendRing;
  RingBuffer m_recvRing;
  std::vector<uint8_t> m_sending;
  std::vector<uint8_t> m_received;  // not yet in the ring
  bool m_isSending = false;
  bool m_isReceiving = false;
};

}  // namespace TzGame
