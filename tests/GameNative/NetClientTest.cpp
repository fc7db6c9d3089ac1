/*
 * Drives NetClient through a scripted socket, so that each test decides which bytes and socket
 * events arrive and when. A second codec with the same key plays the server and seals the packets
 * that are fed in. The client's updates turn those bytes into commands and events, which the
 * connection log records, while the socket keeps what the client sends. The tests cover framing,
 * checksums, order of delivery, closing, and handlers that interfere while they are being called.
 */
#include "GameNative/net/NetClient.h"

#include <random>

#include "Engine/Io/Digest.h"
#include "QorProtoBase/GameError.h"
#include "Support/GameBase/BaseLog.h"
#include "Support/GameNative/ConnectionLog.h"
#include "Support/GameNative/ScriptedSocket.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Transport : public testing::Test {
 protected:
  Transport() {
    m_peer.SetEncryptKey(kKey);
    Reconnect();
  }

  // Clears the log afterwards, so each test starts connected and without the "connected" event in
  // its expectations.
  void Reconnect() {
    m_client.Connect("server", 1);
    m_socket.Raise(ClientSocketEventType::EventConnected);
    m_heard.events.clear();
    m_heard.commands.clear();
  }

  // Under the simple cipher, whose key is still zero, the packet stands in clear.
  Bytes ClearPacket(const Bytes& package) { return Sealed(m_peer, package, PacketCipher::Simple); }

  static constexpr const char* kKey = "0123456789abcdef";
  PacketCodec m_peer;
  ConnectionLog m_heard;
  // The client owns the socket through the unique_ptr below. This reference is only for scripting
  // it and is valid as long as m_client lives.
  ScriptedSocket& m_socket = *new ScriptedSocket;
  NetClient m_client{m_heard, std::unique_ptr<IClientSocket>(&m_socket), {.encKey = kKey}};
};

// The expected bytes were computed by a separate program.
TEST_F(Transport, PutsKnownBytesOnTheWire) {
  const Bytes request = *Engine::Digest::FromHex("324307d700110001000000050000000000");
  m_client.SetSimpleEncKey(0x01020304);
  m_client.SendMsg(request, PacketCipher::Full);
  m_client.SendMsg(request, PacketCipher::Simple);
  // The length 0x24 is 36: four bytes in clear and 32 enciphered ones for a package of 17.
  EXPECT_EQ(Engine::Digest::ToHex(m_socket.sent[0]),
            "324500248bd4c8b8bd7486108aae6a1acbd938db68ddd9f28ba14e1dbdaea4b4e2188084");
  // Bytes 8 and 9 hold the packet's number, here 1: 00 01 XORed with the key's 01 02 gives 01 03.
  // The key runs on through the package, so 32 43 becomes 31 47 under 03 04. The final 04 is a
  // zero byte that fills the packet up to 28.
  EXPECT_EQ(Engine::Digest::ToHex(m_socket.sent[1]), "3246001c5093514a0103314706d50315010303040107030401020304");
}

TEST_F(Transport, RefusesWhatOnePacketCannotHoldWithoutUsingUpANumber) {
  // The 17 bytes above got ten in front and were filled up to a multiple of four. By that sum
  // 65522 makes 65532, but 65523 would need 65536, more than a 16-bit length can state.
  EXPECT_FALSE(m_client.SendMsg(Bytes(65515), PacketCipher::Full));
  EXPECT_FALSE(m_client.SendMsg(Bytes(65523), PacketCipher::Simple));
  // Goes before the full one because a packet's number can be read only under the simple cipher,
  // with its key still zero.
  ASSERT_TRUE(m_client.SendMsg(Bytes(65522), PacketCipher::Simple));
  EXPECT_TRUE(m_client.SendMsg(Bytes(65514), PacketCipher::Full));
  Reconnect();
  m_client.SendMsg(TestPackage(1), PacketCipher::Simple);
  // The front packet shows that the two refusals took no number, the back one that a new
  // connection counts from zero again.
  for (const Bytes& first : {m_socket.sent.front(), m_socket.sent.back()}) EXPECT_EQ(first[8] | first[9], 0);
}

TEST_F(Transport, WaitsForTheRestOfAPacket) {
  for (const uint8_t byte : Sealed(m_peer, TestPackage(7, 100))) {
    // Checked before each byte is added, so even the packet that lacks just its last byte must not
    // be delivered.
    EXPECT_THAT(m_heard.commands, IsEmpty());
    m_socket.Arrive({&byte, 1});
    m_client.Update();
  }
  EXPECT_THAT(m_heard.commands, ElementsAre(7));
}

TEST_F(Transport, DeliversAHundredPacketsAFrameInOrder) {
  for (uint16_t cmd = 0; cmd < 250; ++cmd) m_socket.Arrive(Sealed(m_peer, TestPackage(cmd, 3000)));
  for (const size_t delivered : {100, 200, 250}) {
    m_client.Update();
    ASSERT_EQ(m_heard.commands.size(), delivered);
    // Commands count from zero, so after 100 deliveries the latest is 99. The third update brings
    // only the 50 that are left.
    EXPECT_EQ(m_heard.commands.back(), delivered - 1);
  }
}

TEST_F(Transport, TheServersLastWordsComeBeforeItsEnd) {
  for (uint16_t cmd = 0; cmd < 150; ++cmd) m_socket.Arrive(Sealed(m_peer, TestPackage(cmd)));
  // The start of a packet that never gets finished. It must not hold back the report of the close.
  m_socket.Arrive(Bytes{0x32});
  m_socket.Raise(ClientSocketEventType::EventDisconnected);
  m_client.Update();
  // The first update stops at its hundred packets with 50 still waiting, so the end may not be
  // reported yet.
  EXPECT_THAT(m_heard.events, IsEmpty());
  m_client.Update();
  EXPECT_EQ(m_heard.commands.size(), 150u);
  EXPECT_THAT(m_heard.events, ElementsAre("closed 2"));
}

TEST_F(Transport, AnInvalidPacketEndsTheConnection) {
  const struct {
    size_t offset;
    uint8_t value;
    const char* message;
  } cases[] = {
      {0, 0x00, "invalid pkg magic: 70"},      {3, 10, "invalid pkg buff len: 10"},
      {3, 27, "invalid pkg enc body len: 23"}, {20, 0x00, "Simple Pkg Crc not match"},
      {14, 0xFF, "Simple Pkg Crc not match"},  {1, 0x45, "Complex Pkg Crc not match"},
  };
  // The first message shows how the numbers arise: with byte 0 cleared the magic 32 46 reads as
  // 0x0046, which is 70. A length of 27 less the four leading bytes is 23. The last case turns the
  // magic into the full cipher's 32 45, so the clear bytes are deciphered and fail that checksum.
  for (const auto& [offset, value, message] : cases) {
    const BaseLog log;
    Reconnect();
    Bytes packet = ClearPacket(TestPackage(1));
    packet[offset] = value;
    m_socket.Arrive(packet);
    // A valid packet behind the bad one, which must not be delivered by either of the updates
    // below.
    m_socket.Arrive(ClearPacket(TestPackage(2)));
    EXPECT_THROW(m_client.Update(), GameError) << message;
    m_client.Update();
    EXPECT_TRUE(log.Has(message)) << message;
    EXPECT_THAT(m_heard.events, ElementsAre("closed 3"));
    EXPECT_THAT(m_heard.commands, IsEmpty());
  }
}

TEST_F(Transport, SkipsAPackageOfImpossibleLengthWhoseChecksumIsZero) {
  for (const uint16_t ownLength : {0, 19, 65535}) {
    Bytes packet = ClearPacket(TestPackage(1));
    // A zero checksum is not compared. Otherwise the changed length would end the connection, as
    // in the test above.
    StoreBigEndian(&packet[4], uint32_t{0});
    StoreBigEndian(&packet[14], ownLength);
    m_socket.Arrive(packet);
  }
  // Ten of these twelve bytes stand in front of the package, and the two left cannot hold a
  // package's head.
  m_socket.Arrive(Bytes{0x32, 0x46, 0, 12, 0, 0, 0, 0, 0, 0, 0, 0});
  m_socket.Arrive(ClearPacket(TestPackage(2)));
  m_client.Update();
  EXPECT_THAT(m_heard.commands, ElementsAre(2));
  EXPECT_THAT(m_heard.events, IsEmpty());
}

TEST_F(Transport, AHandlerMayThrowOrClose) {
  for (const uint16_t cmd : {1, 2, 3}) m_socket.Arrive(Sealed(m_peer, TestPackage(cmd)));
  m_heard.react = [] { throw GameError("in the handler"); };
  EXPECT_THROW(m_client.Update(), GameError);
  m_heard.react = [&] { m_client.CloseClient(); };
  // Command 1 was used up although its handler threw, so this update goes on with 2. Closing there
  // keeps 3 from being delivered.
  m_client.Update();
  EXPECT_THAT(m_heard.commands, ElementsAre(1, 2));

  // The reaction answers events too, so it has to go before the next connection is reported.
  m_heard.react = nullptr;
  Reconnect();
  m_socket.Arrive(Sealed(m_peer, TestPackage(4)));
  m_client.Update();
  // Command 3 of the closed connection must not turn up in the new one.
  EXPECT_THAT(m_heard.commands, ElementsAre(4));
}

TEST_F(Transport, AConnectFromTheFailureHandlerIsNotClosedAgain) {
  m_client.Connect("server", 1);
  m_heard.react = [&] { m_client.Connect("other", 2); };
  m_socket.Raise(ClientSocketEventType::EventConnectFail);
  // The state has to be that of the new attempt. Finishing the old failure after the handler
  // returns must not overwrite it.
  EXPECT_EQ(m_client.ClientState(), GameClientConnState::StatusConnect);

  m_heard.react = nullptr;
  m_socket.Raise(ClientSocketEventType::EventDisconnected);
  // A disconnect during an attempt counts as a failed connect, not as a close.
  EXPECT_EQ(m_client.ClientState(), GameClientConnState::StatusConnectFail);
  EXPECT_THAT(m_heard.events, ElementsAre("failed 1", "failed 2"));
}

// Whatever arrives, the connection either ends or keeps taking bytes. GAME_FUZZ_ROUNDS makes the run longer.
TEST_F(Transport, SpoiledStreamsNeverCrashOrStallIt) {
  const char* asked = std::getenv("GAME_FUZZ_ROUNDS");
  const int rounds = ParseNumber<int>(asked ? asked : "").value_or(300);
  // The fixed seed makes a failing round come back on the next run.
  std::mt19937 random(1);
  const auto below = [&](size_t limit) { return random() % limit; };
  const Bytes longest = Sealed(m_peer, TestPackage(9, 65514));

  for (int round = 0; round < rounds; ++round) {
    Reconnect();
    for (int count = 0; count < 8; ++count) {
      const Bytes package = TestPackage(1, static_cast<uint16_t>(6 + below(200)));
      Bytes packet = below(2) ? Sealed(m_peer, package) : ClearPacket(package);
      // Values 5 to 11 leave the packet whole, so spoiled packets also meet valid neighbours.
      switch (below(12)) {
        case 0: packet[below(packet.size())] = static_cast<uint8_t>(random()); break;
        case 1: packet.resize(below(packet.size())); break;
        case 2: m_socket.Arrive(packet); break;
        case 3: StoreBigEndian(&packet[2], static_cast<uint16_t>(random())); break;
        // Three bytes in four become zero, which makes the unchecked zero checksum frequent enough
        // to get past that test.
        case 4: std::generate(packet.begin() + 4, packet.end(), [&] { return below(4) ? 0 : random(); }); break;
      }
      m_socket.Arrive(packet);
      if (below(2)) m_client.Update();
    }
    // More than any length field can ask for.
    m_socket.Arrive(longest);
    m_socket.Arrive(longest);
    for (int frame = 0; frame < 3; ++frame) m_client.Update();
    const bool ended = m_client.ClientState() == GameClientConnState::StatusClosed;
    ASSERT_TRUE(ended || m_socket.incoming.empty()) << "round " << round;
  }
}

}  // namespace
}  // namespace TzGame
