/*
 * Drives routines, delayed calls and tweens by stepping frames of a chosen length, so that no test
 * waits for real time. A routine runs at once up to its first await and goes on during later
 * steps, and it ends with its host. Waiting counts in game time, which is the step times the
 * clock's scale, unless a tween asks for unscaled time. Callbacks write into locals of the test,
 * so whatever owns them has to end before those locals do.
 */
#include <gmock/gmock.h>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/DelayedCalls.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Tween.h"
#include "Engine/Scene/SceneObject.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/ScopeExit.h"
#include "Support/Engine/LogCapture.h"

namespace Engine {
namespace {

Routine CountFrames(int* count) {
  for (;;) {
    ++*count;
    co_await NextFrame();
  }
}

Routine FailAfter(double seconds) {
  co_await Seconds(seconds);
  throw GameError("late failure");
}

// Waits in two ways. The routine awaited directly throws its error into this one, where it is
// caught; the one awaited by handle merely has to end, and its error goes to the log.
Routine Outlast(RoutineHandle other, std::string* story) {
  try {
    co_await FailAfter(1);
  } catch (const GameError&) {
    *story += "caught ";
  }
  co_await other;
  *story += "done";
}

TEST(Routines, StepAtOnceThenOnceAFrameUntilTheirHostGoes) {
  const std::function<void(Component&, RoutineHandle)> endings[] = {
      [](Component&, RoutineHandle handle) { handle.Stop(); },
      [](Component& host, RoutineHandle) { host.StopRoutines("counting"); },
      [](Component& host, RoutineHandle) { host.Object().SetActive(false); },
      [](Component& host, RoutineHandle) { SceneObject::Destroy(&host); },
  };
  for (const auto& end : endings) {
    Component& host = SceneObject::Create("host").Add<Component>();
    int count = 0;
    const RoutineHandle handle = host.StartRoutine(CountFrames(&count), "counting");
    EXPECT_EQ(count, 1);
    Frame::Step();
    end(host, handle);
    Frame::Step();
    // One count comes from the start and one from the first step. The second step adds none,
    // whichever way the routine was ended.
    EXPECT_EQ(count, 2);
    EXPECT_FALSE(handle.IsRunning());
  }
}

struct Tidy : Component {
  ~Tidy() override { *story += "host "; }
  void OnLateUpdate() override { SceneObject::Destroy(this); }
  Routine Work() {
    // The guard copies the pointer instead of reaching through the host. It lives in the suspended
    // routine, so it runs when that routine is freed, long before the ten seconds are over.
    const ScopeExit tidyUp([story = story] { *story += "variables "; });
    co_await Seconds(10);
  }

  std::string* story = nullptr;
};

TEST(Routines, FreeTheirVariablesBeforeTheirHostIsFreed) {
  std::string story;
  Tidy& host = SceneObject::Create("host").Add<Tidy>();
  host.story = &story;
  host.StartRoutine(host.Work());
  Frame::Step();
  EXPECT_EQ(story, "variables host ");
}

TEST(Routines, AwaitEachOtherInGameTimeAndPassErrorsUp) {
  const LogCapture log;
  std::string story;
  Routines::Start(Outlast(Routines::Start(FailAfter(2)), &story));
  Clock::SetScale(0);
  // At scale 0 five seconds bring neither failure nearer. Both routines then count from 0: the
  // inner one fails after one second, the other after two.
  Frame::Step(5);
  EXPECT_EQ(story, "");
  Clock::SetScale(1);
  Frame::Step(1);
  EXPECT_EQ(story, "caught ");
  Frame::Step(1);
  EXPECT_EQ(story, "caught done");
  EXPECT_THAT(log.Problems(), testing::ElementsAre("late failure"));
}

TEST(DelayedCalls, RunWhileInactiveAndDieWithTheirOwner) {
  SceneObject& hidden = SceneObject::Create("hidden");
  SceneObject& doomed = SceneObject::Create("doomed");
  hidden.SetActive(false);
  std::string calls;
  DelayedCalls::Add(hidden, 2, [&] { calls += "hidden"; });
  DelayedCalls::Add(doomed, 2, [&] { calls += "doomed"; });
  // The owner goes at second 1, before its call is due at second 2, whereas being inactive does
  // not hold a call back.
  SceneObject::DestroyAfter(&doomed, 1);
  for (int second = 0; second < 3; ++second) Frame::Step(1);
  EXPECT_EQ(calls, "hidden");
}

TEST(Tweens, LoopEndAndFollowTheirClock) {
  const struct {
    TweenOptions options;
    std::vector<float> values;
    bool ends;
  } cases[] = {
      {{.seconds = 1}, {4, 8}, true},
      {{.seconds = 0}, {8}, true},
      {{.seconds = 1, .delaySeconds = 1}, {0, 4, 8}, true},
      {{.seconds = 1, .loop = TweenLoop::Restart}, {4, 0, 4, 0, 4}, false},
      {{.seconds = 1, .loop = TweenLoop::PingPong, .passes = 2}, {4, 8, 4, 0}, true},
      {{.seconds = 2, .unscaled = true}, {4, 8}, true},
  };
  Clock::SetScale(0.5f);
  // Half scale turns a step of 1 into 0.5 s, so a tween of one second from 0 to 8 gives 4, then 8.
  // A delay of one second uses up two steps, the second of which already gives 0. Restart shows 0
  // at the turn instead of 8.
  for (auto [options, expected, ends] : cases) {
    SceneObject& owner = SceneObject::Create("owner");
    std::vector<float> values;
    bool ended = false;
    options.onEnd = [&] { ended = true; };
    const TweenId id = Tweens::Value(owner, 0, 8, options, [&](float value) { values.push_back(value); });
    for (int second = 0; second < 5; ++second) Frame::Step(1);
    EXPECT_EQ(values, expected);
    EXPECT_EQ(ended, ends);
    // The endless tween would go on writing into this round's locals, so its owner is destroyed
    // before they go.
    SceneObject::Destroy(&owner);
    EXPECT_FALSE(Tweens::IsRunning(id));
  }
}

}  // namespace
}  // namespace Engine
