// Ranked battles as players fight them, against the computer's roles and each other.
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/SecondPlayer.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::UnorderedElementsAre;

// Covers the search for opponents as well as the loading, hence the long limit.
void AwaitMatch(Playthrough& game) {
  game.Await("the match", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; }, 40);
}

// Keeps the order of the list, so a comparison of two results also compares the places.
std::vector<uint64_t> FightersOf(const auto& players) {
  std::vector<uint64_t> ids;
  for (const auto& player : players) ids.push_back(player.RoleID);
  return ids;
}

class NewPvpPlayer : public PlayedGame {
 protected:
  // A new role cannot enter the hall yet. The functions are opened by command, and the restart
  // brings the client up with them.
  void EnterHall() {
    Gm("openfunc 1 101");
    Restart();
    Tap("m_btnJiangHu", "m_itemWLMZ");
  }
};

TEST_F(NewPvpPlayer, FindsOpponentsAndIsPaidForHisBattles) {
  EnterHall();
  Tap("m_btnMatch");
  EXPECT_TRUE(IsShown("m_btnCanleMatch"));
  Await("PvpMatchWaitReadyUI");
  AwaitMatch(*this);
  // He was the only one to ask for a match, so the three others are the computer's.
  EXPECT_EQ(BattleSys::Instance().GetPlayerCnt(), 4);
  // The limit spans a whole battle, in which this player does nothing.
  Await("PvpBattleResultUI", 170);
  EXPECT_EQ(CountOf("PvpBattleResultUIItem"), 4);

  Tap("m_btnAgain");
  EXPECT_TRUE(PvpSys::Instance().IsMatching()) << "without another tap";
  // The new search must be stopped, or another match would begin during the award checks.
  Tap("PvpMainUI/m_btnCanleMatch");
  EXPECT_FALSE(PvpSys::Instance().IsMatching());
  EXPECT_FALSE(IsShown("PvpMatchTipUI"));

  Tap("m_btnDaliy", "ClaimRow[0]/m_btnGet");
  Await("GetRewardUI");
  // After the restart the values below come from the server again and not from what the client
  // remembered.
  Restart();
  EXPECT_EQ(PvpDataMgr::Instance().GetCurDailyBattleNum(), 1);
  EXPECT_EQ(PvpDataMgr::Instance().GetPvpNotifyStatisticData()->HisBattleDataList.size(), 1u);
  EXPECT_EQ(PvpDataMgr::Instance().StateOf(PvpDataMgr::DailyAward{.PvpDailyFuncID = 1, .FuncVal = 1}),
            ClaimState::Taken);
}

class PvpPlay : public PlayedVeteran {
 protected:
  void SetUp() override {
    PlayedVeteran::SetUp();
    Tap("m_btnJiangHu", "m_itemWLMZ");
  }
  // Returns as soon as the battle is loaded; its end is left to the caller.
  void Fight() {
    Tap("m_btnMatch");
    AwaitMatch(*this);
  }
  // Collects what lies about until it raises his level.
  void WalkUntilOffered() {
    constexpr Engine::Vector2 kStick{150, 1118};
    constexpr Engine::Vector2 kWays[] = {{0, -90}, {90, 0}, {0, 90}, {-90, 0}};
    // He walks in four directions by turns, each stretch an eighth of a second longer than the
    // last: 1 second at step 0, 1.5 at step 4. The path widens like a spiral and leads him to
    // ground he has not yet cleared.
    for (int step = 0; step < 60 && !IsShown("PvpLevelUpRandomSkillUI"); ++step) {
      Hold(kStick);
      MoveTo(kStick + kWays[step % 4]);
      Wait(1 + step / 8.0);
      Release();
    }
    // Fails the test if 60 stretches brought no offer, so callers can rely on one being open.
    Await("PvpLevelUpRandomSkillUI");
  }
};

TEST_F(PvpPlay, ADailyAwardThatIsTakenShowsNoProgress) {
  Tap("m_btnDaliy");
  // Rows with a button to get or to go show progress, and taken rows have neither. Equal counts
  // thus mean that no taken row shows any.
  EXPECT_EQ(CountOf("ClaimRow/m_textProgress"), CountOf("ClaimRow/m_btnGet") + CountOf("ClaimRow/m_btnGo"));
  // Without a taken row the comparison above would prove nothing.
  EXPECT_GT(CountOf("ClaimRow/m_goAwarded"), 0);
}

TEST_F(PvpPlay, AFingerThatRestsOnTheStickBeforeTheBattleSteersFromItsStart) {
  Tap("m_btnMatch");
  Await("LoadingUI", 40);
  // The finger goes down while the loading window is up and is not moved again once the battle
  // runs, so any step he takes comes from the resting finger.
  Hold({300, 1000});
  MoveTo({300, 960});
  AwaitMatch(*this);
  Await("m_goArrow");
  const BattleCore::ActorEntity& hero = *BattleSys::Instance().GetMainPlayerEntity();
  const auto start = hero.Position();
  Wait(0.5);
  EXPECT_NE(hero.Position().x.RawValue() + hero.Position().z.RawValue(), start.x.RawValue() + start.z.RawValue());
  Release();
  Wait(0.1);
  EXPECT_FALSE(IsShown("m_goArrow"));
}

TEST_F(PvpPlay, WhoLeavesABattleWaitsForTheNext) {
  Fight();
  Tap("m_btnPause", "m_btnHomePage");
  Await("PvpMainUI");
  TakeTips();
  Tap("m_btnMatch");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("秒后方可再战")));
  EXPECT_FALSE(PvpSys::Instance().IsMatching());
  // Just over a minute outlasts the ban, and the same tap then starts a search.
  Wait(61);
  Tap("m_btnMatch");
  EXPECT_TRUE(PvpSys::Instance().IsMatching());
}

TEST_F(PvpPlay, WhoComesBackInTimeFightsOnAndChoosesWhatHeWasOffered) {
  Fight();
  WalkUntilOffered();
  // Leaves the account while the offer is still open. The sign-in must lead back into the same
  // battle, and the offer must come again without a new level.
  DataCenterSys::Instance().AuthMgr().OnLogoutSuccess();
  Wait(1);
  SignIn("veteran");
  Await("MessageBoxUI");
  Tap("btnOK");
  AwaitMatch(*this);
  EXPECT_EQ(BattleSys::Instance().GetPlayerCnt(), 4);
  Await("PvpLevelUpRandomSkillUI");
  Await("PvpBattleResultUI", 170);
  TakeProblems();  // that many frames ran at once
}

TEST_F(PvpPlay, TheBackKeyThrowsNoOfferAway) {
  Fight();
  WalkUntilOffered();
  // Neither the first press nor a second one may close the offer, since he would lose the skill.
  PressBack();
  PressBack();
  EXPECT_TRUE(IsShown("PvpLevelUpRandomSkillUI"));
}

TEST_F(PvpPlay, AFallThatIsLongOverAsksNothing) {
  Fight();
  LevelMgr::Instance().ShowReliveUI();  // as after missed time, in which he has got up again
  Wait(1.5);
  EXPECT_FALSE(IsShown("ReliveUIPvp"));
}

TEST_F(PvpPlay, NobodyPaysForAReliveThatComesByItselfBeforeTheAnswer) {
  Fight();
  Await("ReliveUIPvp", 150);
  const uint32_t diamonds = CurrentRole()->Diamond();
  // The answer is held back 0.8 seconds. Tapped after 2.3, the payment is answered at about 3.1,
  // when he has already got up by himself, and the last wait runs past that moment.
  Server().Game().Faults() = {.delaySeconds = 0.8};
  Wait(2.3);
  TapAt(PlaceOf("m_btnCost"));
  Wait(1.5);
  EXPECT_FALSE(IsShown("ReliveUIPvp"));
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds);
}

TEST_F(PvpPlay, WhoDoesNotReachItsRelayMayTryAgain) {
  // Changes packages just before they leave the server: the notice to enter the battle gets a port
  // on which nobody listens, and the others pass as they are.
  Server().Game().beforeSending = [](net::CSPkg& package) {
    constexpr int kClosedPort = 9;
    if (package.Head.Cmd != net::CSPvpNotifyEnterBattle::kCmd) return;
    package.Body.Get<net::CSPvpNotifyEnterBattle>().RelayRoomInfo.RelaySvrPort = kClosedPort;
  };
  Tap("m_btnMatch");
  Await("ButtonTipTitleConfirmUI", 40);
  // The hook has to go before the second try, or that one would be sent to the closed port too.
  Server().Game().beforeSending = {};
  Tap("ButtonTipTitleConfirmUI/m_btnClose", "MessageBoxUI/btnOK");
  AwaitMatch(*this);
  TakeProblems();  // that there was no relay
}

TEST_F(PvpPlay, ARefusedResultDoesNotStrandThePlayer) {
  Fight();
  // An error in place of a result still has to end the battle on the client, which otherwise would
  // wait for a window that does not come.
  Act([](StandIn::Player& player) { player.Push(net::CSPvpBattleFinRes{.Result = {.Ret = 1010}}); });
  Await("PvpMainUI");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
}

// The parameter is the command whose package gets lost, so the test runs once without the request
// and once without the answer.
class PvpPlayWithALostPacket : public PvpPlay, public testing::WithParamInterface<uint16_t> {};

TEST_P(PvpPlayWithALostPacket, TheResultComesAlsoWhenTheLineBreaksUnderTheLastRequest) {
  StandIn::GameServer& line = Server().Game();
  // Drops a single package of that command; a repeated one gets through.
  line.Faults() = {.dropNext = 1, .onlyCmd = GetParam()};
  const int battlesBefore = PvpDataMgr::Instance().GetCurDailyBattleNum();
  Fight();
  Await("the end", [&line] { return line.RequestCount(net::CSPvpBattleFinReq::kCmd) > 0; }, 170);
  // Closes the connection after the last request was seen, so the client must connect again and
  // ask once more.
  line.Sessions().front()->Close();
  Await("PvpBattleResultUI", 15);
  // When the answer was lost, the server may have counted the battle before the second request; it
  // must still count just once.
  EXPECT_EQ(PvpDataMgr::Instance().GetCurDailyBattleNum(), battlesBefore + 1);
  TakeProblems();  // that the line was lost
}

INSTANTIATE_TEST_SUITE_P(RequestOrAnswer, PvpPlayWithALostPacket,
                         testing::Values(net::CSPvpBattleFinReq::kCmd, net::CSPvpBattleFinRes::kCmd));

TEST_F(PvpPlay, ABattleThatTheServerHasForgottenIsLeft) {
  Fight();
  // Moves the server's time far ahead, while the client goes on believing in its battle.
  Server().Step(400);  // nobody has been heard in its room
  Await("ButtonTipTitleConfirmUI", 60);
  Tap("ButtonTipTitleConfirmUI/m_btnClose");
  // Closing the question means another try, which fails again and brings it back. Cancel is the
  // way out to the hall.
  Await("the question to be asked again", [this] { return IsShown("ButtonTipTitleConfirmUI"); }, 60);
  Tap("Cancel");
  Await("PvpMainUI");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
  EXPECT_EQ(BattleSys::Instance().PlayerCountCache, 0) << "the next chapter is not a team's";
}

TEST_F(PvpPlay, AnOfferWithoutThreeSkillsGivesWayToTheNext) {
  Fight();
  LevelUpOffers& offers = LevelMgr::Instance().Events().Offers();
  // The offer with two skills comes first in the queue. It must be passed over and must not block
  // the complete one behind it.
  offers.Add({.EventGID = 901, .SkillList = {1, 2}});
  offers.Add({.EventGID = 902, .SkillList = {1, 2, 3}});
  Await("PvpLevelUpRandomSkillUI");
  Tap("m_itemLeft/SkillItem");
  EXPECT_TRUE(IsShown("PvpLevelUpRandomSkillUI")) << "the reels still spin";
  // By now the reels have stopped, and taps count again.
  Wait(1.5);
  // A long touch opens the description, and lifting the finger from it must not count as a choice.
  Hold(PlaceOf("m_itemLeft/SkillItem"));
  Await("SkillTipUI");
  Release();
  EXPECT_TRUE(IsShown("PvpLevelUpRandomSkillUI")) << "he has only read about it";
  Tap("m_itemLeft/SkillItem");
  EXPECT_FALSE(IsShown("PvpLevelUpRandomSkillUI"));
  TakeProblems();  // the battle knows of no such offer
}

TEST_F(PvpPlay, TwoPlayersWhoWaitMeetInOneBattle) {
  SecondPlayer ben(*this, "ben");
  // Ben asks first, so he is already waiting when the other player's request arrives.
  EXPECT_EQ(ben.Role().Refusal(net::CSPvpStartMatchReq{}), "");
  Fight();
  const uint64_t benId = ben.Role().Player().Id();
  // Ben's data in this battle show that the two were put together.
  EXPECT_NE(BattleSys::Instance().GetRunData(benId), nullptr);

  Await("PvpBattleResultUI", 170);
  Wait(1);
  const net::PvpBattleResult seenByBen = ben.PvpResult();
  // Ben reports his own view of the result, and the server's answer has to name the same fighters
  // in the same order.
  const auto answer = ben.Role().Ask<net::CSPvpBattleFinRes>(net::CSPvpBattleFinReq{seenByBen});
  EXPECT_EQ(FightersOf(answer.StatisticResult.PlayerData), FightersOf(seenByBen.PlayerData));
  std::vector<std::string> names;
  for (const uint64_t id : FightersOf(seenByBen.PlayerData)) {
    // The window shows names and no ids, so the ids are translated before the rows are compared in
    // order.
    names.push_back(PvpSys::Instance().GetBattlePlayerData(id)->BaseShowData().RoleName);
  }
  EXPECT_EQ(TextsOf("PvpBattleResultUIItem/m_textName"), names) << "both have seen the same battle";
}

}  // namespace
}  // namespace TzGame
