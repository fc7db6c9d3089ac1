/*
 * Plays a client through login, getting ready, battle, silence and catching up, while the test
 * itself acts as the relay at the far end of a scripted link. Answers go in through Receive, which
 * makes the client poll at once, and the clock moves only in Pass, which runs one client update.
 * What the client did is read from the packages the link recorded, from its status, and from the
 * events its handler gathered. A battle is entered in a fixed order: connect, answer the login,
 * ask to start, answer the ready request.
 */
#include "BattleCore/levels/input/FProtoUtil.h"
#include "BattleCore/levels/relay/RelayFixture.h"
#include "Support/QorProtoBase/Hex.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using Status = BattleClientStatus;
using Event = std::pair<ClientSocketEventType, int32_t>;

class RelayClient : public RelayFixture {
 protected:
  RelayClient() {
    m_client.RegEventHandle([this](ClientSocketEventType type, int32_t code) { m_events.emplace_back(type, code); });
  }

  void Queue(std::initializer_list<uint8_t> types) {
    for (const uint8_t type : types) m_client.SendFrameCmdData(FProtoUtil::BuildFrameCmdData(FrameCmdType{type}));
  }

  // One update 0.02 s later is enough for waiting commands to go out. The types are read from the
  // newest package, so if the update sent nothing they would be those of an earlier request.
  std::vector<int> Flush() {
    Pass(0.02);
    std::vector<int> types;
    for (const BattleFrameCmd& cmd : LastSync().FrameData.FrameCmdData) types.push_back(cmd.Type);
    return types;
  }

  void NotifyReReady(int32_t roomStatus) {
    CSRelayPkg package;
    package.Select(CSRelayCmd::RELAY_NOTIFY_NEED_REREADY).RelayNotifyNeedReReady = {kRoom, roomStatus, {}};
    Receive(package);
  }

  std::vector<Event> m_events;
};

TEST_F(RelayClient, ASyncRequestHasTheBytesThatTheRelayExpectsAndIsCounted) {
  EnterBattle();
  const int64_t sentBefore = m_client.SendStat().m_totalSize;
  const int64_t receivedBefore = m_client.RecvStat().m_totalSize;
  Receive(Broadcast(1, 2));
  m_client.SendFrameCmdData(FProtoUtil::BuildMoveCmd({100}));
  // The second move takes the place of the first, which is still waiting. One request goes out,
  // holding 23 28, which is 9000 in hex, and nothing of the 100. The length in its head, 00 1A,
  // equals the 26 bytes counted below.
  m_client.SendFrameCmdData(FProtoUtil::BuildMoveCmd({9000}));
  Pass(0.02);
  EXPECT_EQ(ToHex(BytesOf(m_link->sent.back())),
            "42 03 00 1A 00 00 00 07 00 00 00 08 04 00 00 00 00 00 01 00 23 28 00 00 00 02");
  EXPECT_EQ(m_client.SendStat().m_totalSize - sentBefore, 26);
  EXPECT_EQ(m_client.RecvStat().m_totalSize - receivedBefore, 27);
  // With no command waiting and no new frame, an update sends nothing, so the request above stays
  // the only package since EnterBattle cleared the list.
  Pass(0.02);
  EXPECT_EQ(m_link->sent.size(), 1u);
}

TEST_F(RelayClient, BrokenBroadcastsGiveNoFramesAndTheNextWholeOneDoes) {
  EnterBattle();
  const std::string room = " 00 00 00 07 00 00 00 08 00 00 00 01 ";
  const std::string frameWithMove = "01 00 00 00 01 01 04 01 00 23 28";
  // The whole datagram has 27 bytes, 00 1B in its head. With 00 19 it ends after 25, before the
  // last two bytes of the move, and is refused too. The rows for seven players and for another
  // room state their true length, so only their content can get them refused.
  const std::pair<const char*, std::string> cases[] = {
      {"another magic", "41 04 00 1B" + room + frameWithMove},
      {"shorter than it says", "42 04 00 1E" + room + frameWithMove},
      {"longer than it says", "42 04 00 19" + room + frameWithMove},
      {"a length below the head's", "42 04 00 00" + room + frameWithMove},
      {"cut in a command", "42 04 00 19" + room + "01 00 00 00 01 01 04 01 00"},
      {"seven players", "42 04 00 16" + room + "01 00 00 00 01 07"},
      {"another room", "42 04 00 1B 00 00 00 07 00 00 00 09 00 00 00 01 " + frameWithMove},
      {"half a head", "42 04"},
      {"an unknown command", "42 05 00 04"},
  };
  for (const auto& [fault, hex] : cases) {
    Receive(FromHex(hex));
    EXPECT_EQ(m_frames.RecvedRunFrameId(), 0u) << fault;
  }
  // One byte beyond the 27 that the head announces does no harm. The same client takes this
  // datagram, so none of the broken ones has upset its state.
  Receive(FromHex("42 04 00 1B" + room + frameWithMove + " FF"));
  EXPECT_EQ(m_frames.RecvedRunFrameId(), 1u);
}

TEST_F(RelayClient, ALoginResultMayLackItsLastField) {
  Connect();
  AnswerLogin();
  EXPECT_TRUE(m_client.SlowMode());
  // The first login switched slow mode on, so a value left over from it would show after this
  // second one, whose answer ends before that field.
  Connect();
  Receive(FromHex("42 02 00 11 00 00 00 00 00 00 00 07 00 00 00 08 00"));
  EXPECT_TRUE(m_client.IsConnected() && !m_client.SlowMode());
}

TEST_F(RelayClient, RefusedLoginsAreReportedAndFourSilentOnesEndTheAttempt) {
  ASSERT_TRUE(Connect());
  AnswerLogin(/*ret=*/55);
  AnswerLogin(/*ret=*/0, {.RoomID = 7, .RoomSeq = 9});
  // Neither refusal ends the attempt. The login is repeated after every two seconds of waiting, so
  // three updates bring the count from one to four; the fourth wait brings no further try, but the
  // timeout and a closed link.
  for (int i = 0; i < 3; ++i) Pass(2.01);
  EXPECT_EQ(m_link->sent.size(), 4u);
  EXPECT_EQ(m_client.Status(), Status::StatusConnecting);
  Pass(2.01);
  EXPECT_THAT(m_events, ElementsAre(Event{ClientSocketEventType::EventConnectFail, 55},
                                    Event{ClientSocketEventType::EventConnectFail, 20040018},
                                    Event{ClientSocketEventType::EventConnectTimeout, 0}));
  EXPECT_TRUE(m_client.Status() == Status::StatusInit && !m_link->isOpen);
}

TEST_F(RelayClient, ARelayWhoseNameIsLookedUpForLongCanBeJoined) {
  m_link->isLookingUp = true;
  Connect();
  // Twenty seconds of waiting would otherwise end the attempt. The two seconds before a repeat run
  // from the last update that still found the link looking up: 1.9 s is too early for a second
  // login, 2.1 s is not.
  for (int i = 0; i < 10; ++i) Pass(2.01);
  m_link->isLookingUp = false;
  Pass(1.9);
  EXPECT_EQ(m_link->sent.size(), 1u);
  Pass(0.2);
  EXPECT_EQ(m_link->sent.size(), 2u);
  EXPECT_EQ(m_client.Status(), Status::StatusConnecting);
}

TEST_F(RelayClient, AConnectThatFailsDoesNotGoOnBehindItsCallersBack) {
  m_link->canSend = false;
  EXPECT_FALSE(Connect());
  // Three seconds are longer than the wait before a repeat. The link records a datagram even when
  // it reports failure, so the one package is the login that failed.
  Pass(3);
  EXPECT_EQ(m_link->sent.size(), 1u);
  EXPECT_FALSE(m_link->isOpen);
}

TEST_F(RelayClient, TheReadyResultDecidesHowItGoesOn) {
  // A room 50 frames ahead is entered directly, one 51 ahead must first be caught up with. The row
  // with 9 and 9 answers a request for frame 9, but AskToStart asks from frame 0, so the client
  // goes on waiting.
  const struct {
    int32_t roomStatus;
    uint32_t serverFrame, clientFrame, ret;
    Status status;
    BattleClientFinishReason reason = BattleClientFinishReason::NoReason;
  } cases[] = {
      {2, 0, 0, 0, Status::StatusWaitBattle},
      {4, 0, 0, 0, Status::StatusWaitBattle},
      {3, 50, 0, 0, Status::StatusBattle},
      {5, 51, 0, 0, Status::StatusWaitTraceReady},
      {3, 9, 9, 0, Status::StatusWaitBattle},
      {6, 0, 0, 0, Status::StatusFinish, BattleClientFinishReason::SvrRoomStatusFinish},
      {3, 0, 0, 1, Status::StatusFinish, BattleClientFinishReason::SvrRoomReadyError},
  };
  for (const auto& answer : cases) {
    // Every row connects again with the same client, so the finish reached in one row must not
    // show in the next.
    AskToStart();
    AnswerReady(answer.roomStatus, answer.serverFrame, answer.clientFrame, answer.ret);
    EXPECT_EQ(m_client.Status(), answer.status) << &answer - cases;
    EXPECT_EQ(m_client.FinishReason(), answer.reason);
    EXPECT_EQ(m_client.IsWaitOtherReady(), answer.roomStatus == 2);
  }
}

TEST_F(RelayClient, CatchingUpDropsCommandsAndEndsBelowTwentyFramesOfLag) {
  EnterBattle(/*serverFrameId=*/60);
  EXPECT_FALSE(m_client.SendFrameCmdData({}));
  // No frame is run here, so the lag is the server's frame number itself: 20 is not below twenty,
  // 19 is.
  Receive(Broadcast(1, 1, /*svrFrameId=*/20));
  EXPECT_TRUE(m_client.IsTraceReady());
  Receive(Broadcast(1, 1, /*svrFrameId=*/19));
  EXPECT_TRUE(m_client.IsReady());
}

TEST_F(RelayClient, OneCommandOfEachKindWaitsAndThoseBeyondEightGoWithTheNextRequest) {
  EnterBattle();
  // The repeated 3 gets no second place, and the 0 does not outlast the 4, though the later batch,
  // which has no 4, keeps its 0.
  Queue({0, 3, 4, 3});
  BattleFrameCmd tooLong = FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_GM);
  tooLong.Data.Gm.GmString.assign(128, 'x');
  EXPECT_FALSE(m_client.SendFrameCmdData(tooLong));
  EXPECT_THAT(Flush(), ElementsAre(3, 4));
  Queue({0, 1, 2, 3, 5, 6, 7, 8, 9, 10});
  EXPECT_THAT(Flush(), ElementsAre(0, 1, 2, 3, 5, 6, 7, 8));
  EXPECT_THAT(Flush(), ElementsAre(9, 10));
}

TEST_F(RelayClient, OnlyAClientThatHasPlayedGoesOfflineAndItResumesAtItsLastFrame) {
  AskToStart();
  Pass(9);
  EXPECT_TRUE(m_client.IsFirstTryReady());

  EnterBattle();
  Receive(Broadcast(1, 3));
  Pass(2.01);
  EXPECT_TRUE(m_client.IsOfflineAndAutoConnecting());
  Pass(2.01);
  EXPECT_TRUE(m_client.IsOfflineAndAutoConnecting()) << "a host frame was slow, and the relay has not been asked yet";
  // The clock stands at 4.02 s of silence when the relay is asked. Two seconds are granted from
  // there, so 6.01 s is still in time and 6.03 s is too late.
  Pass(1.99);
  EXPECT_TRUE(m_client.IsOfflineAndAutoConnecting()) << "its answer may be on the way";
  Pass(0.02);
  EXPECT_TRUE(m_client.IsOfflined());
  m_client.TryReReadyFromOffline();
  EXPECT_EQ(m_link->sent.back().Body.ReadyBattleReq.ClientFrameId, 3u);
  AnswerReady(5, 3, 3);
  EXPECT_TRUE(m_client.IsReady());
}

TEST_F(RelayClient, ANoticeMakesItGetReadyAgainOrEndsTheRoom) {
  EnterBattle();
  NotifyReReady(3);
  // An update without any passing of time suffices, so the new ready request does not wait for a
  // timer.
  Pass(0);
  EXPECT_EQ(m_link->sent.back().Cmd(), CSRelayCmd::RELAY_READY_BATTLE_REQ);
  NotifyReReady(1);
  EXPECT_EQ(m_client.FinishReason(), BattleClientFinishReason::SvrRoomStatusFinish);
}

}  // namespace
}  // namespace BattleCore
