/*
 * Runs one connection as a small state machine. An attempt resolves the host, at once or by a
 * lookup, and then opens a stream. The stream's callbacks neither call handlers nor drop the
 * stream; they leave a posted event, an error state or received bytes for Update. Update checks
 * the time-out first, then raises the posted event, moves bytes, and last reports a lost
 * connection. Bytes leave through the send ring and m_sending, and arrive through m_received and
 * the receive ring.
 */
#include "QorGameLib/net/TcpSocket.h"

#include <limits>
#include <utility>

#include "Engine/Frame/Clock.h"
#include "Engine/Net/TcpStream.h"
#include "GameBase/EngineNames.h"
#include "GameBase/util/NetUtil.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

// m_sending takes its size from m_sendRing, so the ring must stay declared before it in the class.
TcpSocket::TcpSocket(size_t appSendBuffLen, size_t appRecvBuffLen)
    : m_sendRing(appSendBuffLen), m_recvRing(appRecvBuffLen), m_sending(m_sendRing.GetCapacity()) {}

// Defined here because the header only declares HostLookup and TcpStream, and unique_ptr needs the
// whole types to delete them.
TcpSocket::~TcpSocket() = default;

void TcpSocket::RegEventHandle(SockEventDelegate handler) { m_eventHandlers.push_back(std::move(handler)); }

bool TcpSocket::Connected() const { return m_stream && m_stream->IsConnected(); }

void TcpSocket::Close() {
  m_lookup.reset();
  m_stream.reset();
  m_sendRing.Clear();
  m_recvRing.Clear();
  m_received.clear();
  m_state = State::Init;
  m_isSending = m_isReceiving = m_wasConnected = false;
  m_postedEvent.reset();
  m_errorCode = SocketError::Success;
}

// Unlike Close, this keeps m_wasConnected, from which Update tells that a loss is still to be
// reported, and the receive ring, which Recv can still empty.
void TcpSocket::Shutdown() {
  m_state = State::ShutDown;
  m_lookup.reset();
  m_stream.reset();
}

// True means only that an attempt has begun. False comes without an event when one is already
// running, but after EventConnectFail when the attempt could not begin.
bool TcpSocket::ConnectSocket(const std::string& server, int port, int timeoutSeconds, int retryNum) {
  if (retryNum < 1) {
    BLogger::Info("socket connect retry num is zero, set default 1");
    retryNum = 1;
  }
  if (m_state == State::Connecting) {
    BLogger::Info("socket is connectting now...");
    return false;
  }
  m_attemptLimit = retryNum;
  m_timeoutSeconds = timeoutSeconds;
  m_host = server;
  m_port = port;
  m_attempts = 0;
  if (!BeginAttempt()) return false;
  BLogger::Info("BeginConnect: {0}:{1}, connect time: {2:F3}", m_host, m_port, m_attemptStart);
  return true;
}

bool TcpSocket::BeginAttempt() {
  // Also drops bytes queued during an attempt that timed out, so a retry starts with empty rings.
  Close();
  ++m_attempts;
  std::optional<Network::Lookup> known = Network::ResolveAtOnce(m_host);
  // A bad port takes the same path as a failed lookup. Without this check the cast in ConnectTo
  // would turn 70000 into 4464.
  if (m_port < 0 || m_port > std::numeric_limits<uint16_t>::max()) {
    known = {{}, {SocketError::Other, Format("invalid port {0}", m_port)}};
  }
  if (known && known->error) {
    BLogger::Error("ConnectSocket failed: {0}", known->error.text);
    SetErrorState(known->error.code, known->error.text);
    NotifyEvent(SocketEventType::EventConnectFail);
    return false;
  }
  m_attemptStart = Clock::Real();
  m_state = State::Connecting;
  if (known) {
    ConnectTo(std::move(known->addresses));
  } else {
    m_lookup = std::make_unique<HostLookup>(m_host, [this](Network::Lookup lookup) {
      m_lookup.reset();
      lookup.error ? OnConnectDone(lookup.error) : ConnectTo(std::move(lookup.addresses));
    });
  }
  return true;
}

void TcpSocket::ConnectTo(std::vector<IpAddress> addresses) {
  // Starts the clock again, so that the time spent on the lookup isn't charged to the connection.
  m_attemptStart = Clock::Real();
  m_stream = std::make_unique<TcpStream>();
  m_stream->Connect(NetUtil::ChooseAddresses(m_host, std::move(addresses)), static_cast<uint16_t>(m_port),
                    [this](const SocketError& error) { OnConnectDone(error); });
}

void TcpSocket::OnConnectDone(const SocketError& error) {
  if (error) {
    SetErrorState(error.code, error.text);
    m_postedEvent = SocketEventType::EventConnectFail;
    return;
  }
  m_state = State::Connected;
  m_wasConnected = true;
  m_postedEvent = SocketEventType::EventConnected;
}

bool TcpSocket::CheckConnectTimeout() {
  if (m_timeoutSeconds <= 0 || m_state != State::Connecting || m_lookup) return true;
  const double elapsed = Clock::Real() - m_attemptStart;
  if (elapsed <= m_timeoutSeconds) return true;

  // The limit counts the first attempt too: with 3, attempts 1 and 2 are followed by another, and
  // the time-out of attempt 3 is final.
  const bool mayRetry = m_attempts < m_attemptLimit;
  BLogger::Warning("connect timeout: {0:F3} need retry:{1}, last connect time: {2:F3}", elapsed, mayRetry,
                   m_attemptStart);
  if (mayRetry) {
    if (BeginAttempt()) BLogger::Info("RetryConnect: {0}:{1} retrynum:{2}", m_host, m_port, m_attempts);
    return false;
  }
  BLogger::Info("connect timeout: {0}", Connected());
  // Must come before the event is posted, since Close clears m_postedEvent. Returning true lets
  // the same Update raise it.
  Close();
  m_postedEvent = SocketEventType::EventConnectFail;
  return true;
}

void TcpSocket::Update() {
  if (!CheckConnectTimeout()) return;

  // Taken first: the handler may begin a connection that posts an event of its own.
  if (const std::optional<SocketEventType> event = std::exchange(m_postedEvent, std::nullopt)) {
    BLogger::Info("notify socket event: {0}, connect:{1}:{2}", *event, m_host, m_port);
    NotifyEvent(*event);
  }

  if (CanTransfer()) {
    ProcessSend();
    ProcessRecv();
  } else if (m_state == State::SocketError) {
    BLogger::Info("socket error: {0}", m_errorString);
    Shutdown();
    // The code can thus be read in the EventConnectFail handler but not after this Update; the
    // error text stays.
    m_errorCode = SocketError::Success;
  }

  if (m_wasConnected && !Connected()) {
    // Cleared before the handlers run, so that each loss is reported once.
    m_wasConnected = false;
    if (m_state == State::Connected) m_state = State::ShutDown;
    NotifyEvent(SocketEventType::EventDisconnected);
  }
}

void TcpSocket::LateUpdate() {
  if (CanTransfer()) ProcessSend();
}

bool TcpSocket::Send(std::span<const uint8_t> bytes) {
  if (m_sendRing.PushData(bytes)) return true;
  BLogger::Warning("socket send buffer overflow, currsize[{0}], SendSize[{1}]", m_sendRing.GetDataLen(), bytes.size());
  return false;
}

size_t TcpSocket::Recv(std::span<uint8_t> buffer) { return m_recvRing.FetchData(buffer); }

void TcpSocket::ProcessSend() {
  // One send at a time: m_sending isn't refilled until OnSent has ended the one under way.
  if (m_isSending || m_sendRing.GetDataLen() == 0) return;
  const size_t count = m_sendRing.FetchData(m_sending);
  m_isSending = true;
  m_stream->Send({m_sending.data(), count},
                 [this, count](const SocketError& error, size_t sent) { OnSent(error, sent, count); });
}

// After an error nothing more is sent. What the peer had to say before it left is still received, then its end.
void TcpSocket::OnSent(const SocketError& error, size_t sent, size_t required) {
  // m_isSending stays true, which keeps ProcessSend from starting again, while the unchanged state
  // lets ProcessRecv go on.
  if (error) return BLogger::Info("socket send failed: {0}", error.text);
  if (sent != required) {
    SetErrorState(SocketError::Success,
                  Format("socket send error, send size[{0}] not equal required[{1}]", sent, required));
  }
  m_isSending = false;
}

void TcpSocket::ProcessRecv() {
  if (m_isReceiving) return;
  // When the ring lacks room, m_received is kept and tried again at the next Update. Nothing more
  // is asked of the stream until then, so no bytes are lost.
  if (!m_recvRing.PushData(m_received)) {
    BLogger::Warning("app recv buff is overflow");
    return;
  }
  m_received.clear();
  m_isReceiving = true;
  m_stream->Receive(m_recvRing.GetCapacity(),
                    [this](const SocketError& error, std::span<const uint8_t> bytes) { OnReceived(error, bytes); });
}

void TcpSocket::OnReceived(const SocketError& error, std::span<const uint8_t> bytes) {
  if (error) {
    SetErrorState(error.code, error.text);
    return;
  }
  m_received.assign(bytes.begin(), bytes.end());
  m_isReceiving = false;
  // An empty result without an error is the end of the peer's stream.
  if (bytes.empty()) SetErrorState(SocketError::Shutdown, "close by peer");
}

void TcpSocket::SetErrorState(int code, const std::string& text) {
  m_state = State::SocketError;
  m_errorCode = code;
  m_errorString = Format("errcode:{0}, err: {1}", SocketError::NameOf(code), text);
}

void TcpSocket::NotifyEvent(SocketEventType type) {
  // The size is read anew each turn, so a handler registered during the event is called for it
  // too.
  for (size_t index = 0; index < m_eventHandlers.size(); ++index) m_eventHandlers[index](type);
}

}  // namespace TzGame
