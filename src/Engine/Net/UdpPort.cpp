/*
 * Sends and receives datagrams directly on the calling thread, through one non-blocking socket. It
 * starts no asynchronous operations, so the idle context is enough. Open has to succeed before
 * datagrams can pass; after that each call returns a byte count together with its translated
 * error.
 */
#include "Engine/Net/UdpPort.h"

#include <asio/ip/udp.hpp>

#include "Engine/Net/AsioBridge.h"

namespace Engine {

using asio::ip::udp;

struct UdpPort::State {
  udp::socket socket{AsioBridge::IdleContext()};
};

UdpPort::UdpPort() : m_state(std::make_unique<State>()) {}

UdpPort::~UdpPort() = default;

// Prepares a separate socket and skips the remaining steps after the first error. The member is
// replaced only when all have succeeded, which closes the previous socket; a failed Open leaves
// that one in use.
SocketError UdpPort::Open(AddressFamily family, std::uint16_t port) {
  const udp protocol = family == AddressFamily::InterNetworkV6 ? udp::v6() : udp::v4();
  udp::socket socket(AsioBridge::IdleContext());
  asio::error_code error;
  socket.open(protocol, error);
  if (!error) socket.bind({protocol, port}, error);
  if (!error) socket.non_blocking(true, error);
  if (!error) m_state->socket = std::move(socket);
  return AsioBridge::FromAsio(error);
}

// Gives 0 while no socket is open, because Asio then returns an empty endpoint. After opening with
// port 0 it gives the port that the system chose.
std::uint16_t UdpPort::LocalPort() const {
  asio::error_code ignored;
  return m_state->socket.local_endpoint(ignored).port();
}

UdpPort::Transfer UdpPort::SendTo(const IpEndPoint& peer, ByteView datagram) {
  asio::error_code error;
  const udp::endpoint target(AsioBridge::ToAsio(peer.address), peer.port);
  const std::size_t count = m_state->socket.send_to(asio::buffer(datagram.data(), datagram.size()), target, 0, error);
  return {count, AsioBridge::FromAsio(error)};
}

UdpPort::Transfer UdpPort::Receive(std::span<std::uint8_t> buffer, IpEndPoint& sender) {
  asio::error_code error;
  udp::endpoint source;
  const std::size_t count = m_state->socket.receive_from(asio::buffer(buffer.data(), buffer.size()), source, 0, error);
  // On an error, WouldBlock included, the caller's sender keeps its old value.
  if (!error) sender = {AsioBridge::FromAsio(source.address()), source.port()};
  return {count, AsioBridge::FromAsio(error)};
}

}  // namespace Engine
