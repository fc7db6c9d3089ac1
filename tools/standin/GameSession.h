// One client's connection to the stand-in game server.
#pragma once

#include <memory>
#include <utility>

#include "GameNative/net/PacketCodec.h"
#include "GameProto/net/CSPkg.h"
#include "QorProtoBase/Text.h"
#include "standin/Sockets.h"
#include "standin/StateBag.h"

namespace StandIn {

class GameServer;

// Features keep what they know about the client in State<T>().
class GameSession : public StateBag {
 public:
  GameSession(GameServer& server, std::shared_ptr<Connection> connection, std::string_view encryptKey);

  // Answers the request that is being handled.
  template <class Message>
  void Reply(Message message) {
    Send(net::CSPkg(std::move(message)), m_requestEcho);
  }
  // Sends a message that no request has asked for.
  template <class Message>
  void Push(Message message) {
    Send(net::CSPkg(std::move(message)), 0);
  }
  // Throws GameError when the message can't be packed.
  void Send(net::CSPkg package, uint32_t echo);
  // The bytes last until the next call. Throws GameError for what does not fit one packet.
  static std::span<const uint8_t> Pack(const net::CSPkg& package);
  // Any bytes as the package of a sound packet.
  void SendPackageBytes(std::span<const uint8_t> package);

  // Later packets travel under the simple cipher with this key.
  void UseSimpleCipher(uint32_t key);
  // Hangs up after what has been sent.
  void Close();
  bool IsOpen() const { return m_open; }
  // The server's time at which the client has last sent something.
  uint32_t HeardTime() const { return m_heardTime; }

  void Receive(std::span<const uint8_t> bytes);

 private:
  Bytes Seal(std::span<const uint8_t> package);
  void Handle(std::span<const uint8_t> package);

  GameServer& m_server;
  std::shared_ptr<Connection> m_connection;
  TzGame::PacketCodec m_codec;
  TzGame::PacketCipher m_cipher = TzGame::PacketCipher::Full;
  uint16_t m_seq = 0;
  uint32_t m_requestEcho = 0;
  uint32_t m_heardTime = 0;
  Bytes m_received;
  bool m_open = true;
};

}  // namespace StandIn
