/*
 * Checks how frames from the relay become battle ticks, and how a player's input goes out to the
 * relay and acts only once it has come back in a frame. The client, the input and the step share
 * one set of frames: arriving frames are put into it, and the step runs them in order. A host
 * frame updates the client first, then the step, then the input, so what the input issues leaves
 * with the client's next update.
 */
#include "BattleCore/levels/input/FProtoUtil.h"
#include "BattleCore/levels/relay/BattleRelayInput.h"
#include "BattleCore/levels/relay/BattleRelayStep.h"
#include "BattleCore/levels/relay/RelayFixture.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

class RelayStep : public RelayFixture {
 protected:
  // The frames go straight into the set, past the client, so it neither counts them nor learns a
  // server frame number from them.
  void Arrive(uint32_t firstFrame, uint32_t lastFrame) {
    for (uint32_t id = firstFrame; id <= lastFrame; ++id) m_frames.ProcessFrameData({id, {}});
  }

  // Takes the whole way through the client, as a broadcast of one frame with one player's command.
  // The host frame of 0.1 s afterwards lets the step run it.
  void ComeBack(uint32_t frame, uint8_t player, const BattleFrameCmd& cmd) {
    CSRelayPkg package = Broadcast(frame, frame);
    package.Body.RelayBroadcastFrameData.FrameList[0].PlayerFrameData = {{{player, {cmd}}}};
    Receive(package);
    TicksAfter(0.1);
  }

  // The ticks that run in the next host frame.
  uint32_t TicksAfter(double seconds) {
    const uint32_t before = m_step.CurrFrameId();
    Pass(seconds);
    m_step.UpdateStep();
    m_input.LateUpdate();
    return m_step.CurrFrameId() - before;
  }

  BattleRelayInput m_input{m_client, m_frames};
  BattleRelayStep m_step{m_client, m_frames};
  // The battle holds pointers to the input and the step, so it is declared after them and
  // destroyed before them.
  TestBattle m_battle{{.input = &m_input, .step = &m_step}};
};

TEST_F(RelayStep, FramesBehindAGapWaitAndMoveUpWhenTheOneBeforeThemHasRun) {
  // Duplicates count once, and only two of the three frames are ready, since 3 came while 2 was
  // not yet in its place. When frame 1 has run, 3 moves up, and the two are now 2 and 3.
  for (const uint32_t id : {2, 1, 3, 3, 1, 2}) Arrive(id, id);
  EXPECT_EQ(m_frames.FrameCountInQueue(), 2);
  m_frames.EndFrame(1);
  EXPECT_EQ(m_frames.FrameCountInQueue(), 2);
  EXPECT_EQ(m_frames.RecvedRunFrameId(), 3u);
  EXPECT_EQ(m_frames.GetFrameData(2).FrameID, 2u);
}

TEST_F(RelayStep, TicksKeepTheirPaceAndNeverRunAheadOfTheFrames) {
  EnterBattle();
  EXPECT_EQ(TicksAfter(0.5), 0u);
  Arrive(1, 1);
  EXPECT_EQ(TicksAfter(0.01), 1u);
  Arrive(2, 2);
  EXPECT_EQ(TicksAfter(0.02), 0u);
  // The last tick was 0.04 s ago, and 0.02 s had been too short. One tick in 0.04 s is the 25 per
  // second expected below.
  EXPECT_EQ(TicksAfter(0.02), 1u);
  EXPECT_NEAR(m_step.RealFps(), 25, 1);
}

TEST_F(RelayStep, TheWindowFollowsABurstUpToItsLimitAndComesDownWhenTheLineIsSteady) {
  EnterBattle();
  const BattleLog log;
  Arrive(1, 12);
  // Of twelve frames four are run at once in a single host frame, although only 0.01 s has passed;
  // eight stay behind for the following ones.
  EXPECT_EQ(TicksAfter(0.01), 4u);
  EXPECT_EQ(m_step.SmoothWindowCount(), 9);
  EXPECT_TRUE(log.Has("relay run too many frame: 4"));
  for (uint32_t id = 13; id < 100; ++id) {
    Receive(Broadcast(id, id));
    // A hair more than a thirtieth of a second, so that rounding can't leave a host frame just
    // short of its tick. The 87 frames sent here and the first 12 make 99, so at the end nothing
    // is left over.
    TicksAfter(1.001 / 30);
  }
  EXPECT_EQ(m_step.SmoothWindowCount(), 1);
  EXPECT_EQ(m_step.CurrFrameId(), 99u);
}

TEST_F(RelayStep, CatchingUpRunsFiftyTicksAFrame) {
  EnterBattle(/*serverFrameId=*/120);
  Arrive(1, 120);
  // A lag of 120 makes the client catch up, and then the pace doesn't hold ticks back: a
  // millisecond is enough for 50, and 50 + 50 + 20 uses up the frames.
  for (const uint32_t ticks : {50, 50, 20, 0}) EXPECT_EQ(TicksAfter(0.001), ticks);
}

TEST_F(RelayStep, TheJoystickMovesTheHeroOnlyWhenItsCommandComesBack) {
  ActorEntity* hero = SpawnHero(m_battle);
  EnterBattle();
  m_input.SetInputMoveCmd(hero, /*touch=*/true, 0);
  Arrive(1, 1);
  TicksAfter(0.04);
  // The first host frame ends with the input handing over its command, the second begins with the
  // client sending it. Frame 1 came back without it, so the hero has not moved.
  TicksAfter(0.04);
  EXPECT_EQ(hero->Position(), TSVector::zero);

  CSRelayOnePlayerFrameCmd own = LastSync().FrameData;
  own.PlayerID = kOwnNumber;
  const CSRelayOnePlayerFrameCmd stranger{99, {FProtoUtil::BuildMoveCmd({18000})}};
  // The command of an unknown player stands first, so its failure must not keep the hero's own
  // from being carried out.
  m_frames.ProcessFrameData({2, {stranger, own}});
  m_input.SetInputMoveCmd(hero, /*touch=*/false, 0);
  const BattleLog log;
  TicksAfter(0.04);
  EXPECT_GT(hero->Position().x, 0);
  EXPECT_TRUE(log.Has("FindPlayerEntity failed: 99"));
  TicksAfter(0.04);
  EXPECT_EQ(LastSync().FrameData.FrameCmdData[0].Type, FrameCmdType::FRAME_CMD_STOP_MOVE);
}

TEST_F(RelayStep, ARevivalAndAChosenSkillAreSentAgainUntilTheyComeBack) {
  ActorEntity* hero = SpawnHero(m_battle);
  // The kinds of command that reach the relay in so many seconds, without those of the joystick.
  const auto sentWithin = [this](double seconds) {
    m_link->sent.clear();
    for (double passed = 0; passed < seconds; passed += 0.1) TicksAfter(0.1);
    std::vector<int> kinds;
    for (const CSRelayPkg& package : m_link->sent) {
      for (const BattleFrameCmd& cmd : package.Body.RelaySyncFrameDataReq.FrameData.FrameCmdData) {
        // The resting joystick sends stop commands of its own, which would drown the kinds looked
        // for.
        if (cmd.Type != FrameCmdType::FRAME_CMD_STOP_MOVE) kinds.push_back(cmd.Type);
      }
    }
    return kinds;
  };
  BattleFrameCmd revival = FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_RELIVE);
  BattleFrameCmd choice = FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_SELECT_RANDOM_SKILL);
  choice.Data.SelectRandomSkill = {.EventGID = 5, .SkillID = 6};

  m_input.SendReliveCmd(hero, 0);  // while the line is down
  EnterBattle();
  m_input.SendSelectRandomSkillCmd(hero, 5, 6);
  m_input.SendSummonPetCmd(hero);
  // The revival was asked for before there was a battle to send it in, so it's absent until its
  // next try. The pet is sent once and not repeated.
  EXPECT_THAT(sentWithin(0.5), UnorderedElementsAre(choice.Type, FrameCmdType::FRAME_CMD_SUMMON_PET));
  EXPECT_THAT(sentWithin(1), UnorderedElementsAre(revival.Type, choice.Type));
  ComeBack(1, kOwnNumber, choice);
  EXPECT_THAT(sentWithin(1), ElementsAre(revival.Type));
  ComeBack(2, kOwnNumber, revival);
  EXPECT_THAT(sentWithin(1.5), IsEmpty());
}

TEST_F(RelayStep, AMoveIsUnderWayUntilItComesBackOrIsGivenUp) {
  ActorEntity* hero = SpawnHero(m_battle);
  PlayerCreateParam mate = NewHero();
  mate.roleId = 2;
  SpawnHero(m_battle, mate);
  EnterBattle();
  m_input.SendUseLingQiSkillCmd(hero, 1);
  const BattleFrameCmd strike = FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_USE_LIGNQI_SKILL);
  // Number 3 is the mate's, so the same kind of command from him doesn't end the hero's wait.
  ComeBack(1, 3, strike);
  EXPECT_TRUE(m_input.IsMoveUnderWay());
  ComeBack(2, kOwnNumber, strike);
  EXPECT_FALSE(m_input.IsMoveUnderWay());

  m_input.SendUseLingQiSkillCmd(hero, 1);
  // Only the clock and the client move on here, and no answer comes: the move is still awaited
  // after 1.4 s and given up by 1.6 s.
  Pass(1.4);
  EXPECT_TRUE(m_input.IsMoveUnderWay());
  Pass(0.2);
  EXPECT_FALSE(m_input.IsMoveUnderWay()) << "its datagram may be lost";
}

}  // namespace
}  // namespace BattleCore
