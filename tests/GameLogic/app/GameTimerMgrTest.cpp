/*
 * Checks when and in which order the timers and the behaviour singletons run. A test creates
 * timers whose actions append a letter, then calls Frame, which moves both clocks, runs the update
 * and late update passes, and hands back the letters. Manager and clocks are global, and time
 * stands still unless Frame moves it.
 */
#include "GameLogic/app/GameTimerMgr.h"

#include <gtest/gtest.h>

#include "GameLogic/app/GameTime.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

class Timers : public testing::Test {
 protected:
  GameTimerMgr::Action Note(char mark) {
    return [this, mark] { m_fired += mark; };
  }

  // Runs one frame and answers the marks of the timers that fired in it.
  std::string Frame(float seconds = 0, float timeScale = 1) {
    // Game time follows the scale while unscaled time does not, so a scale of 0 acts as a pause.
    GameTime::time += seconds * timeScale;
    GameTime::unscaledTime += seconds;
    BehaviourSingleSystem::Instance().OnUpdate();
    BehaviourSingleSystem::Instance().OnLateUpdate();
    return std::exchange(m_fired, {});
  }

  GameTimerMgr& timers = GameTimerMgr::Instance();

 private:
  std::string m_fired;
};

// Within a frame the order is: timers on game time, on unscaled time, frame loops, single frame
// timers, late loops. Timers due at 1 come before those due at 2, and b precedes a because it was
// made later. In the second frame just the two loops are left.
TEST_F(Timers, FireByKindThenByTimeAndTheLastMadeFirstAmongEquals) {
  timers.CreateLoopFrameLateTimer("", Note('l'));
  timers.CreateOnceFrameTimer("", Note('o'));
  timers.CreateLoopFrameTimer("", Note('f'));
  timers.CreateUnscaleOnceTimer("", 1, Note('u'));
  timers.CreateOnceTimer("", 2, Note('a'));
  timers.CreateOnceTimer("", 2, Note('b'));
  timers.CreateOnceTimer("", 1, Note('c'));
  EXPECT_EQ(Frame(2), "cbaufol");
  EXPECT_EQ(Frame(2), "fl");
}

TEST_F(Timers, APauseStopsOnlyThoseOnGameTime) {
  timers.CreateOnceTimer("", 3, Note('s'));
  timers.CreateUnscaleLoopTimer("", 3, Note('u'));
  EXPECT_EQ(Frame(3, 0), "u");
  EXPECT_EQ(Frame(3), "su");
}

// The loop of 1 s is late at 2.75 and fires once, not twice; the next time is 2.75 + 1 = 3.75, so
// it skips 3.25. A loop of 0 s fires once per frame, but not in one where time has not moved.
TEST_F(Timers, ALateLoopFiresOnceAndCountsFromThatFrame) {
  timers.CreateLoopTimer("", 1, Note('x'));
  timers.CreateLoopTimer("", 0, Note('0'));
  EXPECT_EQ(Frame(2.75f), "0x");
  EXPECT_EQ(Frame(0), "");
  EXPECT_EQ(Frame(0.5f), "0");
  EXPECT_EQ(Frame(0.5f), "0x");
}

// A timer made by an action waits for the next frame even when it is already due, which keeps a
// pass from running forever. A new frame loop is the exception and runs at once.
TEST_F(Timers, OnlyAFrameLoopThatAnActionMakesRunsInTheSamePass) {
  timers.CreateOnceTimer("", 0, [this] { timers.CreateOnceTimer("", 0, Note('t')); });
  timers.CreateOnceFrameTimer("", [this] { timers.CreateOnceFrameTimer("", Note('o')); });
  GameTimer maker;
  maker = timers.CreateLoopFrameTimer("", [&] {
    timers.DestroyTimer(maker);
    timers.CreateLoopFrameTimer("", Note('f'));
  });
  EXPECT_EQ(Frame(), "f");
  EXPECT_EQ(Frame(), "tfo");
}

TEST_F(Timers, OneThatIsDestroyedDuringItsPassNeitherFiresNorReturns) {
  const GameTimer victim = timers.CreateLoopTimer("", 1, Note('v'));
  GameTimer killer;
  // Among equals the last made goes first, so the killer runs before the victim. It is captured by
  // reference because its handle is assigned after the action is built.
  killer = timers.CreateLoopTimer("", 1, [&, note = Note('k')] {
    timers.DestroyTimer(victim);
    timers.DestroyTimer(killer);
    note();
  });
  EXPECT_FALSE(GameTimer::IsNull(killer));
  EXPECT_EQ(Frame(1), "k");
  EXPECT_EQ(Frame(1), "");
  EXPECT_TRUE(GameTimer::IsNull(killer));
  // Destroying a timer that has ended, or an empty handle, does nothing.
  timers.DestroyTimer(killer);
  timers.DestroyTimer({});
}

TEST_F(Timers, AnErrorInOneLosesNoOther) {
  timers.CreateLoopTimer("", 1, Note('x'));
  // Made last, so it throws before x has its turn. It counts as fired and is not tried again.
  const GameTimer failing = timers.CreateOnceTimer("", 1, [] { throw GameError("broken"); });
  EXPECT_EQ(Frame(1), "x");
  EXPECT_EQ(Frame(1), "x");
  EXPECT_TRUE(GameTimer::IsNull(failing));
}

TEST_F(Timers, EndWithTheObjectOfTheirAction) {
  struct Owner : RefTarget {};
  auto owner = std::make_unique<Owner>();
  // The action is tied to its owner; once that is gone the timer is dropped instead of calling
  // into a dead object.
  const GameTimer timer = timers.CreateLoopFrameTimer("", {owner.get(), [note = Note('x')] { note(); }});
  EXPECT_EQ(Frame(), "x");
  owner.reset();
  EXPECT_EQ(Frame(), "");
  EXPECT_TRUE(GameTimer::IsNull(timer));
}

std::string g_calls;

struct Second : BehaviourSingleton<Second> {
  void Start() override { g_calls += "start2 "; }
  void Update() override { g_calls += "update2 "; }
  void LateFrameUpdate() override { g_calls += "late2 "; }
};

// Starting First creates Second in the middle of the pass, and Second is still started and updated
// in that frame. Late updates go to those that ask for them through IsHaveLateUpdate, so late2
// never appears.
struct First : BehaviourSingleton<First> {
  void OnSingletonCreate() override { g_calls += "create1 "; }
  void Start() override { Second::Instance(); }
  void Update() override { g_calls += "update1 "; }
  bool IsHaveLateUpdate() const override { return true; }
  void LateFrameUpdate() override { g_calls += "late1 "; }
};

TEST_F(Timers, ABehaviourSingletonThatAStartCreatesJoinsTheSamePass) {
  First::Instance();
  First::Instance();
  Frame();
  EXPECT_EQ(g_calls, "create1 start2 update1 update2 late1 ");
}

}  // namespace
}  // namespace TzGame
