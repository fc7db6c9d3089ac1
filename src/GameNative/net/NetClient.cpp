/*
 * Drives one server connection as a small state machine. Socket events move m_state, while Update,
 * called every frame, pumps the socket, cuts whole packets out of m_recvBuff and passes their
 * packages to the event handler. Sending goes the other way at once: SendMsg seals the package
 * into m_sendEncBuff and gives it to the socket. Since a handler may close or reconnect in the
 * middle of a callback, state is settled before the handler is called, or checked again afterwards
 * against m_connection.
 */
#include "GameNative/net/NetClient.h"

#include <algorithm>
#include <cstring>
#include <utility>

#include "Engine/Net/Network.h"
#include "GameBase/services/DPlatform.h"
#include "GameNative/net/NetClientUtil.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/PbReadBuf.h"

namespace TzGame {
namespace {

using State = GameClientConnState;
using Reason = GameClientDisconnReason;

// Asks the native callback for an IPv6 form only on an iOS device, with a callback set and IPv6
// supported; otherwise the host comes back unchanged.
std::string HostForThisPlatform(std::string host, int port) {
  INetClientNativeCallback* native = NetClientUtil::GetNativeCallBack();
  const bool needsIpV6 = !DPlatform::IsEditorPlatform() && DPlatform::IsIosPlatform();
  return native && needsIpV6 && Engine::Network::SupportsIpV6() ? native->GetIpV6Host(host, port) : std::move(host);
}

}  // namespace

// The buffers are sized from m_config, because `config` has been moved from by then; this relies
// on m_config being declared before them. The send buffer is capped at what the 16-bit length
// field can express: a configured 100000 becomes 65535.
NetClient::NetClient(IGameClientEventHandle& eventHandle, std::unique_ptr<IClientSocket> socket, NetClientConfig config)
    : m_eventHandle(eventHandle),
      m_socket(std::move(socket)),
      m_config(std::move(config)),
      m_sendEncBuff(std::min<size_t>(m_config.m_sendBuffSize, PacketCodec::kMaxPacketLength)),
      m_recvBuff(m_config.m_recvBuffSize) {
  m_codec.SetEncryptKey(m_config.encKey);
  m_socket->RegEventHandle([this](ClientSocketEventType type) { OnSocketEvent(type); });
}

bool NetClient::Connect(std::string serverHost, int serverPort) {
  CloseClient();
  // Taken after CloseClient, which changes the number; an earlier value would make
  // GiveUpConnecting below take this attempt for an outdated one.
  const uint64_t connection = m_connection;
  serverHost = HostForThisPlatform(std::move(serverHost), serverPort);
  BLogger::Info("start connect server[{0}:{1}]...", serverHost, serverPort);
  SetState(State::StatusConnect);
  if (!m_socket->Connect(serverHost, serverPort, m_config.connTimeout, m_config.connRetryMaxNum)) {
    BLogger::Error("socket connect {0}:{1} failed", serverHost, serverPort);
    // Does nothing if an event during the call has already ended this attempt.
    GiveUpConnecting(connection);
    return false;
  }
  m_serverHost = std::move(serverHost);
  m_serverPort = serverPort;
  return true;
}

void NetClient::CloseClient() {
  CloseConnect();
  SetState(State::StatusInit);
}

// Resets what belongs to a single connection, but not m_state: CloseClient and GiveUpConnecting
// each set their own afterwards.
void NetClient::CloseConnect() {
  ++m_connection;
  m_recvHead = m_recvTail = 0;
  m_lastDisconnReason = Reason::ReasonUnknown;
  m_encSeq = 0;
  m_hasPeerLeft = false;
  m_socket->Close();
}

// Ends the attempt only if it is still the current one. If a handler has connected again,
// m_connection has gone from, say, 3 to 4, so the call made with 3 returns and leaves the new
// attempt alone.
void NetClient::GiveUpConnecting(uint64_t connection) {
  if (connection != m_connection || m_state != State::StatusConnect) return;
  CloseConnect();
  SetState(State::StatusConnectFail);
}

void NetClient::SetState(State state) {
  if (state == m_state) return;
  m_state = state;
  BLogger::Info("client status: {0}", state);
}

void NetClient::OnSocketEvent(ClientSocketEventType type) {
  BLogger::Info("OnSocketEvent, type[{0}]", type);
  if (type == ClientSocketEventType::EventConnectFail) {
    OnConnectFailed(Reason::ReasonSocketErr);
  } else if (type == ClientSocketEventType::EventDisconnected && m_state == State::StatusConnected) {
    // Only noted here, because packets that arrived before the close may still be waiting; Update
    // delivers them first and then reports the loss.
    m_hasPeerLeft = true;
  } else if (type == ClientSocketEventType::EventDisconnected) {
    OnDisconnect(Reason::ReasonSvrClose);
  } else if (m_state == State::StatusConnect) {
    SetState(State::StatusConnected);
    m_eventHandle.OnConnected();
  } else {
    BLogger::Warning("invalid connect status: {0}", m_state);
  }
}

void NetClient::OnConnectFailed(Reason reason) {
  // Read before the handler runs, since that may close the socket or start another attempt.
  const std::string description = m_socket->LastErrDesc();
  BLogger::Warning("OnConnectFailed, sockerr[{0}] Desc[{1}] DisconectReason[{2}] ServerAddr[{3}:{4}]",
                   m_socket->LastSockError(), description, m_lastDisconnReason, m_serverHost, m_serverPort);
  const uint64_t connection = m_connection;
  m_eventHandle.OnConnectFail(static_cast<int>(reason), description);
  GiveUpConnecting(connection);
  // Set after GiveUpConnecting, whose CloseConnect puts the reason back to ReasonUnknown.
  m_lastDisconnReason = reason;
}

// A loss during StatusConnect counts as a failed attempt and is reported through OnConnectFail,
// not OnClosed.
void NetClient::OnDisconnect(Reason reason) {
  BLogger::Warning("Connect server disconnect");
  m_hasPeerLeft = false;
  m_lastDisconnReason = reason;
  if (m_state == State::StatusConnect) {
    OnConnectFailed(reason);
    return;
  }
  // Set before the handler runs, so that a state set by a reconnect inside OnClosed is not
  // overwritten.
  m_state = State::StatusClosed;
  m_eventHandle.OnClosed(static_cast<int>(reason), "closed by server");
}

bool NetClient::SendMsg(std::span<const uint8_t> package, PacketCipher cipher) {
  const size_t length = PacketCodec::PacketLength(package.size(), cipher);
  if (length > m_sendEncBuff.size()) {
    BLogger::Error("a package of {0} bytes does not fit one packet", package.size());
    return false;
  }
  const std::span<uint8_t> packet(m_sendEncBuff.data(), length);
  // Each sealed packet uses up a number, whether or not Send accepts it. The count starts at 0 for
  // every connection and wraps from 65535 to 0.
  m_codec.Seal(package, cipher, m_encSeq++, packet);
  return m_socket->Send(packet);
}

void NetClient::Update() {
  m_socket->Update();
  // IsReceiving is asked again before each packet, because the previous handler may have closed
  // the connection. The step limit keeps a flood of packets from holding up the frame.
  for (int step = 0; step < kPacketsPerFrame && IsReceiving(); ++step) {
    const OpenedPacket packet = OpenNextPacket();
    if (packet.status == OpenedPacket::Status::Incomplete) {
      // OpenNextPacket has already tried to read more, so a partial packet left by a departed peer
      // is given up here.
      if (m_hasPeerLeft) OnDisconnect(Reason::ReasonSvrClose);
      return;
    }
    HandlePacket(packet);
  }
}

// The held bytes move to the front only when more are needed, not after every packet.
OpenedPacket NetClient::OpenNextPacket() {
  // An Incomplete result leaves the bytes untouched, so opening them again after reading more does
  // not decipher them twice.
  OpenedPacket packet = m_codec.Open(HeldBytes(), m_recvBuff.size());
  if (packet.status != OpenedPacket::Status::Incomplete) return packet;
  const std::span<const uint8_t> held = HeldBytes();
  // The ranges may overlap, hence memmove. With 40 bytes held at 960 in a buffer of 1000, they
  // move to 0 and leave 960 bytes for Recv.
  std::memmove(m_recvBuff.data(), held.data(), held.size());
  m_recvHead = 0;
  m_recvTail = held.size() + m_socket->Recv(std::span(m_recvBuff).subspan(held.size()));
  return m_codec.Open(HeldBytes(), m_recvBuff.size());
}

void NetClient::HandlePacket(const OpenedPacket& packet) {
  if (packet.status == OpenedPacket::Status::Invalid) {
    m_socket->Shutdown();
    OnDisconnect(Reason::ReasonInvalidPkg);
    // Comes last because it throws: the connection must already be closed and reported by then.
    BLogger::Fatal("{0}", packet.fault);
    return;
  }
  PbReadBuf data(HeldBytes().first(packet.length));
  // Reading starts at the package, behind the transport head.
  data.setUsedSize(PacketCodec::kHeadLength);
  // Consumed before the handler runs, which may throw, close or connect again.
  m_recvHead += packet.length;
  // An Unusable packet has been stepped over like the others, but is not delivered.
  if (packet.status == OpenedPacket::Status::Ready) m_eventHandle.OnRecvData(data);
}

}  // namespace TzGame
