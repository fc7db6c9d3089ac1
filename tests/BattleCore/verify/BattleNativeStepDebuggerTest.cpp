/*
 * Runs a battle beside the debugger that checks it, and then judges forged reports about its end.
 * Begin builds the battle from the start parameters, gives both to the debugger, and has it called
 * after every tick, where it compares its own run of the same battle and counts the ticks that
 * agree. Changes to the start must therefore be made before Begin. For the verdicts, a report is
 * filled from the battle's real state and altered in one or two places before it is checked.
 */
#include "BattleCore/verify/BattleNativeStepDebugger.h"

#include <gmock/gmock.h>

#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "BattleCore/verify/BattleReport.h"
#include "GameProto/net/CSBattlePlayerRunCheckData.h"
#include "Support/BattleCore/GameActors.h"
#include "Support/QorProtoBase/BaseLogCapture.h"

namespace BattleCore {
namespace {

class WatchedStage : public testing::Test {
 protected:
  WatchedStage() {
    m_driver.UseSampleMap();
    m_start.m_playerCreateParam[0].m_baseAttrData.Damage = 200;
  }

  void Begin() {
    m_battle.emplace(TestBattleOptions{.seed = 5, .start = m_start, .gameRules = true, .input = &m_input});
    // The debugger must know the battle and its start before the first tick calls StepNext, so the
    // action is set only afterwards.
    m_debugger.Init(m_battle->Core(), m_start);
    m_battle->Step().SetLateStepAction([this](uint32_t frameId) { m_debugger.StepNext(m_battle->Core(), frameId); });
  }

  ActorEntity* Hero() { return m_battle->Actors().GetPlayerEntityList().front(); }

  void PlayToTheEnd() {
    // The limit turns a battle that never ends into a failure instead of a hang. The joystick is
    // held for 10 of every 90 ticks, and its direction grows by 100 each tick until it starts
    // again after 360.
    for (int tick = 0; tick < 3'600 && !m_battle->Context().IsBattleFinish; ++tick) {
      m_input.SetInputMoveCmd(Hero(), /*touch=*/tick % 90 < 10, tick % 360 * 100);
      m_battle->Tick();
    }
    // A failed ASSERT leaves only this helper, not the test that called it.
    ASSERT_TRUE(m_battle->Context().IsBattleFinish);
  }

  TestDriver m_driver;
  BaseLogCapture m_log;
  StartLevelParam m_start{.LevelType = LevelLogicType::NormalLevelType,
                          .m_levelID = 1,
                          .m_mapID = 1,
                          .m_needRecordInputSet = true,
                          .m_playerCreateParam = {NewHero()}};
  BattleRuntimeInput m_input;
  BattleNativeStepDebugger m_debugger;
  // Declared last and so destroyed first, while the input and the debugger that it refers to still
  // exist.
  std::optional<TestBattle> m_battle;
};

TEST_F(WatchedStage, TheShadowAgreesUpToTheDecidingTickEvenWithAWeakenedBoss) {
  m_start.m_customBossParam = {.IsWeak = 1, .WeakRatio = FP::One / 4};
  Begin();
  PlayToTheEnd();
  const uint32_t decidingTick = m_battle->Core().CurrFrameId();
  // Ticks after the decision are no longer compared, so these five must not raise the count.
  m_battle->Tick(5);
  EXPECT_EQ(m_debugger.AgreedTickCount(), decidingTick);
}

TEST_F(WatchedStage, AChangeThatNoCommandMadeIsReportedInItsTick) {
  Begin();
  m_battle->Tick(10);
  // The HP is set past the input, so the debugger's own run can't know of it. Ten ticks agreed
  // before, and the eleventh is reported.
  Hero()->Data->SetHP(7);
  m_battle->Tick();
  EXPECT_EQ(m_debugger.AgreedTickCount(), 10u);
  EXPECT_THAT(m_log.Lines(), testing::Contains(testing::EndsWith("check battle failed: ActorHP")));
}

TEST_F(WatchedStage, AStartThatDoesNotSurviveItsRecordGetsNoShadow) {
  // The record has no place for this value, so a start copied through it differs from the one
  // given. No tick is compared then, and the count stays 0.
  m_start.m_playerCreateParam[0].m_baseAttrData.BuffAttrPromote = 1;
  Begin();
  m_battle->Tick();
  EXPECT_EQ(m_debugger.AgreedTickCount(), 0u);
  EXPECT_THAT(m_log.Lines(), testing::Contains(testing::HasSubstr("start param copy failed")));
}

TEST_F(WatchedStage, TheVerdictNamesTheFirstThingThatWasReportedWrongly) {
  using Check = net::CSBattlePlayerRunCheckData;
  // Every call fills a fresh, true report, so forgeries don't add up. The forging function is a
  // plain pointer, which means that the lambdas passed here can't capture anything.
  const auto verdictOn = [this](void (*forge)(Check&), int32_t extraFrames = 0) {
    Check check;
    BattleReport::FillCheckData(m_battle->Core().GetCurrSnap(), check);
    forge(check);
    InputCmdDataSet record;
    record.TotalRunFrameCount = m_battle->Core().CurrFrameId() + extraFrames;
    return static_cast<int>(BattleNativeStepDebugger::CheckResult(m_battle->Core(), record, check));
  };
  const auto honest = [](Check&) {};
  Begin();
  m_battle->Tick(10);
  // An honest report is still turned down while the battle is undecided.
  EXPECT_EQ(verdictOn(honest), 14);
  PlayToTheEnd();
  // The recorded frame count may exceed the real one by 3, but a difference of 4 is refused in
  // either direction.
  EXPECT_EQ(verdictOn(honest, 3), 0);
  EXPECT_EQ(verdictOn(honest, 4), 3);
  EXPECT_EQ(verdictOn(honest, -4), 3);

  // The first two rows forge two things at once and so fix the order: the number of players is
  // judged before that of the monsters, and the monsters before the HP.
  const std::pair<void (*)(Check&), int> forgeries[] = {
      {[](Check& c) { c.PlayerRunData.add(), ++c.MonsterCount; }, 9},
      {[](Check& c) { ++c.MonsterCount, ++c.PlayerRunData[0].HP; }, 5},
      {[](Check& c) { ++c.PlayerRunData[0].HP; }, 4},
      {[](Check& c) { ++c.PlayerRunData[0].AutoReliveNum; }, 8},
      {[](Check& c) { ++c.PlayerRunData[0].TotalReliveNum; }, 8},
      {[](Check& c) { ++c.PlayerRunData[0].NoDeathCount; }, 16},
      {[](Check& c) { ++c.PlayerRunData[0].Shield; }, 15},
      {[](Check& c) { ++c.PlayerRunData[0].MiJingMaxWave; }, 19},
      {[](Check& c) { ++c.PlayerRunData[0].MiJingScore; }, 20},
      {[](Check& c) { ++c.PlayerRunData[0].GuardBlitzCheckDataEntry.TotalScore; }, 0},  // only that mode has one
      {[](Check& c) { c.PlayerRunData[0].BootyAwardList.AwardItem.add(); }, 10},
      {[](Check& c) { ++c.PlayerRunData[0].BootyAwardList.AwardItem[1].AwardItemID; }, 11},
      {[](Check& c) { ++c.PlayerRunData[0].BootyAwardList.AwardItem[0].AwardItemCnt; }, 12},
  };
  for (const auto& forgery : forgeries) EXPECT_EQ(verdictOn(forgery.first), forgery.second) << &forgery - forgeries;
}

}  // namespace
}  // namespace BattleCore
