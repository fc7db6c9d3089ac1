/*
 * Follows a player's commands from the input through the tick into the record, and from there into
 * a second battle. A live input feeds m_game, which records what it runs. The record is then
 * either written out whole and replayed, or passed on tick by tick to a twin. Both ways must end
 * in the same state, so a command that runs but is not recorded, or the reverse, would break them.
 * Other tests cover the limits on what may be sent.
 */
#include <gmock/gmock.h>

#include "BattleCore/kernel/battle/BattleVisitStep.h"
#include "BattleCore/kernel/debug/BattleDebugerCheck.h"
#include "BattleCore/kernel/debug/BattleGmMgr.h"
#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "BattleCore/levels/input/BattleSimulateInput.h"
#include "BattleCore/levels/input/BattleStepInput.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

// A recorded battle with one player.
struct Game {
  // The input must outlive the battle, which keeps using it. Commands can be given for the hero
  // only once his command manager exists.
  explicit Game(BattleInput& input, BattleStep* step = nullptr)
      : battle({.start = {.LevelType = LevelLogicType::NormalLevelType, .m_needRecordInputSet = true},
                .input = &input,
                .step = step}),
        hero(battle.Spawn({.type = ActorEntityType::eGamePlayer, .side = ActorEntitySide::SideAtk})) {
    input.CreatePlayerCmdMgr(hero->ActorID);
    // Registered in each Game, so a recorded "hurt 5000" has the same effect in a replay. The
    // handler keeps this object's address, so a Game must not be moved.
    battle.Core().GmMgr().RegCmd("hurt", [this](ActorEntity* actor, const std::vector<std::string>& params) {
      battle.Hit(actor, std::stoi(params.at(0)));
    });
  }

  InputCmdDataSet& Record() const { return battle.Core().InputSet(); }

  bool Equals(const Game& other) const {
    return BattleDebugerCheck::CheckBattleSync(battle.Core(), other.battle.Core()) == BattleDebugerCheckResult::CheckOK;
  }

  TestBattle battle;
  ActorEntity* hero;
};

class BattleInputTest : public testing::Test {
 protected:
  // Walks in a curve, dies, is revived and is hurt again.
  void Play() {
    // The joystick is held in seven of ten ticks and turns by 3 degrees a tick, up to 180. The
    // 5000 damage kills him in tick 20, and the revival in tick 30 restores all 1000 HP, so 123
    // damage leaves 877.
    for (uint16_t tick = 1; tick <= 60; ++tick) {
      m_input.SetInputMoveCmd(m_game.hero, tick % 10 < 7, tick * 300);
      if (tick == 20) m_input.SendGmCmd("hurt 5000", m_game.hero);
      if (tick == 30) m_input.SendReliveCmd(m_game.hero, 0);
      if (tick == 40) m_input.SendGmCmd("hurt 123", m_game.hero);
      m_game.battle.Tick();
    }
    ASSERT_EQ(m_game.hero->Data->HP(), 877);
  }

  TestDriver m_driver;
  BattleRuntimeInput m_input;
  Game m_game{m_input};
};

TEST_F(BattleInputTest, TheJoystickMovesInTheTicksInWhichItIsHeld) {
  m_input.SetInputMoveCmd(m_game.hero, /*touch=*/true, 9000);
  m_game.battle.Tick(10);
  m_input.SetInputMoveCmd(m_game.hero, /*touch=*/false, 0);
  m_game.battle.Tick(10);
  EXPECT_NEAR(m_game.hero->Position().z.AsFloat(), 1, 0.3);
  EXPECT_NEAR(m_game.hero->Position().x.AsFloat(), 0, 0.001);
  EXPECT_EQ(m_game.hero->CurrState(), ActorStateID::Idle);
  // Only the ten ticks with the stick held leave a frame; the idle ones are not recorded.
  EXPECT_EQ(m_game.Record().PlayerSets()[0].Frames().size(), 10u);
}

TEST_F(BattleInputTest, AWrittenRecordReplaysToTheSameEndAndStopsThere) {
  Play();
  PbWriteBuf out(1024);
  int32_t moveCount = 0;
  ASSERT_TRUE(m_game.Record().ToSerilizeData(out, moveCount));
  PbReadBuf in(out.getUsedBytes());
  InputCmdDataSet record;
  ASSERT_TRUE(record.FromSerilizeData(in));

  BattleSimulateInput input;
  BattleVisitStep step;
  // Both take the same record: the input reads the commands from it and the step learns when to
  // stop. They are bound before the battle is built on them.
  input.BindRelayData(record);
  step.BindSource(record);
  Game replay(input, &step);
  // Asks for more steps than the 60 recorded, and the rest must do nothing.
  for (int32_t i = 0; i < 100; ++i) step.UpdateStep();
  EXPECT_EQ(step.CurrFrameId(), 60u);
  EXPECT_TRUE(replay.Equals(m_game));
  EXPECT_EQ(replay.battle.Core().GetCurrSnap(), m_game.battle.Core().GetCurrSnap());
}

TEST_F(BattleInputTest, ASecondBattleFollowsTickByTick) {
  BattleStepInput input;
  Game twin(input);
  // Runs after each tick of the first battle, once its commands are recorded, and hands just that
  // tick to the twin. The lambda refers to locals, so m_game must not tick after they are gone.
  m_game.battle.Step().SetLateStepAction([&](uint32_t frameId) {
    PbWriteBuf out(1024);
    m_game.Record().GetCurrStepSerilizeData(frameId, out);
    PbReadBuf in(out.getUsedBytes());
    EXPECT_TRUE(input.SetFrameInputData(&in));
    twin.battle.Tick();
    EXPECT_TRUE(twin.Equals(m_game)) << frameId;
  });
  Play();

  const TSVector end = twin.hero->Position();
  // The stick was held in tick 60, so the twin was still being moved. Without new data he must
  // stand still.
  twin.battle.Tick();
  EXPECT_EQ(twin.hero->Position(), end) << "a step's commands are used once";
}

TEST_F(BattleInputTest, ACommandGivenInsideATickRunsAndIsRecordedInTheNext) {
  m_game.battle.Logic().onUpdate = [&] {
    // Sent in the middle of tick 1, after that tick's commands were taken. It must be recorded
    // under tick 2, where it runs, or a replay would run it too early.
    if (m_game.battle.Step().CurrFrameId() == 1) m_input.SendGmCmd("hurt 1", m_game.hero);
  };
  m_game.battle.Tick(3);
  EXPECT_EQ(m_game.hero->Data->HP(), 999);
  EXPECT_EQ(m_game.Record().PlayerSets()[0].Frames().at(0).m_frameId, 2u);
}

TEST_F(BattleInputTest, TheCommandsOfATickThatFailsAreRecorded) {
  BattleLog log;
  // A root of a negative number makes the tick fail. The command ran before that and has changed
  // the HP, so the record needs it all the same.
  m_game.battle.Logic().onUpdate = [] { FP::Sqrt(-1); };
  m_input.SendGmCmd("hurt 1", m_game.hero);
  m_game.battle.Tick();
  EXPECT_EQ(m_game.hero->Data->HP(), 999);
  EXPECT_EQ(m_game.Record().OtherCmdCount(m_game.hero->ActorID), 1u);
}

TEST_F(BattleInputTest, WhatCannotRunIsNotRecorded) {
  BattleLog log;
  m_driver.tables.PutJson<SkillBaseConfg>(R"([{"SkillID": 5, "CostMP": 1}])");
  // The skill costs 1 MP, which the hero does not have.
  EXPECT_EQ(m_input.SendSkillCmd(m_game.hero, 5), SendCmdResult::NotReady);
  EXPECT_EQ(m_input.SendSkillCmd(nullptr, 5), SendCmdResult::NoActor);
  // The text is 6 + 122 = 128 characters long, too long to be taken.
  EXPECT_EQ(m_input.SendGmCmd("hurt 1" + std::string(122, ' '), m_game.hero), SendCmdResult::Dropped);
  // This actor has no command manager, since Game made one for the hero alone.
  m_input.SendGmCmd("hurt 1", m_game.battle.Spawn());
  m_game.battle.Tick();
  EXPECT_EQ(m_game.Record().OtherCmdCount(m_game.hero->ActorID), 0u);
  EXPECT_TRUE(log.Has("ctrl actor is null"));
}

TEST_F(BattleInputTest, TheRecordStaysWritableAndKeepsRoomForRevivals) {
  std::map<SendCmdResult, int32_t> taps, revivals;
  for (int32_t i = 0; i < 120; ++i) {
    ++taps[m_input.SendSummonPetCmd(m_game.hero)];
    if (i % 7 == 0) m_game.battle.Tick();
  }
  for (int32_t i = 0; i < 15; ++i) ++revivals[m_input.SendReliveCmd(m_game.hero, 0)];
  m_game.battle.Tick();
  // A record holds at most 100 commands besides moves. Other commands stop at 90, which keeps ten
  // places for revivals. If more taps got through, the revivals would push the record past its
  // limit and it could no longer be written.
  EXPECT_EQ(std::pair(taps[SendCmdResult::Sent], revivals[SendCmdResult::Sent]), std::pair(90, 10));
  PbWriteBuf out(2048);
  int32_t moveCount = 0;
  EXPECT_TRUE(m_game.Record().ToSerilizeData(out, moveCount));
}

TEST_F(BattleInputTest, PvpHasNoLimitBecauseItsRecordIsNeverSent) {
  m_game.battle.Context().IsPvpBattle = true;
  for (int32_t i = 0; i < 120; ++i) ASSERT_EQ(m_input.SendSummonPetCmd(m_game.hero), SendCmdResult::Sent) << i;
}

}  // namespace
}  // namespace BattleCore
