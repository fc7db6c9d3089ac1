// A line that is cut before, during and after the login.
#include "GameLogic/login/LoginRoad.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameProto/net/CSActLoginReq.h"
#include "GameProto/net/CSRoleCreateReq.h"
#include "GameProto/net/CSRoleLoginReq.h"
#include "GameProto/net/CSTakeCardDataReq.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LoginTexts.h"
#include "standin/Players.h"

namespace TzGame {
namespace {

constexpr const char* kDisconnectDialog = "Tip_NetDisconn";
constexpr double kTrySeconds = 12;  // 1.2 time-outs of the sample content
constexpr int kTries = 4;           // one more than its parameter

class Reconnection : public LoginRoad {
 protected:
  int AccountLogins() { return Game().RequestCount(net::CSActLoginReq::kCmd); }
  int RoleLogins() { return Game().RequestCount(net::CSRoleLoginReq::kCmd); }
  int Tries() { return log->Count("UpdateOnReconnectAuto timeout"); }
  // Looks up the server's own record by the role id that the client holds, so it needs a current
  // player and works only once the role is loaded. Changes made through it are not pushed to the
  // client.
  StandIn::Role& StoredRole() {
    return *client.Server().State<StandIn::Players>().FindRole(DataCenterSys::Instance().CurPlayerData()->roleid());
  }

  // New connections are refused before the old ones are cut, or the client could be back at once.
  // With four tries of 12 seconds the dialog must still be absent after 47 seconds and come soon
  // after. The server goes on refusing until the test lets it accept again.
  void LoseTheServerUntilTheDialog() {
    Game().SetAccepting(false);
    Game().CloseAll();
    client.RunFor(kTries * kTrySeconds - 1);
    EXPECT_FALSE(IsOpen(kDisconnectDialog));
    AwaitWindow(kDisconnectDialog);
  }
};

TEST_F(Reconnection, BeforeTheAccountLoginThePlayerIsToldAndStartsAgain) {
  ReachStartButton();
  Game().SetAccepting(false);
  TapStart();
  AwaitTip(Text(TextDefine::ID_TIPS_CONNECTED_CLOSE));
  Game().SetAccepting(true);
  // Time enough for a login of the client's own accord to show up in the count.
  client.RunFor(2);
  EXPECT_EQ(AccountLogins(), 0) << "nothing is tried by itself";

  // Without a command of its own this fault hits the next package, here the answer to the account
  // login, which the tip then names.
  Game().Faults() = {.dropNext = 1};
  TapStart();
  client.RunFor(9);
  AwaitTip(Text(TextDefine::ID_LABEL_NETWORK_ERROR) + "CSActLoginRes");
  ReachGame();
}

TEST_F(Reconnection, AServerThatIsDownSaysSo) {
  // The temporary server ends with this statement, so nobody listens on its port when the client
  // dials it.
  const uint16_t closedPort = StandIn::Server().Game().Port();
  Answer("/directory", R"({"world_list": [{"world_id": 1, "state": "open|run", "conn_ip": "127.0.0.1", "conn_port": )" +
                           ToText(closedPort) + "}]}");
  ReachStartButton();
  TapStart();
  AwaitTip(Text(TextDefine::ID_TIPS_LOGIN_SVR_FAILED));
  EXPECT_FALSE(IsOpen("WaitingUI"));
}

TEST_F(Reconnection, DuringRoleCreationTheWindowGoesOn) {
  ReachRoleCreation();
  Game().CloseAll();
  // The request is counted before its answer has arrived, so both conditions are needed before the
  // test goes on.
  Await("a second login", [&] { return AccountLogins() == 2 && GameClient::Instance().IsEntered(); });
  ReachGame();
}

TEST_F(Reconnection, ARoleWhoseCreationWasNotAnsweredIsEntered) {
  ReachRoleCreation();
  // Only the answer is lost: the server has made the role while the client does not know it. The
  // single role at the end shows that no second one was made.
  Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSRoleCreateReq::kAnswerCmd};
  Tap(kCreation, "m_rectContainer/m_btnCommit");
  client.RunFor(9);
  AwaitTip(Text(TextDefine::ID_TIPS_RECONNECTING));
  AwaitWindow(kHome);
  EXPECT_EQ(client.Server().State<StandIn::Players>().Roles().size(), 1u);
}

TEST_F(Reconnection, WhileTheRolesDataIsOnItsWayItIsAskedForAgain) {
  ReachRoleCreation();
  Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSRoleLoginReq::kAnswerCmd};
  Tap(kCreation, "m_rectContainer/m_btnCommit");
  // The line must fall after the request has reached the server, or the test would repeat the case
  // of a cut during role creation.
  Await("the role login", [&] { return RoleLogins() == 1; });
  Game().CloseAll();
  AwaitWindow(kHome);
}

TEST_F(Reconnection, RoleDataThatIsLostOnALivingLineIsAskedForAgain) {
  ReachRoleCreation();
  // The line stays up here, so no disconnection tells the client of the loss. It has to notice the
  // missing answer by waiting and then send the role login a second time.
  Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSRoleLoginReq::kAnswerCmd};
  Tap(kCreation, "m_rectContainer/m_btnCommit");
  client.RunFor(9);
  AwaitTip(Text(TextDefine::ID_TIPS_RECONNECTING));
  AwaitWindow(kHome);
  EXPECT_EQ(RoleLogins(), 2);
}

TEST_F(Reconnection, InTheGameTheRoleIsKeptOrReloadedAsTheServerSays) {
  ReachGame();
  const Ref<PlayerData> role = DataCenterSys::Instance().CurPlayerData();
  const int questions = Game().RequestCount(net::CSTakeCardDataReq::kCmd);
  Game().CloseAll();
  AwaitTip(Text(TextDefine::ID_ERR_RECONNECT_SUCC));
  // Still the login from the start: a role that the server has kept in the game is not loaded
  // again.
  EXPECT_EQ(RoleLogins(), 1);
  client.RunFor(0.1);
  EXPECT_EQ(Game().RequestCount(net::CSTakeCardDataReq::kCmd), questions + 1) << "an answer may have been lost";

  // Now the server no longer counts the role as in the game, which forces a reload. The gold is
  // changed in its record alone, so the client can learn of the 77 only through that reload.
  StoredRole().isInGame = false;
  StoredRole().Base().Gold = 77;
  client.RunFor(0.1);
  Game().CloseAll();
  Await("the reload", [role] { return role->Gold() == 77; });
  // The reload fills the same object, so whoever holds a reference to the player data keeps a
  // valid one.
  EXPECT_EQ(DataCenterSys::Instance().CurPlayerData(), role.Get());
  EXPECT_FALSE(IsOpen("LoadingUI"));
}

TEST_F(Reconnection, ALineThatFallsSilentIsFoundByTheHeartbeat) {
  ReachGame();
  client.RunFor(6);  // the home screen has asked for its mail
  // Packages vanish while the connection stays open, so nothing but the missing heartbeat answers
  // can reveal the loss. The faults are lifted afterwards to let the new login through.
  Game().Faults() = {.dropNext = 1000};
  EXPECT_TRUE(client.RunUntil([&] { return log->Count("heat beat detect timeout") == 1; }, 70));
  Game().Faults() = {};
  AwaitTip(Text(TextDefine::ID_ERR_RECONNECT_SUCC));
}

TEST_F(Reconnection, RepeatedAndDelayedPacketsStillLeadIntoTheGameOnce) {
  ReachStartButton();
  // Sends packages twice and late. The single role login and the lack of tips show that a repeated
  // answer starts no step again.
  Game().Faults() = {.repeatNext = 100, .delaySeconds = 0.3};
  ReachGame();
  EXPECT_EQ(RoleLogins(), 1);
  EXPECT_THAT(tips, testing::IsEmpty());
}

TEST_F(Reconnection, ALoginThatIsAnsweredTooLateIsRepeated) {
  ReachGame();
  // A delay of 11 seconds leaves one second of a 12-second try, so two answers that wait for each
  // other would need 22. After 13 seconds the first try is over and the next can succeed without
  // the delay.
  Game().Faults() = {.delaySeconds = kTrySeconds - 1};
  Game().CloseAll();
  client.RunFor(kTrySeconds + 1);
  EXPECT_EQ(log->Count("Crc not match"), 0);
  Game().Faults() = {};
  AwaitTip(Text(TextDefine::ID_ERR_RECONNECT_SUCC), 2 * kTrySeconds);
}

TEST_F(Reconnection, AfterItsTriesTheClientAsksAndEachAnswerWorks) {
  ReachGame();
  LoseTheServerUntilTheDialog();
  EXPECT_EQ(Tries(), kTries);

  Tap(kDisconnectDialog, "m_goContanier/m_btnReconnect");
  // A tap on the button buys one more try and not a new series of four, so the count goes from 4
  // to 5.
  client.RunFor(kTrySeconds + 1);
  EXPECT_EQ(Tries(), kTries + 1);
  Game().SetAccepting(true);
  Tap(kDisconnectDialog, "m_goContanier/m_btnReconnect");
  AwaitTip(Text(TextDefine::ID_ERR_RECONNECT_SUCC));
  client.RunFor(0.1);

  // The success above has reset the count. Were it not so, the dialog would come before the 47
  // seconds that the helper checks.
  LoseTheServerUntilTheDialog();  // with all its tries again
  Tap(kDisconnectDialog, "m_goContanier/m_btnRelogin");
  AwaitWindow(kLogin);
  EXPECT_EQ(DataCenterSys::Instance().CurPlayerData(), nullptr);
  Game().SetAccepting(true);
  Tap(kLogin, "Notify/m_btnKnow");  // the stored account has signed in
  TapStart();
  AwaitWindow(kHome);
}

TEST_F(Reconnection, ALoginThatIsNoLongerValidIsTriedAsOftenAndTheDialogLeadsOut) {
  ReachGame();
  // The server still accepts the connection but refuses the login, so these tries fail by an
  // answer and not by silence.
  client.Server().State<StandIn::Players>().FindAccount(StoredRole().uin)->loginKey.clear();
  Game().CloseAll();
  AwaitTip(Text(static_cast<int>(StandIn::Refusal::NotLoggedIn)));
  AwaitWindow(kDisconnectDialog, kTries * kTrySeconds + 1);
  EXPECT_EQ(Tries(), kTries);
  Tap(kDisconnectDialog, "m_goContanier/m_btnReconnect");
  AwaitWindow(kDisconnectDialog, kTrySeconds + 1);
  // One login from the start, four tries after the cut and one from the dialog's button make six.
  EXPECT_EQ(AccountLogins(), 1 + kTries + 1);
  Tap(kDisconnectDialog, "m_goContanier/m_btnRelogin");
  AwaitWindow(kLogin);
}

TEST_F(Reconnection, AClientThatHasBecomeOutOfDateIsAskedToRestartAboveAllElse) {
  ReachGame();
  // The answer changes once the client is already in the game, so the question must be put again
  // after the line is lost. Cancel in the dialog that follows quits the game.
  Answer("/version", R"({"update": 1})");
  LoseTheServerUntilTheDialog();
  client.RunFor(0.2);
  Tap(kTwoButtonDialog, "bkg/BtnGrid/Cancel");
  EXPECT_TRUE(platform->hasQuit);
}

}  // namespace
}  // namespace TzGame
