// Teams as players make and lead them: with the computer's roles, and with a second real player.
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/relay/RelayBattleMgr.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameProto/BattleCore/FrameCmdType.h"
#include "GameProto/net/CSActLogoutReq.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/net/TeamMessages.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/SecondPlayer.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/play/Hooks.h"
#include "standin/services/level/ChapterRun.h"
#include "standin/services/level/LevelEvents.h"
#include "standin/services/level/StageCheck.h"
#include "standin/services/relay/ComputerFighters.h"

namespace TzGame {
namespace {

using BattleCore::FrameCmdType;
using ResDef::LevelDifficultType;
using testing::Contains;
using testing::HasSubstr;

// The shared steps of leading a team. Inviting works from the page of an elite chapter, so
// ChooseElite comes before InviteFriend, and TeamUp does both and waits for the team.
class TeamPlay : public PlayedVeteran {
 protected:
  void ChooseElite() { Tap("m_btnInfo", "m_itemElite", "m_btnSelect"); }
  // Opens the list of friends and taps the button in the given row, counted from 0. It doesn't
  // wait for an answer.
  void InviteFriend(int row) {
    Tap("m_itemMakeTeam/m_btnInvite");
    Tap(Format("InviteTeammateUIItem[{0}]/m_btnOperation", row));
  }
  // He is asked, and comes along after a moment.
  void TeamUp() {
    ChooseElite();
    InviteFriend(0);
    Await("his answer", [] { return TeamSys::Instance().IsInTeam(); });
  }
  static LevelDifficultType Difficult() { return SelectChapterDataMgr::Instance().CurSelectDiffcult(); }
};

TEST_F(TeamPlay, ACaptainWinsAnEliteChapterWithAFriend) {
  TeamUp();
  EXPECT_FALSE(IsShown("InviteTeammateUI"));
  EXPECT_TRUE(IsShown("m_imgSelfCaptain"));
  Tap("m_btnEnter");
  for (int stage = 1; stage <= 10; ++stage) {
    // Accepts later statuses too, in case the stage has already moved on when it is first looked
    // at.
    Await("the stage", [] { return LevelMgr::Instance().Status() >= LevelStatus::StatusLoaded; });
    EXPECT_EQ(BattleSys::Instance().GetPlayerCnt(), 2);
    StagePlay::WinStage(*this);
    if (stage == 1) {  // luck mustn't decide
      // Parentheses matter here: std::vector(40, 21) holds forty times 21, while braces would make
      // a list of the two numbers.
      Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::vector(40, 21)); });
      Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::vector(40, 23)); });
    }
    StagePlay::PassGate(*this);
  }
  Await("BattleResultUIMulti");
  EXPECT_EQ(TextOf("m_textStage"), "10");
  EXPECT_EQ(CountOf("BattleResultPlayerItem"), 2);
  Tap("m_btnClose");
  // The team outlasts the chapter, while the count of players cached for the battle is back at 0.
  EXPECT_TRUE(TeamSys::Instance().IsInTeam());
  EXPECT_EQ(BattleSys::Instance().PlayerCountCache, 0);
}

TEST_F(TeamPlay, AMateUrgesTheCaptainOrLeaves) {
  Gm("teaminvite");
  EXPECT_EQ(TextOf("m_textTeamInviteNum"), "（1）");
  Tap("m_btnTeamInvite", "m_btnAccept");
  EXPECT_FALSE(IsShown("m_btnTeamInvite"));
  Tap("m_itemMakeTeam/m_btnInvite");
  // For a mate this button opens the captain's details instead of ending the team; for a captain
  // it does end it, as a later test shows.
  Tap("m_btnTeamKick", "PlayerDetailUI/m_btnClose");
  EXPECT_TRUE(TeamSys::Instance().IsInTeam()) << "he is no captain, and a refusal changes nothing";
  EXPECT_EQ(Difficult(), LevelDifficultType::DifficultElite);
  // The second tap comes too soon after the first and earns a tip instead of another reminder.
  Tap("m_btnUrge", "m_btnUrge");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("催过")));
  // The mate does nothing to begin the battle; after the urging it is the captain who starts it.
  Await("the battle", [] { return BattleSys::Instance().IsInBattle(); });
  StagePlay::Fight(*this, 1);
  Tap("m_btnPause", "m_btnHomePage");
  Await("BattleResultUIMulti");
  Tap("m_btnClose");

  Tap("m_btnLeave", "Confirm");
  EXPECT_FALSE(TeamSys::Instance().IsInTeam());
  EXPECT_TRUE(IsShown("m_btnEnter"));
}

// Tests a tap that comes just after the team has ended, when another button may have moved to the
// same spot. It does so once as a mate, on m_btnUrge, and once as a captain, on m_btnTeamKick.
TEST_F(TeamPlay, WhoTapsATeamsButtonAsHisMateLeavesHitsNoneThatTakesItsPlace) {
  SecondPlayer ben(*this, "ben");
  const uint64_t benId = ben.Role().Player().Id();
  const uint64_t veteranId = Server().RolesOnline().front()->Base().RoleID;
  Server().RunGm(ben.Role().Role(), "setlevel 45");
  Server().RunGm(ben.Role().Role(), "finchapter 3");
  // Notes the button's place while it is still there, lets Ben leave, and then presses that place
  // instead of looking the button up by name. The lambda returns nothing, as ASSERT_EQ requires,
  // and a failed one leaves the lambda alone and not the whole test.
  const auto tapAsHeLeaves = [&](const char* button) {
    const auto place = PlaceOf(button);
    ASSERT_EQ(ben.Role().Refusal(net::CSLeaveBattleTeamReq{}), "");
    Await("the end of the team", [] { return !TeamSys::Instance().IsInTeam(); });
    Hold(place);
    Release();
    Wait(1);
  };

  ASSERT_EQ(ben.Role().Refusal(net::CSInviteFriendBattleReq{.RoleID = veteranId, .Chapter = {1, 2}}), "");
  Await("m_btnTeamInvite");
  Tap("m_btnTeamInvite", "m_btnAccept");
  tapAsHeLeaves("m_btnUrge");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle()) << "alone, for his own stamina";

  // Now the veteran invites and leads, which gives him the captain's button.
  TeamNetMsgMgr::Instance().InviteFriendBattleReq(benId, 1, LevelDifficultType::DifficultElite, 13);
  // The invitation has to reach the server before Ben can accept it, and the request above doesn't
  // wait for that.
  Wait(0.5);
  ASSERT_EQ(ben.Role().Refusal(net::CSAccpetInviteBattleReq{.RoleID = veteranId, .Chapter = {1, 2}}), "");
  Await("the team", [] { return TeamSys::Instance().IsInTeam(); });
  Tap("m_itemMakeTeam/m_btnInvite");
  tapAsHeLeaves("m_btnTeamKick");
  EXPECT_FALSE(FriendMgr::Instance().IsInBlackList(benId));
}

TEST_F(TeamPlay, ChaptersThatTheTeamCannotFollowPartIt) {
  TeamUp();
  // Cancel keeps both the team and the page for choosing, so m_btnSelect can be tapped again
  // below, this time with Confirm.
  Tap("m_btnInfo", "m_itemNormal", "m_btnSelect", "Cancel");
  EXPECT_TRUE(TeamSys::Instance().IsInTeam());
  Tap("m_btnSelect", "Confirm");
  EXPECT_FALSE(TeamSys::Instance().IsInTeam());
  EXPECT_EQ(Difficult(), LevelDifficultType::DifficultNormal);

  TeamUp();
  Tap("m_itemMakeTeam/m_btnInvite", "m_btnTeamKick");
  EXPECT_FALSE(TeamSys::Instance().IsInTeam());
  TeamUp();
  // A restart outside a chapter parts the team. With a chapter under way the mate is kept, as a
  // later test shows.
  Restart();
  EXPECT_FALSE(TeamSys::Instance().IsInTeam());
}

TEST_F(TeamPlay, ARefusalIsToldAndTheNextInvitationIsFree) {
  ChooseElite();
  Tap("m_itemMakeTeam/m_btnInvite");
  const std::string name = TextOf("InviteTeammateUIItem[3]/m_textName");
  Tap("InviteTeammateUIItem[3]/m_btnOperation");
  EXPECT_TRUE(IsShown("m_textCountDown"));
  EXPECT_THAT(TextOf("InviteTeammateUIItem[3]/m_textOperation"), HasSubstr("S)"));
  // Clears the tips that have gathered so far, so the refusal must be among those of the next
  // seconds.
  TakeTips();
  Wait(4);
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("婉拒")));
  EXPECT_EQ(TextOf("InviteTeammateUIItem[3]/m_textOperation"), "邀请");
}

TEST_F(TeamPlay, AChapterLeftOpenGoesOnWithTheMateAfterARestart) {
  TeamUp();
  Tap("m_btnEnter");
  Await("the stage", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; });
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  // Read after the gate, so it names the map of the second stage. Finding the same one after the
  // restart shows that the chapter didn't begin anew.
  const uint32_t mapId = LevelMgr::Instance().GetCurMapId();
  StagePlay::Fight(*this, 1);

  Restart();
  Await("MessageBoxUI");
  Tap("btnOK");
  Await("the stage", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; });
  EXPECT_EQ(LevelMgr::Instance().GetCurMapId(), mapId);
  EXPECT_EQ(BattleSys::Instance().GetPlayerCnt(), 2);
  StagePlay::WinStage(*this);
}

// Builds on PlayedGame instead of the veteran, and raises the role by commands. The mate is made
// much stronger than the hero, so he can win after the hero has fallen.
TEST_F(PlayedGame, AMateWhoWinsAloneTakesTheFallenAlong) {
  constexpr uint64_t kStrongRole = 900019;
  // The hook sees the battle data of other players too, hence the comparison of ids. It is set
  // before the chapter starts, so that the mate enters with the raised values.
  StandIn::OnBattleData(Server(), [](const StandIn::Player& player, net::CSBattleLevelPlayData& hero) {
    if (player.Id() != kStrongRole) return;
    hero.AttrData.MaxHP *= 5;
    hero.AttrData.Damage *= 5;
  });
  Gm("setlevel 30");
  Gm("finchapter 3");
  TeamNetMsgMgr::Instance().InviteFriendBattleReq(kStrongRole, 1, LevelDifficultType::DifficultElite, 13);
  Await("his answer", [] { return TeamSys::Instance().IsInTeam(); });
  StagePlay::StartChapter(*this, 1, LevelDifficultType::DifficultElite);
  StagePlay::JumpToStage(*this, 3);
  // Changes the hero in the chapter's record on the server. He enters the next stage with one
  // point of health and falls quickly.
  Act([](StandIn::Player& player) { player.Kept<StandIn::ChapterRun>().hero.state.Hp = 1; });
  StagePlay::JumpToStage(*this, 5);
  StagePlay::Die(*this);
  ASSERT_TRUE(IsShown("ReliveUI"));
  // The hero can't help any more, so the mate gets up to 100 seconds. The client's own level must
  // then count as finished and take its offer of revival away.
  Await("the mate's win", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusFinStage; }, 100);
  EXPECT_FALSE(IsShown("ReliveUI"));
  StagePlay::PassGate(*this);
  Await("BattleResultUIMulti");
}

// Compares how often the computer's mate uses skills with and without Mp. The real chapter just
// supplies a valid record of a battle; the counting happens outside the running game.
TEST_F(TeamPlay, TheComputersMateUsesTheSkillsThatHeCanPayFor) {
  TeamUp();
  const uint64_t mateId = TeamSys::Instance().GetTeammateRoleId();
  Tap("m_btnEnter");
  Await("the stage", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; });
  StagePlay::JumpToStage(*this, 3);
  net::CSBattleLevelStartParam battle;
  // Copies the record out of the server's state, so it can be changed freely afterwards. Progress
  // is set by hand to the stage that was jumped to.
  Act([&](StandIn::Player& player) {
    const StandIn::ChapterRun& run = player.Kept<StandIn::ChapterRun>();
    battle = StandIn::StartRecordOf(run.open.push);
    battle.Progress = run.stage;
  });
  // Plays 300 frames with a new ComputerFighters, so that no call inherits anything from the one
  // before. The amount of Mp is all that differs between two calls.
  const auto countSkills = [&](int mp) {
    for (net::CSBattleLevelPlayData& player : battle.PlayerData) player.ActorRunData.Mp = mp;
    StandIn::ComputerFighters mate(battle, {mateId}, 0);
    int count = 0;
    for (uint32_t tick = 1; tick <= 300; ++tick) {
      BattleCore::CSRelaySyncOneFrameData frame = {.FrameID = tick};
      mate.Play(frame);
      for (const auto& player : frame.PlayerFrameData) {
        // Counts the commands of the type for skills; the last argument makes std::ranges::count
        // compare just the Type of each one.
        count += static_cast<int>(std::ranges::count(player.FrameCmdData,
                                                     static_cast<uint8_t>(FrameCmdType::FRAME_CMD_SKILL),
                                                     &BattleCore::BattleFrameCmd::Type));
      }
    }
    return count;
  };
  // Compares the two counts instead of naming numbers, so the test doesn't depend on how many
  // skills the fighter manages in 300 frames.
  EXPECT_GT(countSkills(100), countSkills(0));
}

// A team of two real players, in which Ben is the captain and the veteran, played through the
// client, is his mate. After SetUp both are in the first stage of the chapter. Ben acts through
// requests to the server, whose empty refusal means that it has agreed.
class TwoPlayers : public TeamPlay {
 protected:
  explicit TwoPlayers(LevelDifficultType difficulty = LevelDifficultType::DifficultElite)
      : chapter{1, static_cast<int>(difficulty)} {}

  // The order matters: the game must run before Ben can join it, Ben needs level and chapters
  // before he invites, and the veteran must have accepted before Ben starts the chapter.
  void SetUp() override {
    TeamPlay::SetUp();
    player.emplace(*this, "ben");
    Server().RunGm(Ben().Role(), "setlevel 45");
    Server().RunGm(Ben().Role(), "finchapter 3");
    Server().RunGm(Ben().Role(), "additem 2102");  // hell's entry
    // The veteran accepts Ben's invitation, and Ben leads.
    const uint64_t veteran = Server().RolesOnline().front()->Base().RoleID;
    ASSERT_EQ(Ben().Refusal(net::CSInviteFriendBattleReq{.RoleID = veteran, .Chapter = chapter}), "");
    Await("m_btnTeamInvite");
    Tap("m_btnTeamInvite", "m_btnAccept");
    ASSERT_EQ(Ben().Refusal(net::CSStartChapterReq{chapter}), "");
    AwaitStage(0);
  }
  ServedRole& Ben() { return player->Role(); }
  // Stages count from 0 here, so AwaitStage(1) means the second. Number and status are checked
  // together: the status alone would also fit the stage that is being left.
  void AwaitStage(int stage, double maxSeconds = 30) {
    Await(
        "the stage",
        [=] {
          return BattleSys::Instance().GetCurProcess() == stage &&
                 LevelMgr::Instance().Status() == LevelStatus::StatusLoaded;
        },
        maxSeconds);
  }
  // The veteran wins through the client. Ben's fight is followed by SecondPlayer, and his win may
  // be reported once IsStageWon says so.
  void BothWin() {
    StagePlay::WinStage(*this);
    Await("Ben's win", [this] { return player->IsStageWon(); });
    EXPECT_EQ(player->ReportWin(), "");
  }

  const net::ChapterInfo chapter;
  // Optional, because Ben can't be made before the game runs in SetUp, and because a test can
  // reset it to let him vanish.
  std::optional<SecondPlayer> player;
};

TEST_F(TwoPlayers, WinTogetherAndWaitForEachOtherInTheGate) {
  BothWin();
  // Ben goes to the gate first, and the client shows the countdown while he waits for the veteran.
  EXPECT_EQ(Ben().Refusal(net::CSLevelOpenNextStageReq{}), "");
  Await("NextStageCountDownUI");
  StagePlay::PassGate(*this);
  AwaitStage(1);

  // He has lost his line, and joins the same fight again from its start.
  EXPECT_EQ(Ben().Refusal(net::CSContinueChapterReq{}), "");
  BothWin();
  StagePlay::PassGate(*this);
  AwaitStage(2);  // Ben has stayed behind, and comes along in the end
  // Just the expected timeout of waiting for Ben may be among the problems. Each would also accept
  // an empty list.
  EXPECT_THAT(TakeProblems(), testing::Each(HasSubstr("StatusWaitGoNext timeout")));
  EXPECT_EQ(BattleSys::Instance().GetPlayerCnt(), 2);

  // Ben finishes the chapter for himself. His result still lists both players, but from the next
  // stage on the veteran is alone and has left the relay.
  EXPECT_EQ(Ben().Ask<net::CSFinChapterRes>(net::CSFinChapterReq{}).PlayerStatDataList.size(), 2u);
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  AwaitStage(3);
  EXPECT_EQ(BattleSys::Instance().GetPlayerCnt(), 1);
  EXPECT_FALSE(BattleSys::Instance().RelayMgr().IsInRelayBattle()) << "the closed room would be called a lost line";
}

TEST_F(TwoPlayers, OneWhoIsGoneHoldsNobodyUp) {
  BothWin();
  // Taken before the reset, because Ben() reads the optional that is emptied next. The server's
  // role is still used further down.
  StandIn::Role& gone = Ben().Role();
  player.reset();
  StagePlay::PassGate(*this);
  // Five seconds instead of the usual thirty, so waiting for the missing mate would fail here.
  AwaitStage(1, 5);

  // Nor does a box that he would find if he came back.
  Server().RunGm(gone, "addevent 1");
  StagePlay::WinStage(*this);
  const uint32_t winTime = Server().Now();
  StagePlay::PassGate(*this);
  AwaitStage(2);
  EXPECT_LT(Server().Now(), winTime + 15);
  EXPECT_THAT(TakeProblems(), testing::Each(HasSubstr("StatusWaitGoNext timeout")));
}

TEST_F(TwoPlayers, WhoLogsOutBesideAnOpenBoxHoldsNobodyUp) {
  Server().RunGm(Ben().Role(), "addevent 1");
  BothWin();
  // Ask returns with the server's answer, so the logout is done before the time is taken. From
  // then on the next stage must come within 15 seconds.
  Ben().Ask<net::CSActLogoutRes>(net::CSActLogoutReq{});
  const uint32_t logoutTime = Server().Now();
  StagePlay::PassGate(*this);
  AwaitStage(1);
  EXPECT_LT(Server().Now(), logoutTime + 15);
}

TEST_F(TwoPlayers, WhoIsToldWhenItGoesOnGoesOnThenAlsoWhenHisMateHasGivenUp) {
  BothWin();
  EXPECT_EQ(Ben().Refusal(net::CSLevelOpenNextStageReq{}), "");
  Await("NextStageCountDownUI");
  // Ben gives up after the countdown has been announced. The veteran doesn't go to the gate, and
  // still the next stage must open, with him alone.
  Ben().Ask<net::CSFinChapterRes>(net::CSFinChapterReq{});
  AwaitStage(1);
  EXPECT_EQ(BattleSys::Instance().GetPlayerCnt(), 1);
}

TEST_F(TwoPlayers, WhoseLineIsLostFindsHisBoxAgainAndIsToldWhenItGoesOn) {
  Gm("addevent 1");
  BothWin();
  StandIn::GameServer& line = Server().Game();
  // Refusing new connections comes before the closing. Otherwise the client could be back at once
  // and would not miss the message that Ben goes on.
  line.SetAccepting(false);
  line.Sessions().front()->Close();  // the veteran's, as he came first
  EXPECT_EQ(Ben().Refusal(net::CSLevelOpenNextStageReq{}), "");
  Wait(3);
  line.SetAccepting(true);
  Await("NextStageCountDownUI", 12);
  // Still the first stage: the time without a line has not cost the veteran his box, which he can
  // open before the countdown ends.
  EXPECT_EQ(BattleSys::Instance().GetCurProcess(), 0);
  StagePlay::MeetEncounter(*this);
  EXPECT_TRUE(IsShown("LevelEventOpenBoxUI"));
  AwaitStage(1);
  TakeProblems();  // that the line was lost
}

// The same pair in a hell chapter. The difficulty goes to the base class's constructor, because
// SetUp already uses it for Ben's invitation and for the start.
class TwoInHell : public TwoPlayers {
 protected:
  TwoInHell() : TwoPlayers(LevelDifficultType::DifficultHell) {}
};

// The veteran leaves the choice of skills open while Ben wins and goes on. The next stage must
// begin all the same, and the veteran must have four skills in it.
TEST_F(TwoInHell, WhoStillChoosesWhenHisMateGoesOnHasHisFirstSkills) {
  Await("HellLevelLearnSkillUI", 20);
  Await("Ben's win", [this] { return player->IsStageWon(); });
  EXPECT_EQ(player->ReportWin(), "");
  EXPECT_EQ(Ben().Refusal(net::CSLevelOpenNextStageReq{}), "");
  AwaitStage(1);
  Tap("m_btnPause");
  EXPECT_EQ(CountOf("PauseUI/SkillItem"), 4);
}

}  // namespace
}  // namespace TzGame
