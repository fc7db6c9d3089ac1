/*
 * Starts each socket operation on the socket thread and brings its outcome back to the main
 * thread. A public method stores its callback and buffer in the shared State and posts the
 * operation; the handler goes through Complete, which queues the callback for the main thread.
 * Each step holds the State by a shared pointer, so it outlives the stream until the last
 * operation has ended.
 */
#include "Engine/Net/TcpStream.h"

#include <asio/connect.hpp>
#include <asio/ip/tcp.hpp>
#include <asio/post.hpp>
#include <asio/write.hpp>
#include <utility>

#include "Engine/Frame/MainQueue.h"
#include "Engine/Net/AsioBridge.h"

namespace Engine {

using asio::ip::tcp;

// Must be owned by a shared_ptr, as the constructor arranges, because both helpers call
// shared_from_this().
struct TcpStream::State : std::enable_shared_from_this<State> {
  // Touched by the socket thread only; each buffer is the main thread's again once its operation has completed.
  tcp::socket socket{AsioBridge::ServedContext()};
  Bytes sendBuffer;
  Bytes receiveBuffer;

  // Touched by the main thread only.
  bool abandoned = false;
  bool connected = false;
  Connected onConnected;
  Sent onSent;
  Received onReceived;

  template <typename Operation>
  void OnSocketThread(Operation operation) {
    asio::post(socket.get_executor(),
               [self = shared_from_this(), operation = std::move(operation)] { operation(self); });
  }

  // The abandoned flag is read when the main thread runs the completion, not when it is queued.
  // Completions that were already waiting when the stream was destroyed are thus dropped too.
  template <typename Completion>
  void Complete(const asio::error_code& error, Completion completion) {
    MainQueue::Post([self = shared_from_this(), outcome = AsioBridge::FromAsio(error), completion] {
      if (!self->abandoned) completion(*self, outcome);
    });
  }
};

TcpStream::TcpStream() : m_state(std::make_shared<State>()) {}

TcpStream::~TcpStream() {
  m_state->abandoned = true;
  // Frees what the callbacks have captured now, instead of when the last operation lets go of the
  // State.
  m_state->onConnected = nullptr;
  m_state->onSent = nullptr;
  m_state->onReceived = nullptr;
  // The socket belongs to the socket thread, so it is closed there. Closing aborts outstanding
  // operations, whose completions then meet the abandoned flag. Errors don't matter here: the
  // socket may never have been connected.
  m_state->OnSocketThread([](const std::shared_ptr<State>& state) {
    asio::error_code ignored;
    state->socket.shutdown(tcp::socket::shutdown_both, ignored);
    state->socket.close(ignored);
  });
}

// With no addresses Asio reports not_found, which reaches the callback as HostNotFound.
void TcpStream::Connect(const std::vector<IpAddress>& addresses, std::uint16_t port, Connected done) {
  std::vector<tcp::endpoint> endpoints;
  for (const IpAddress& address : addresses) endpoints.emplace_back(AsioBridge::ToAsio(address), port);
  m_state->onConnected = std::move(done);
  m_state->OnSocketThread([endpoints](const std::shared_ptr<State>& state) {
    asio::async_connect(state->socket, endpoints, [state](const asio::error_code& error, const tcp::endpoint&) {
      // The game sends small packets that are all waited for.
      asio::error_code ignored;
      state->socket.set_option(tcp::no_delay(true), ignored);
      state->Complete(error, [](State& self, const SocketError& outcome) {
        self.connected = !outcome;
        // The callback is taken out before it is called, so it may start another operation or
        // destroy the stream; the queued completion still holds the State.
        std::exchange(self.onConnected, nullptr)(outcome);
      });
    });
  });
}

bool TcpStream::IsConnected() const { return m_state->connected; }

void TcpStream::Send(ByteView bytes, Sent done) {
  // Written on the main thread without a lock. This relies on the previous send having completed,
  // since the socket thread reads the same buffer until then.
  m_state->sendBuffer.assign(bytes.begin(), bytes.end());
  m_state->onSent = std::move(done);
  m_state->OnSocketThread([](const std::shared_ptr<State>& state) {
    const auto written = [state](const asio::error_code& error, std::size_t count) {
      state->Complete(error, [count](State& self, const SocketError& outcome) {
        std::exchange(self.onSent, nullptr)(outcome, count);
      });
    };
    asio::async_write(state->socket, asio::buffer(state->sendBuffer), written);
  });
}

void TcpStream::Receive(std::size_t maxBytes, Received done) {
  // maxBytes is an upper limit, and the read completes with whatever has arrived. It must not be
  // 0: an empty read ends at once without bytes, which looks like a closed peer.
  m_state->receiveBuffer.resize(maxBytes);
  m_state->onReceived = std::move(done);
  m_state->OnSocketThread([](const std::shared_ptr<State>& state) {
    const auto read = [state](asio::error_code error, std::size_t count) {
      // An orderly close thus arrives as zero bytes without an error, and IsConnected stays true
      // after it.
      if (error == asio::error::eof) error.clear();
      // Copied out here, because the completion may start the next receive before it has used the bytes.
      const auto first = state->receiveBuffer.begin();
      const auto bytes = std::make_shared<Bytes>(first, first + static_cast<std::ptrdiff_t>(count));
      state->Complete(error, [bytes](State& self, const SocketError& outcome) {
        if (outcome) self.connected = false;
        std::exchange(self.onReceived, nullptr)(outcome, *bytes);
      });
    };
    state->socket.async_read_some(asio::buffer(state->receiveBuffer), read);
  });
}

}  // namespace Engine
