/*
 * Checks when and in what order the battle's timers fire, and what callbacks may do to them.
 * Timers due by time run first, then those of every tick, then those that wait for one tick.
 * Callbacks write a letter and the frame id into one string, so a3 means that timer a fired in
 * tick 3.
 */
#include "BattleCore/kernel/battle/FTimerMgr.h"

#include <gmock/gmock.h>

#include "BattleCore/kernel/battle/BattleContextGlobalAttr.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

class FTimerMgrTest : public testing::Test {
 protected:
  // A callback that notes its letter and the tick, and then does something more.
  FTimerMgr::Action Note(char letter, std::function<void()> then = {}) {
    // The extra action is captured by value, because the timer fires long after Note has returned.
    return [this, letter, then] {
      m_fired += letter + std::to_string(m_battle.Step().CurrFrameId()) + " ";
      if (then) then();
    };
  }

  TestDriver m_driver;
  TestBattle m_battle;
  // Bound to the battle's own manager, so it must be declared after the battle, and the battle
  // after the driver.
  FTimerMgr& m_timers = *m_battle.Context().timerMgr;
  std::string m_fired;
};

TEST_F(FTimerMgrTest, FiresTimeTimersEarliestThenNewestFirstAndThenTheTickTimers) {
  m_timers.CreateOnceFrameTimer("", Note('n'));
  m_timers.CreateLoopFrameTimer("", Note('e'));
  for (const char letter : {'a', 'b', 'c'}) m_timers.CreateOnceTimer("", FP::EN2, Note(letter));
  m_timers.CreateOnceTimer("", 2 * FP::EN2, Note('z'));
  m_timers.CreateOnceTimer("", -1, Note('p'));
  // All of the time timers are due in the first tick. The negative delay makes p the earliest, the
  // equal delays of a, b and c run newest first, and z comes last. In the second tick only the
  // loop e is left.
  m_battle.Tick(2);
  EXPECT_EQ(m_fired, "p1 c1 b1 a1 z1 e1 n1 e2 ");
}

TEST_F(FTimerMgrTest, LoopPeriodsAreStretchedToWholeTicks) {
  m_timers.CreateLoopTimer("", FP::EN1, Note('a'));
  m_timers.CreateLoopTimer("", Fix("0.11"), Note('b'));
  // At 30 ticks a second 0.1 seconds are 3 ticks. 0.11 seconds are 3.3 ticks and become 4, so b
  // fires at 4 and 8, not at 4 and 7.
  m_battle.Tick(9);
  EXPECT_EQ(m_fired, "a3 b4 a6 b8 a9 ");
}

TEST_F(FTimerMgrTest, ALoopWithoutIntervalFiresOnceATick) {
  m_timers.CreateLoopTimer("", 0, Note('a'));
  // An interval of 0 would be due again at once; one firing a tick keeps the pass from running
  // forever.
  m_battle.Tick(2);
  EXPECT_EQ(m_fired, "a1 a2 ");
}

TEST_F(FTimerMgrTest, OfTimersMadeInCallbacksOnlyEveryTickTimersFireInTheSamePass) {
  m_timers.CreateOnceTimer("", 0, Note('t', [&] { m_timers.CreateOnceTimer("", 0, Note('T')); }));
  m_timers.CreateOnceFrameTimer("", Note('n', [&] { m_timers.CreateOnceFrameTimer("", Note('N')); }));
  // Declared before the timer is made, because the callback needs the handle to destroy its own
  // timer.
  FTimer parent;
  parent = m_timers.CreateLoopFrameTimer("", Note('e', [&] {
                                           m_timers.DestroyTimer(parent);
                                           m_timers.CreateLoopFrameTimer("", Note('E'));
                                         }));
  // T and N are made during tick 1 but wait for tick 2, while the loop E joins the pass that is
  // still running. Its parent e is gone after one firing.
  m_battle.Tick(2);
  EXPECT_EQ(m_fired, "t1 e1 E1 n1 T2 E2 N2 ");
}

TEST_F(FTimerMgrTest, ACallbackMayDestroyItsOwnTimerAndTheNext) {
  using Create = std::function<FTimer(int32_t place, FTimerMgr::Action)>;
  const Create kinds[] = {
      [&](int32_t place, auto action) { return m_timers.CreateLoopTimer("", place * FP::EN3, action); },
      [&](int32_t, auto action) { return m_timers.CreateLoopFrameTimer("", action); },
      [&](int32_t, auto action) { return m_timers.CreateOnceFrameTimer("", action); },
  };
  for (const Create& create : kinds) {
    std::string fired;
    FTimer first, second, third;
    first = create(1, [&] {
      m_timers.DestroyTimer(first);
      m_timers.DestroyTimer(second);
      fired += "a";
    });
    second = create(2, [&] { fired += "b"; });
    third = create(3, [&] {
      m_timers.DestroyTimer(third);
      fired += "c";
    });
    // Three ticks, so that a loop that survived its destruction would show up as a second letter.
    // No timer may outlive this round, as the callbacks refer to its local variables.
    m_battle.Tick(3);
    EXPECT_EQ(fired, "ac");
  }
}

TEST_F(FTimerMgrTest, AnErrorInOneCallbackCostsNoOtherTimer) {
  const auto fail = [] { FP::Sqrt(-1); };
  m_timers.CreateLoopTimer("", 0, Note('a'));
  m_timers.CreateOnceTimer("", 0, Note('x', fail));
  m_timers.CreateOnceFrameTimer("", Note('y', fail));
  m_timers.CreateOnceFrameTimer("", Note('n'));
  m_battle.Tick(2);
  // x and y note their letter before they fail. The timers after them still run in the same tick,
  // and neither failed one fires again.
  EXPECT_EQ(m_fired, "x1 a1 y1 n1 a2 ");
  EXPECT_TRUE(m_battle.Context().IsFaulted());
}

TEST_F(FTimerMgrTest, AnOldHandleDoesNotReachTheTimerThatTookItsPlace) {
  const FTimer old = m_timers.CreateOnceTimer("", 0, Note('a'));
  EXPECT_FALSE(old.IsNull());
  m_battle.Tick();
  // The new timer takes over the place that a left, yet the old handle stays null and destroying
  // it must not hit b.
  m_timers.CreateOnceTimer("", 0, Note('b'));
  EXPECT_TRUE(old.IsNull());
  m_timers.DestroyTimer(old);
  m_battle.Tick();
  EXPECT_EQ(m_fired, "a1 b2 ");
}

TEST_F(FTimerMgrTest, BattleWideModifiersExpireBeforeTheTimersOfTheirLastTick) {
  BattleContextGlobalAttr& modifiers = *m_battle.Context().globalAttr;
  modifiers.AddAttrData(BattleContextAttrType::ContextAttrBulletSpeed, Fix("0.25"), FP::EN1);
  // A duration of 0 sets no end here, so this half remains after the quarter has expired.
  modifiers.AddAttrData(BattleContextAttrType::ContextAttrBulletSpeed, FP::Half, 0);
  std::vector<FP> seen;
  m_timers.CreateLoopFrameTimer("", [&] { seen.push_back(modifiers.AttrData().m_bulletDecSpeed); });
  m_battle.Tick(4);
  // Both modifiers add up to 0.75. The 0.1 seconds end with tick 3, and the timer of that tick
  // already sees 0.5.
  EXPECT_THAT(seen, testing::ElementsAre(Fix("0.75"), Fix("0.75"), FP::Half, FP::Half));
}

}  // namespace
}  // namespace BattleCore
