// The transport over a real TCP connection to the stand-in server.
#include "Engine/Frame/Clock.h"
#include "GameNative/net/ClientTcpSocket.h"
#include "GameProto/net/SessionMessages.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "Support/GameBase/BaseLog.h"
#include "Support/GameNative/ConnectionLog.h"
#include "Support/GameNative/ServedFrames.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using Request = net::CSHeatBeatReq;

class TcpConnection : public testing::Test {
 protected:
  TcpConnection() {
    Game().SetEncryptKey("secret");
    m_client.SetEncryptKey("secret");
  }

  StandIn::GameServer& Game() { return m_frames.Server().Game(); }

  // Updates the client before each look at the condition, so that what the update reports counts
  // in the same step.
  bool PumpUntil(const std::function<bool()>& condition) {
    return m_frames.RunUntil([&] {
      m_client.Update();
      return condition();
    });
  }

  // Waits for both ends, because either the client or the server may notice the connection first.
  // Only then is there a session to return.
  StandIn::GameSession& Connect() {
    m_client.Connect("127.0.0.1", Game().Port());
    EXPECT_TRUE(PumpUntil([&] { return !m_heard.events.empty() && !Game().Sessions().empty(); }));
    return *Game().Sessions().at(0);
  }

  void SendRequest() {
    PbWriteBuf packed(100);
    net::CSPkg(Request()).pack(packed);
    m_client.SendMsg(packed.getUsedBytes(), PacketCipher::Full);
  }

  ServedFrames m_frames;
  ConnectionLog m_heard;
  // Declared last because it is given m_heard, which must outlive it.
  NetClient m_client{m_heard, std::make_unique<ClientTcpSocket>(), {}};
};

TEST_F(TcpConnection, CarriesARequestAndItsAnswerUnderBothCiphers) {
  StandIn::GameSession& session = Connect();
  SendRequest();
  ASSERT_TRUE(PumpUntil([&] { return m_heard.commands.size() == 1; }));
  // SendRequest stays with the full cipher, so the simple one comes into play only in what the
  // session sends back. The first answer has arrived by now, so none is under way while the key
  // changes.
  session.UseSimpleCipher(0xCAFE1234);
  m_client.SetSimpleEncKey(0xCAFE1234);
  SendRequest();
  ASSERT_TRUE(PumpUntil([&] { return m_heard.commands.size() == 2; }));
  EXPECT_THAT(m_heard.commands, testing::Each(Request::kAnswerCmd));
}

TEST_F(TcpConnection, DeliversTheLastWordsBeforeItReportsTheLoss) {
  constexpr uint16_t kCount = 1000;
  StandIn::GameSession& session = Connect();
  for (uint16_t cmd = 0; cmd < kCount; ++cmd) session.SendPackageBytes(TestPackage(cmd, 300));
  session.Close();
  // The client has slept, and asks something before it has heard all of it.
  ASSERT_TRUE(PumpUntil([&] {
    // Sending to a peer that has already closed can draw a connection reset. That must not cost
    // the packages still unread.
    SendRequest();
    m_client.LateUpdate();
    return m_heard.events.size() == 2;
  }));
  EXPECT_EQ(m_heard.commands.size(), kCount);
  EXPECT_THAT(m_heard.events, ElementsAre("connected", "closed 2"));
}

TEST_F(TcpConnection, LosesNothingWhenMoreArrivesThanItsRingsHold) {
  constexpr uint16_t kCount = 3000;
  StandIn::GameSession& session = Connect();
  for (uint16_t cmd = 0; cmd < kCount; ++cmd) session.SendPackageBytes(TestPackage(cmd, 300));
  ASSERT_TRUE(PumpUntil([&] { return m_heard.commands.size() == kCount; }));
  // The commands were sent in rising order, so a swapped pair shows here although the count would
  // be right.
  EXPECT_TRUE(std::is_sorted(m_heard.commands.begin(), m_heard.commands.end()));
}

TEST_F(TcpConnection, ReportsARefusedAndAnImpossibleConnect) {
  // This second server lives only until the end of the statement, which leaves a port where nobody
  // listens.
  const uint16_t closedPort = StandIn::Server().Game().Port();
  EXPECT_TRUE(m_client.Connect("127.0.0.1", closedPort));
  ASSERT_TRUE(PumpUntil([&] { return !m_heard.events.empty(); }));
  // 70000 exceeds the highest port, 65535, so this fails within the call, yet it is reported like
  // the refused attempt.
  EXPECT_FALSE(m_client.Connect("127.0.0.1", 70000));
  EXPECT_THAT(m_heard.events, ElementsAre("failed 1", "failed 1"));
  EXPECT_EQ(m_client.ClientState(), GameClientConnState::StatusConnectFail);
}

// Only the clock moves here, so no attempt ever completes.
TEST_F(TcpConnection, GivesUpAfterThreeAttemptsThatTimeOut) {
  const BaseLog log;
  Engine::Clock::StartFrameByHand(0);
  m_client.Connect("127.0.0.1", Game().Port());
  int seconds = 0;
  // Counts updates. The limit of 60 ends the loop if no failure is ever reported.
  for (; m_heard.events.empty() && seconds < 60; ++seconds) {
    Engine::Clock::StartFrameByHand(1.01);
    m_client.Update();
  }
  // Fifteen steps of 1.01 seconds make 15.15 seconds, which is five steps for each of three equal
  // attempts.
  EXPECT_EQ(seconds, 15);
  EXPECT_TRUE(log.Has("retrynum:3"));
  EXPECT_THAT(m_heard.events, ElementsAre("failed 1"));
}

TEST_F(TcpConnection, TheStandInDropsRepeatsAndDelaysOnRequest) {
  Connect();
  m_frames.Server().Http().Answer(StandIn::HttpRequest::For("/faults?drop=2&repeat=1&delayMs=1500"));
  const double start = Engine::Clock::Now();
  for (int count = 0; count < 3; ++count) SendRequest();
  ASSERT_TRUE(PumpUntil([&] { return m_heard.commands.size() >= 2; }));
  EXPECT_GE(Engine::Clock::Now() - start, 1.5);
  // Of three answers two are dropped, and the one left is repeated once, which makes two.
  EXPECT_EQ(m_heard.commands.size(), 2u);
}

}  // namespace
}  // namespace TzGame
