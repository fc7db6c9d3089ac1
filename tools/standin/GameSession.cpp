#include "standin/GameSession.h"

#include "QorProtoBase/GameError.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "standin/GameServer.h"
#include "standin/Log.h"
#include "standin/Words.h"

namespace StandIn {

using TzGame::OpenedPacket;
using TzGame::PacketCodec;

GameSession::GameSession(GameServer& server, std::shared_ptr<Connection> connection, std::string_view encryptKey)
    : m_server(server), m_connection(std::move(connection)) {
  m_codec.SetEncryptKey(encryptKey);
}

void GameSession::UseSimpleCipher(uint32_t key) {
  m_codec.SetSimpleEncKey(key);
  m_cipher = TzGame::PacketCipher::Simple;
}

void GameSession::Close() {
  m_open = false;
  m_connection->Close();
}

void GameSession::Send(net::CSPkg package, uint32_t echo) {
  package.Head.Echo = echo;
  package.Head.SvrTime = m_server.m_clock();
  TranslateTexts(package.Body.Content());
  if (m_server.beforeSending) m_server.beforeSending(package);
  m_server.Transmit(m_connection, package.Head.Cmd, Seal(Pack(package)));
}

std::span<const uint8_t> GameSession::Pack(const net::CSPkg& package) {
  static PbWriteBuf packed(PacketCodec::kMaxPacketLength);
  packed.clearUsedData();
  if (const PbResult result = package.pack(packed); result != PbError::PB_NO_ERROR) {
    throw GameError(Format("command {0} can't be packed: {1}", package.Head.Cmd, PbError::getErrorString(result)));
  }
  return packed.getUsedBytes();
}

void GameSession::SendPackageBytes(std::span<const uint8_t> package) { m_connection->Write(Seal(package)); }

Bytes GameSession::Seal(std::span<const uint8_t> package) {
  Bytes packet(PacketCodec::PacketLength(package.size(), m_cipher));
  if (packet.size() > PacketCodec::kMaxPacketLength) throw GameError("the package does not fit one packet");
  m_codec.Seal(package, m_cipher, m_seq++, packet);
  return packet;
}

void GameSession::Receive(std::span<const uint8_t> bytes) {
  m_heardTime = m_server.m_clock();
  m_received.insert(m_received.end(), bytes.begin(), bytes.end());
  std::span<uint8_t> held = m_received;
  while (m_open) {
    const OpenedPacket packet = m_codec.Open(held, PacketCodec::kMaxPacketLength + 1);
    if (packet.status == OpenedPacket::Status::Incomplete) break;
    if (packet.status != OpenedPacket::Status::Ready) {
      Log("hanging up after a bad packet: {0}", packet.fault);
      Close();
      break;
    }
    Handle(held.first(packet.length).subspan(PacketCodec::kHeadLength));
    held = held.subspan(packet.length);
  }
  m_received.erase(m_received.begin(), m_received.end() - std::ssize(held));
}

void GameSession::Handle(std::span<const uint8_t> package) {
  net::CSPkg request;
  PbReadBuf reader(package);
  if (!net::CSPkg::IsWhole(package) || request.unpack(reader) != PbError::PB_NO_ERROR) {
    Log("a request of command {0} does not unpack", request.Head.Cmd);
    return;
  }
  m_requestEcho = request.Head.Echo;
  m_server.Dispatch(*this, request);
}

}  // namespace StandIn
