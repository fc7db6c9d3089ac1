/*
 * Joins a socket, two faulty lines and a room. A step drains the socket into the inbound line,
 * gives the room what is due there, lets it make frames, and then sends what is due on the
 * outbound line. The room's answers come back through Send, which only queues them, so they suffer
 * the same faults. Receiving and packing share one buffer, which works because each datagram is
 * copied out of it at once.
 */
#include "relay/RelayServer.h"

#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace Relay {

using BattleCore::CSRelayPkg;

namespace {

constexpr uint8_t kLoopbackNetwork = 127;

}  // namespace

// The complement of the seed gives the outbound line dice of its own, while one number still
// settles both.
RelayServer::RelayServer(const ServerOptions& options)
    : m_room(options.room, [this](const Engine::IpEndPoint& peer, const CSRelayPkg& package) { Send(peer, package); }),
      m_faults(options.faults),
      m_inbound(options.seed),
      m_outbound(~options.seed) {
  if (const Engine::SocketError error = m_port.Open(Engine::AddressFamily::InterNetwork, options.port)) {
    throw GameError(Format("can't listen on port {0}: {1}", options.port, error.text));
  }
}

void RelayServer::Step(double now) {
  // Send has no time among its parameters, so the moment of the step is kept for it.
  m_now = now;
  ReadSocket();
  while (const std::optional<Datagram> datagram = m_inbound.TakeArrived(now)) Deliver(*datagram);
  m_room.Update(now);
  while (const std::optional<Datagram> datagram = m_outbound.TakeArrived(now)) {
    m_port.SendTo(datagram->peer, datagram->bytes);
  }
}

void RelayServer::ReadSocket() {
  while (true) {
    Engine::IpEndPoint sender;
    const auto [count, error] = m_port.Receive(m_buffer, sender);
    if (error) return;
    if (sender.address.bytes[0] != kLoopbackNetwork) continue;
    // Without delay the arrival is at m_now itself, so Step delivers the datagram in the same
    // round.
    m_inbound.Put({sender, {m_buffer.data(), m_buffer.data() + count}}, m_faults, m_now);
  }
}

void RelayServer::Deliver(const Datagram& datagram) {
  PbReadBuf in(datagram.bytes);
  CSRelayPkg package;
  if (package.unpack(in) != PbError::PB_NO_ERROR || package.Head.Magic != CSRelayPkg::kMagic) return;
  m_room.Receive(datagram.peer, package, m_now);
}

void RelayServer::Send(const Engine::IpEndPoint& peer, const CSRelayPkg& sound) {
  // A copy, because the hook may change the package while the room goes on using its own for
  // further sends.
  CSRelayPkg package = sound;
  if (beforeSending) beforeSending(package);
  PbWriteBuf out(m_buffer);
  if (const PbResult error = package.pack(out)) {
    throw GameError(Format("can't pack message {0}: {1}", package.Head.Cmd, PbError::getErrorString(error)));
  }
  m_outbound.Put({peer, {m_buffer.data(), m_buffer.data() + out.getUsedSize()}}, m_faults, m_now);
}

}  // namespace Relay
