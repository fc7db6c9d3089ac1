/*
 * Checks the order in which an event dispatcher calls its listeners when the list changes during a
 * dispatch, between two, or when a listener throws. Each call appends a digit to one string, so a
 * test compares whole call sequences.
 */
#include <gtest/gtest.h>

#include "BattleCore/kernel/actor/ActorEntityEventDispatcher.h"
#include "QorProtoBase/GameError.h"
#include "Support/BattleCore/BattleSpies.h"

namespace BattleCore {
namespace {

constexpr auto kEvent = ActorEntityEventType::ActorMpChg;

// Listeners 1 to 3 are registered; each notes its number, and runs its action the first time that it is called.
struct Stage {
  struct Listener {
    void OnEvent() {
      stage->calls += name;
      // The action is taken out before it runs, because a nested Send reaches this listener again,
      // even after its removal, and would otherwise recurse without end.
      if (const auto once = std::exchange(action, nullptr)) once(*stage);
    }

    Stage* stage;
    char name;
    std::function<void(Stage&)> action{};
  };

  Stage() {
    for (int number = 1; number <= 3; ++number) Add(number);
  }

  void Add(int number) { events.AddEventListener<kEvent, &Listener::OnEvent>(&listeners[number - 1]); }
  void Remove(int number) { events.RemoveEventListener<kEvent, &Listener::OnEvent>(&listeners[number - 1]); }
  void Send() { events.SendEvent<kEvent>(); }

  ActorEntityEventDispatcher events;
  // Each listener points back to its Stage, so a Stage must stay where it was built.
  Listener listeners[4] = {{this, '1'}, {this, '2'}, {this, '3'}, {this, '4'}};
  std::string calls;
};

TEST(ActorEventsTest, KeepsItsOrderRulesWhileAListenerChangesTheList) {
  const struct {
    const char* what;
    std::function<void(Stage&)> firstListenerDoes;
    const char* twoDispatches;
  } cases[] = {
      {"removes itself: the last takes its place", [](Stage& s) { s.Remove(1); }, "123|32"},
      {"removes a later one, which is still called", [](Stage& s) { s.Remove(2); }, "123|13"},
      {"removes itself and the last", [](Stage& s) { s.Remove(1), s.Remove(3); }, "123|2"},
      {"adds one, which waits", [](Stage& s) { s.Add(4); }, "123|1234"},
      {"comes back and keeps its place", [](Stage& s) { s.Remove(1), s.Add(1); }, "123|123"},
      {"sends again: the inner purge shortens the outer walk", [](Stage& s) { s.Remove(1), s.Send(); }, "11232|32"},
  };
  // The last case in steps: the nested Send calls 1, 2, 3 and then purges the list to 3, 2; the
  // outer walk goes on at the second place and calls 2, which gives 11232.
  for (const auto& test : cases) {
    Stage stage;
    stage.listeners[0].action = test.firstListenerDoes;
    stage.Send();
    stage.calls += '|';
    stage.Send();
    EXPECT_EQ(stage.calls, test.twoDispatches) << test.what;
  }
}

TEST(ActorEventsTest, ARemovalOutsideOfItsEventKeepsTheOrderAndARepeatedListenerCountsOnce) {
  BattleLog log;
  Stage stage;
  stage.Remove(1);
  stage.Add(3);
  stage.Send();
  EXPECT_EQ(stage.calls, "23");
  EXPECT_TRUE(log.Has("AddEvent hashId repeated: ActorMpChg"));
}

TEST(ActorEventsTest, AnErrorInAListenerStillEndsTheDispatch) {
  Stage stage;
  stage.listeners[0].action = [](Stage& s) {
    s.Remove(1);
    throw GameError("broken");
  };
  // Were the dispatch still counted as running, the removal of 3 would wait and the second Send
  // would add 23 instead of 2.
  EXPECT_THROW(stage.Send(), GameError);
  stage.Remove(3);
  stage.Send();
  EXPECT_EQ(stage.calls, "12");
}

}  // namespace
}  // namespace BattleCore
