/*
 * Drives the game client through a fake server connection: what each status lets through, how
 * answers find their requests, what broken packages do, and when the heartbeat or a failure ends
 * the connection. The fixture records two things, the id of the waiting window on show and the
 * answers received. Time moves only by RunFor, so the heartbeat and the reconnection tries fall at
 * known moments.
 */
#include "GameLogic/net/GameClient.h"

#include "GameBase/CSMsgResult.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/net/ProtoUtil.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/net/SessionMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using enum GameClientStatus;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// Runs without any parameter row: the heartbeat comes every 5 s, times out after 5 s and may miss twice.
class Session : public HeadlessGame {
 protected:
  Session() {
    // Must be emptied before the game starts, so that the built-in heartbeat values apply.
    tables.Put<ResDef::FuncParamConfig>({});
    StartGame();
    // Keeps the id of the window last shown; 0 means that nobody is waiting. The closing event
    // resets it whatever id it names.
    GameEvent::AddListener(ICommUI::ShowWaitUI, [this](uint32_t id) { waitingFor = id; });
    GameEvent::AddListener(ICommUI::FinWaitUI, [this](uint32_t) { waitingFor = 0; });
  }

  static GameClient& Client() { return GameClient::Instance(); }

  bool Ask(const std::string& question = "seetime") {
    return Client().SendCSMsg(ProtoUtil::BuildCSMsg(net::CSGMReq{.input = question}), net::CSGMRes::kCmd, Note());
  }

  // Writes down the message if a package came and the name of the result if none did, so that
  // answers and failures stand in one list in their order.
  CSMsgDelegate Note() {
    return [this](CSMsgResult result, const net::CSPkg* package) {
      answers.push_back(package != nullptr ? package->Body.Get<net::CSGMRes>().msg : ToText(result));
    };
  }

  uint32_t waitingFor = 0;
  std::vector<std::string> answers;
};

TEST_F(Session, TheStatusDecidesWhatMayBeSent) {
  // Long enough for a heartbeat to fall due while there is no connection.
  RunFor(6);
  const auto logIn = [] { return Client().SendCSMsg(ProtoUtil::BuildCSMsg(net::CSActLoginReq())); };
  EXPECT_FALSE(logIn());
  EXPECT_FALSE(Ask());
  const std::string refusal = Text(TextDefine::ID_ERR_NETWORKD_DISCONNECT);
  EXPECT_THAT(TakeTips(), ElementsAre(refusal, refusal));
  EXPECT_EQ(log->Count("GameClient not connected"), 1);

  Client().Connect("game.example", 7000, ConnectKind::First);
  EXPECT_EQ(waitingFor, WaitIds::kAccountLogin);
  server->Accept();
  EXPECT_TRUE(logIn());
  // An accepted connection lets the login through but no game request yet; that takes StatusEnter.
  EXPECT_FALSE(Ask());
  Client().SetStatus(StatusEnter);
  EXPECT_TRUE(Ask());
  // The login and the last question. The refused ones were not kept for later, and their callbacks
  // were not called either.
  EXPECT_THAT(server->TakeSent(), SizeIs(2));
  EXPECT_THAT(answers, IsEmpty());
}

TEST_F(Session, ARequestWaitsUnderItsEchoForTheFullPackageThatAnswersIt) {
  Enter();
  Ask();
  const uint32_t echo = server->TakeSent().at(0).Head.Echo;
  // The same command in a mini package does not answer the request: the window keeps waiting under
  // the echo until the full package with that echo arrives.
  server->Deliver(FakeConnection::Packed(net::CSMiniPkg(net::CSGMRes{.msg = "short"})));
  EXPECT_EQ(waitingFor, echo);
  server->Push(net::CSGMRes{.msg = "noon"}, echo);
  EXPECT_EQ(waitingFor, 0u);
  EXPECT_THAT(answers, ElementsAre("noon"));
}

TEST_F(Session, BrokenPackagesDeliverNothingAndNeverThePreviousMessage) {
  // Registered for the command itself, so the packages are delivered without a request having been
  // made.
  Client().RegCmdHandle(net::CSGMRes::kCmd, Note());
  const Bytes full = FakeConnection::Packed(net::CSPkg(net::CSGMRes{.msg = "full"}));
  const Bytes mini = FakeConnection::Packed(net::CSMiniPkg(net::CSGMRes{.msg = "mini"}));
  for (const Bytes& good : {full, mini}) {
    server->Deliver(good);
    // One byte short. Nothing may be delivered, not even the good message unpacked just before,
    // which is why each damaged copy follows a good one.
    server->Deliver(Bytes(good.begin(), good.end() - 1));
    Bytes otherVersion = good;
    otherVersion[7] = 2;
    server->Deliver(otherVersion);
  }
  EXPECT_THAT(answers, ElementsAre("full", "mini"));
  EXPECT_EQ(log->Count("incomplete package"), 2);
  EXPECT_EQ(log->Count("unpack msg failed, CmdID[2013], error[PB_ERR_NET_CUTVER_INVALID]"), 1);
  // Sixteen bytes of 1 are no package of either kind, and here the client throws instead of
  // logging.
  EXPECT_THROW(server->Deliver(Bytes(16, 1)), GameError);
}

TEST_F(Session, ARequestThatCannotLeaveFailsAtOnce) {
  Enter();
  Client().RegCmdHandle(net::CSGMRes::kCmd, Note());
  server->hasRoom = false;
  EXPECT_FALSE(Ask());
  // Two entries for one failure: the callback of the request and the handler registered for the
  // command are both told.
  EXPECT_THAT(answers, ElementsAre("InternalError", "InternalError"));
  EXPECT_EQ(waitingFor, 0u);
  // A text that is too long is an error of the caller, so it throws instead of returning false.
  EXPECT_THROW(Ask(std::string(300, 'x')), GameError);
}

TEST_F(Session, TwoHeartbeatsWithoutAnyPackageInBetweenEndTheConnection) {
  Enter();
  // The first heartbeat goes out at 5 seconds and is missed at 10, which makes one timeout by now.
  // No waiting window appears for it.
  RunFor(12);
  EXPECT_EQ(log->Count("heat beat timeout: 1"), 1);
  EXPECT_EQ(waitingFor, 0u);
  // Any package sets the count back. The miss at 15 seconds is again the first, so he is still in
  // at 17; the one at 20 is the second and closes the connection before 22.
  server->Push(net::CSGMRes());
  RunFor(5);
  EXPECT_TRUE(Client().IsEntered());
  RunFor(5);
  EXPECT_EQ(Client().Status(), StatusClose);
  EXPECT_FALSE(server->isOpen);
}

TEST_F(Session, NothingConnectsBehindTheQuestionAfterTheLastTry) {
  Enter();
  Client().SetWatchReconnect(true);
  server->Drop(2);
  RunFor(5);
  // A new try must be under way here, otherwise the closed connection below would prove nothing.
  ASSERT_TRUE(server->isOpen);
  // A waiting window left open would cover the question, so it has to be gone when the player is
  // asked.
  ICommUI::ShowWaitUI(1);
  RunFor(2);
  EXPECT_TRUE(Client().IsAskingPlayer());
  EXPECT_FALSE(server->isOpen);
  EXPECT_EQ(waitingFor, 0u);
}

TEST_F(Session, EveryWayOfLosingTheConnectionIsReported) {
  // Checks one loss completely. TakeTips empties the list, so a tip left over from an earlier loss
  // would make the next check fail.
  const auto expectClosed = [this](TextId tip, int reason) {
    EXPECT_EQ(Client().Status(), StatusClose);
    EXPECT_EQ(Client().LastNetErrCode(), reason);
    EXPECT_EQ(waitingFor, 0u);
    EXPECT_THAT(TakeTips(), ElementsAre(Text(tip)));
  };
  // Nothing has been connected so far, so there is no address to return to.
  Client().Reconnect();
  EXPECT_THAT(TakeTips(), ElementsAre("Invalid reconnect param"));

  // Without a reason from the connection the code is 4; once it says why, its own code 1 is passed
  // on.
  server->canStart = false;
  EXPECT_FALSE(Client().Connect("game.example", 7000, ConnectKind::First));
  expectClosed(TextDefine::ID_TIPS_LOGIN_SVR_FAILED, 4);
  server->saysWhyItCannot = true;
  EXPECT_FALSE(Client().Connect("game.example", 7000, ConnectKind::First));
  expectClosed(TextDefine::ID_TIPS_LOGIN_SVR_FAILED, 1);

  server->canStart = true;
  // Cleared so that the address found afterwards must have been remembered by the client.
  server->address.clear();
  Client().Reconnect();
  EXPECT_EQ(Client().Status(), StatusReconnect);
  EXPECT_EQ(server->address, "game.example:7000");
  server->Refuse(1);
  expectClosed(TextDefine::ID_TIPS_LOGIN_SVR_FAILED, 1);

  Enter();
  // Leaves a request open, so that the drop also has to end its waiting window.
  Ask();
  server->Drop(2);
  expectClosed(TextDefine::ID_TIPS_CONNECTED_CLOSE, 2);
}

}  // namespace
}  // namespace TzGame
