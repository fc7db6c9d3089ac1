/*
 * Tests how the activity list from the server is turned into answers about what is open, in grace
 * or ended, and when listeners are told. The tests set the server time by hand, push a list and
 * read the manager, a single instance that both tests share, so each push replaces what an earlier
 * one left.
 */
#include "GameLogic/common/activity/ActivityDataMgr.h"

#include <gtest/gtest.h>

#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/ICommUI.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"

namespace TzGame {
namespace {

TEST(ActivityDataMgr, EachPushReplacesTheListAndTheFirstEntryDecides) {
  constexpr auto kType = ResDef::ActivityType::ACTIVITY_TYPE_CHARGE_GIFT;
  // Fills in the test's activity type; delay is the length of the grace period in seconds after
  // end.
  const auto entry = [](int id, uint32_t open, uint32_t end, uint32_t delay) {
    return net::CSActivityOpenEntry{id, static_cast<int32_t>(kType), 0, open, end, delay};
  };
  // The server time is 1000 in each case. An end of 990 with a delay of 10 reaches 1000 and still
  // counts, while a delay of 9 stops at 999. An open time of 0 means open without limit, although
  // its end of 10 is past. In the last case the running entry is found, but the first entry has
  // ended and so the type is not open.
  const struct {
    const char* situation;
    List<net::CSActivityOpenEntry> entries;
    bool isOpen, isOpenOrInGrace;
    int runningId, endedId;
  } cases[] = {
      {"its first and last second", {entry(1, 1000, 1000, 5)}, true, true, 1, 0},
      {"left out of the push", {}, false, false, 0, 0},
      {"not yet", {entry(1, 1001, 2000, 0)}, false, false, 0, 0},
      {"always open", {entry(1, 0, 10, 0)}, true, true, 0, 0},
      {"the last second of grace", {entry(1, 1, 990, 10)}, false, true, 0, 1},
      {"grace is over", {entry(1, 1, 990, 9)}, false, false, 0, 1},
      {"only a later entry runs", {entry(1, 1, 999, 0), entry(2, 900, 1100, 0)}, false, false, 2, 0},
  };

  size_t changes = 0;
  const EventSubscription subscription = GameEvent::Subscribe(ICommUI::OnActivityOpenChg, [&] { ++changes; });
  const auto idOf = [](const net::CSActivityOpenEntry* found) { return found ? found->ActivityID : 0; };
  ActivityDataMgr& activities = ActivityDataMgr::Instance();
  for (const auto& [situation, entries, isOpen, isOpenOrInGrace, runningId, endedId] : cases) {
    SCOPED_TRACE(situation);
    TimeUtil::SetServerTime(1000, 0);
    activities.OnActivityOpenConfig({entries});
    EXPECT_EQ(activities.IsActivtyOpen(kType), isOpen);
    EXPECT_EQ(activities.IsActivtyOpenAndDelay(kType), isOpenOrInGrace);
    EXPECT_EQ(idOf(activities.GetActivityEntry(kType)), runningId);
    EXPECT_EQ(idOf(activities.GetDelayActivityEntry(kType)), endedId);
    EXPECT_FALSE(activities.IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_PVP));
  }
  // One event for each push, the empty one included.
  EXPECT_EQ(changes, std::size(cases));
}

TEST(ActivityDataMgr, TellsWhenTheTimeOfAnActivityIsUp) {
  size_t changes = 0;
  const EventSubscription subscription = GameEvent::Subscribe(ICommUI::OnRunningActivitiesChg, [&] { ++changes; });
  // Moves the server clock to the given second and the frame clock by one, so that the timer comes
  // due. Returns the events since the last call and starts the count again from 0.
  const auto changesBy = [&](uint32_t now) {
    TimeUtil::SetServerTime(now, 0);
    GameTime::unscaledTime += 1;
    GameTimerMgr::Instance().Update();
    return std::exchange(changes, 0);
  };
  TimeUtil::SetServerTime(1000, 0);
  // The first activity runs through 1001, the second during 1002 alone. So 1002 brings one event
  // for both changes, 1003 one for the second's end, and 1004 none.
  ActivityDataMgr::Instance().OnActivityOpenConfig({{{1, 1, 0, 1000, 1001, 0}, {2, 2, 0, 1002, 1002, 0}}});
  EXPECT_EQ(changesBy(1001), 1) << "the push";
  EXPECT_EQ(changesBy(1002), 1) << "one ends and one begins";
  EXPECT_EQ(changesBy(1003), 1);
  EXPECT_EQ(changesBy(1004), 0);
}

}  // namespace
}  // namespace TzGame
