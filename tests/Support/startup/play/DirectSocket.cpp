/*
 * Carries bytes between client and server in memory, with no system socket. The server writes
 * straight into a shared inbox that Recv empties, while Send only queues, and LateUpdate hands the
 * queue over once a frame. Connection events are raised from Update, so Connect returns before the
 * client hears of its success.
 */
#include "Support/startup/play/DirectSocket.h"

#include "Support/ClientClock.h"
#include "standin/GameServer.h"

namespace TzGame {

struct DirectSocket::Inbox {
  std::deque<uint8_t> bytes;
  bool hasEnded = false;
};

// The server owns it, and hangs up by dropping it too.
class DirectSocket::ServerEnd : public StandIn::Connection {
 public:
  explicit ServerEnd(std::shared_ptr<Inbox> inbox) : m_inbox(std::move(inbox)) {}
  ~ServerEnd() override { m_inbox->hasEnded = true; }

  void Write(std::span<const uint8_t> bytes) override {
    // After either side has hung up nothing is added, so the inbox can only drain.
    if (!m_inbox->hasEnded) m_inbox->bytes.insert(m_inbox->bytes.end(), bytes.begin(), bytes.end());
  }
  void Close() override { m_inbox->hasEnded = true; }

 private:
  std::shared_ptr<Inbox> m_inbox;
};

bool DirectSocket::Connect(const std::string&, int, int, int) {
  Close();
  m_inbox = std::make_shared<Inbox>();
  const auto serverEnd = std::make_shared<ServerEnd>(m_inbox);
  m_serverEnd = serverEnd;
  m_server().Accept(serverEnd);
  m_state = State::Connecting;
  return true;
}

void DirectSocket::Close() {
  // Hands over what was sent just before the close, which needs the inbox that is dropped below.
  LateUpdate();
  m_state = State::Closed;
  m_inbox = nullptr;
  const std::shared_ptr<StandIn::Connection> serverEnd = std::exchange(m_serverEnd, {}).lock();
  // The handler is taken out before it runs, so it can't run twice.
  if (serverEnd && serverEnd->onClosed) std::exchange(serverEnd->onClosed, nullptr)();
}

bool DirectSocket::Send(std::span<const uint8_t> bytes) {
  if (IsConnected()) m_unsent.insert(m_unsent.end(), bytes.begin(), bytes.end());
  return IsConnected();
}

size_t DirectSocket::Recv(std::span<uint8_t> buffer) {
  if (!IsConnected()) return 0;
  std::deque<uint8_t>& bytes = m_inbox->bytes;
  // With 10 bytes waiting and room for 4, 4 are copied and 6 stay for the next call.
  const auto end = bytes.begin() + std::min(std::ssize(buffer), std::ssize(bytes));
  const auto count = std::copy(bytes.begin(), end, buffer.begin()) - buffer.begin();
  bytes.erase(bytes.begin(), end);
  return static_cast<size_t>(count);
}

void DirectSocket::Update() {
  if (m_state == State::Connecting) {
    m_state = State::Connected;
    m_onEvent(ClientSocketEventType::EventConnected);
  } else if (IsConnected() && m_inbox->hasEnded && m_inbox->bytes.empty()) {
    // A hang-up counts only once the inbox is empty, so the client still reads the server's last
    // words.
    Close();
    m_onEvent(ClientSocketEventType::EventDisconnected);
  }
}

void DirectSocket::LateUpdate() {
  const std::vector<uint8_t> bytes = std::exchange(m_unsent, {});
  const std::shared_ptr<StandIn::Connection> serverEnd = m_serverEnd.lock();
  if (bytes.empty() || !serverEnd || m_inbox->hasEnded) return;
  const ClientClock::Pause pause;
  serverEnd->onBytes(bytes);
}

}  // namespace TzGame
