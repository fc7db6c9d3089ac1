/*
 * Checks who hears an event, in which order, and what happens when listeners change while it is
 * being raised. The Listener objects append their letters to one shared string, which Raise
 * clears, fills by raising the event and returns, so a string such as "acb" is the order of the
 * calls. A listener can also carry a single action to run inside its call, through which the tests
 * add, remove, destroy, raise again or throw in mid-raise.
 */
#include "GameLogic/app/events/GameEvent.h"

#include <gmock/gmock.h>

#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "Support/GameLogic/GameLog.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::EndsWith;

// True if the AddListener call compiles. A listener takes the event's full arguments or none at
// all; other types or additional parameters are rejected at compile time.
template <typename Listener>
constexpr bool kCanListenToName =
    requires(Listener listener) { GameEvent::AddListener(ILoginUI::UpdateRandomName, listener); };
static_assert(kCanListenToName<void (*)(const std::string&)> && kCanListenToName<void (*)()>);
static_assert(!kCanListenToName<void (*)(int)> && !kCanListenToName<void (*)(const std::string&, bool)>);

std::string g_calls;

struct Listener : RefTarget {
  explicit Listener(char letter) : letter(letter) {}

  void OnEvent() {
    g_calls += letter;
    // The action is taken out before it runs, so a raise nested within it does not start it again.
    // Without an action the empty delegate does nothing.
    std::exchange(then, nullptr)();
  }
  bool Add() { return GameEvent::AddListener(ILoginUI::ShowMainLogin, Bind<&Listener::OnEvent>(this)); }
  // Binds afresh, which works because two delegates for the same method and object compare equal.
  void Remove() { GameEvent::RemoveListener(ILoginUI::ShowMainLogin, Bind<&Listener::OnEvent>(this)); }

  char letter;
  // Runs within the next call.
  Delegate<void()> then;
};

std::string Raise() {
  g_calls.clear();
  ILoginUI::ShowMainLogin();
  return g_calls;
}

TEST(GameEvent, DeliversItsArgumentsToItsOwnListenersOnly) {
  std::vector<std::string> heard;
  GameEvent::AddListener(ILoginUI::ShowNotifyUI, [&](const std::string& title, const std::string& url, bool isText) {
    heard.push_back(Format("{0} {1} {2}", title, url, isText));
  });
  // Listening by the bare id carries no argument types, so such a listener takes none.
  GameEvent::AddListener(EventId(ILoginUI::ShowNotifyUI), [&] { heard.push_back("something"); });
  EXPECT_FALSE(GameEvent::AddListener(EventId(), [] {}));

  ILoginUI::ShowUserPrivacyUI("other", "event", false);
  IShopLogicEvent::OnBuyShopItemSucc(1);
  ILoginUI::ShowNotifyUI("title", "url", true);
  EXPECT_THAT(heard, ElementsAre("title url True", "something"));
}

TEST(GameEvent, ChangesDuringARaiseCountFromTheNextOne) {
  Listener a('a'), b('b'), c('c'), d('d');
  for (Listener* listener : {&a, &b, &c}) listener->Add();
  b.Remove();
  // Adding again puts b behind c.
  b.Add();
  EXPECT_EQ(Raise(), "acb");

  a.then = [&] {
    c.Remove();
    d.Add();
  };
  // The raise goes on with the listeners it started with: c is still called and d is not yet.
  EXPECT_EQ(Raise(), "acb");
  EXPECT_EQ(Raise(), "abd");

  b.then = [] { ILoginUI::ShowMainLogin(); };
  // The inner raise runs to its end within b's call: a, b, then a, b, d, and finally the outer d.
  EXPECT_EQ(Raise(), "ababdd");

  b.then = [] { throw std::runtime_error("fault"); };
  EXPECT_THROW(Raise(), std::runtime_error);
  // The exception leaves the raise at once, so d is not reached.
  EXPECT_EQ(g_calls, "ab");
}

TEST(GameEvent, ReportsARepeatedAdditionAndAnUnknownRemoval) {
  const GameLog log;
  Listener a('a'), b('b');
  // Leaves no log line, as this test has not yet added a listener to the event; the same call
  // below, after a was added, is reported.
  b.Remove();
  EXPECT_TRUE(a.Add());
  EXPECT_FALSE(a.Add());
  b.Remove();
  EXPECT_EQ(Raise(), "a");
  EXPECT_THAT(log.Lines(), ElementsAre(EndsWith("repeate add handler"),
                                       EndsWith("delete handle failed, not exist, EvntId: ILoginUI.ShowMainLogin")));
}

TEST(GameEvent, AListenerThatIsDestroyedDuringTheRaiseIsSkipped) {
  Listener a('a');
  auto b = std::make_unique<Listener>('b');
  a.Add();
  b->Add();
  // Unlike a listener that is merely removed, a destroyed one is passed over in the very raise
  // that destroys it.
  a.then = [&] { b.reset(); };
  EXPECT_EQ(Raise(), "a");
}

TEST(EventSubscription, EndsWithItsOwnerAndNeverEndsAnother) {
  Listener a('a');
  const auto subscribe = [&] { return GameEvent::Subscribe(ILoginUI::ShowMainLogin, Bind<&Listener::OnEvent>(&a)); };
  std::vector<EventSubscription> subscriptions;
  subscriptions.push_back(subscribe());
  // The addition is refused as a repeat. The empty subscription it returns dies here and must not
  // take the first one's listener with it.
  EXPECT_FALSE(subscribe());
  EXPECT_EQ(Raise(), "a");

  // Assigning ends the subscription that was held before, so a falls silent and the new listener
  // remains.
  subscriptions.front() = GameEvent::Subscribe(ILoginUI::ShowMainLogin, [] { g_calls += 'l'; });
  EXPECT_EQ(Raise(), "l");
  subscriptions.clear();
  EXPECT_EQ(Raise(), "");
}

}  // namespace
}  // namespace TzGame
