#include "standin/Sockets.h"

#include <array>
#include <asio/io_context.hpp>
#include <asio/ip/tcp.hpp>
#include <asio/write.hpp>
#include <list>
#include <utility>
#include <vector>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace StandIn {
namespace {

using asio::ip::tcp;

// Lives for as long as an operation of its own is under way.
class TcpConnection : public Connection, public std::enable_shared_from_this<TcpConnection> {
 public:
  explicit TcpConnection(tcp::socket socket) : m_socket(std::move(socket)) {
    asio::error_code ignored;
    m_socket.set_option(tcp::no_delay(true), ignored);
  }

  void Write(std::span<const uint8_t> bytes) override {
    if (m_closing) return;
    m_waiting.insert(m_waiting.end(), bytes.begin(), bytes.end());
    Flush();
  }

  void Close() override {
    m_closing = true;
    Flush();
  }

  void Read() {
    m_socket.async_read_some(asio::buffer(m_received),
                             [self = shared_from_this()](asio::error_code error, size_t count) {
                               if (error) return self->Finish();
                               if (self->onBytes && !self->m_closing) self->onBytes({self->m_received.data(), count});
                               self->Read();
                             });
  }

 private:
  void Flush() {
    if (!m_sending.empty()) return;
    if (m_waiting.empty()) {
      // The client closes in its turn. Closed before, with bytes unread, the socket would drop what is on its way.
      asio::error_code ignored;
      if (m_closing) m_socket.shutdown(tcp::socket::shutdown_send, ignored);
      return;
    }
    m_sending.swap(m_waiting);
    asio::async_write(m_socket, asio::buffer(m_sending), [self = shared_from_this()](asio::error_code error, size_t) {
      self->m_sending.clear();
      if (!error) self->Flush();
    });
  }

  void Finish() {
    m_closing = true;
    asio::error_code ignored;
    m_socket.close(ignored);
    if (const auto closed = std::exchange(onClosed, nullptr)) closed();
    onBytes = nullptr;
  }

  tcp::socket m_socket;
  std::array<uint8_t, 65536> m_received{};
  std::vector<uint8_t> m_sending;
  std::vector<uint8_t> m_waiting;
  bool m_closing = false;
};

struct Listener {
  void Accept() {
    acceptor.async_accept([this](asio::error_code error, tcp::socket socket) {
      if (error == asio::error::operation_aborted) return;
      Accept();
      if (error) return;
      const auto connection = std::make_shared<TcpConnection>(std::move(socket));
      accepted(connection);
      connection->Read();
    });
  }

  tcp::acceptor acceptor;
  Sockets::Accepted accepted;
};

}  // namespace

struct Sockets::State {
  asio::io_context context;
  std::list<Listener> listeners;
};

Sockets::Sockets() : m_state(std::make_unique<State>()) {}

Sockets::~Sockets() = default;

uint16_t Sockets::Listen(uint16_t port, Accepted accepted) {
  try {
    tcp::acceptor acceptor(m_state->context, tcp::endpoint(asio::ip::address_v4::loopback(), port));
    m_state->listeners.push_back({std::move(acceptor), std::move(accepted)});
  } catch (const asio::system_error& error) {
    throw GameError(Format("can't listen on port {0}: {1}", port, error.code().message()));
  }
  Listener& listener = m_state->listeners.back();
  listener.Accept();
  return listener.acceptor.local_endpoint().port();
}

void Sockets::Poll(int waitMs) {
  if (waitMs > 0) m_state->context.run_one_for(std::chrono::milliseconds(waitMs));
  m_state->context.poll();
}

}  // namespace StandIn
