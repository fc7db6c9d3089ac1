/*
 * Tests two saved records of activities: the time of the last click, stored under a key built from
 * the activity's type, and the time an activity was last viewed, which decides whether it counts
 * as new.
 */
#include "GameLogic/common/activity/ActivitySaveData.h"

#include "Engine/Io/Preferences.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/NewActivityRedSaveData.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {

TEST_F(HeadlessGame, AnActivitysRecordIsStoredUnderItsName) {
  StartGame();
  ActivitySaveData written;
  written.Init("record");
  written.m_activityType = ResDef::ActivityType::ACTIVITY_TYPE_ISLAND_GIFT;
  written.m_lastClickTime = 77;
  written.Save();
  EXPECT_THAT(Preferences::GetString("record"), testing::HasSubstr("last_click_timeACTIVITY_TYPE_ISLAND_GIFT"));
  ActivitySaveData read;
  // The type is not set here: Init reads it from the stored record and needs it to find the key of
  // the click time.
  read.Init("record");
  EXPECT_EQ(read.m_lastClickTime, 77);

  // A stored type of 0 comes back as ACTIVITY_TYPE_MAX, and the click time is looked up under that
  // name.
  Preferences::SetString("other", R"({"activity_type": 0, "last_click_timeACTIVITY_TYPE_MAX": 5})");
  ActivitySaveData nobodys;
  nobodys.Init("other");
  EXPECT_EQ(nobodys.m_activityType, ResDef::ActivityType::ACTIVITY_TYPE_MAX);
  EXPECT_EQ(nobodys.m_lastClickTime, 5);
}

TEST_F(HeadlessGame, AnActivityIsNewUntilViewedSinceItsRunBegan) {
  constexpr auto kFund = ResDef::ActivityType::ACTIVITY_TYPE_GROW_FUND;
  StartGame();
  LogIn();
  auto& views = ClientSaveData::Instance().GetSaveData<NewActivityRedSaveData>();
  // Sets the clock, pushes a run of 100 seconds with 50 of grace, and asks whether it is unseen.
  const auto isNewAt = [&](uint32_t now, uint32_t openTime, GracePeriod grace = GracePeriod::Ignored) {
    TimeUtil::SetServerTime(now, 0);
    const net::CSActivityOpenEntry run = {1, static_cast<int>(kFund), 0, openTime, openTime + 100, 50};
    server->Push(net::CSNotifyActivityOpenConfig{.ActivityList = {run}});
    return views.IsUnseen(kFund, grace);
  };
  EXPECT_FALSE(isNewAt(999, 1000));
  EXPECT_TRUE(isNewAt(1000, 1000));
  views.MarkSeen(kFund);
  EXPECT_FALSE(isNewAt(1010, 1000));
  // It was viewed at 1000. A run that began at 1000 is therefore seen, and one that began at 1001
  // is new.
  EXPECT_TRUE(isNewAt(1010, 1001));
  // This run ends at 1101 and its grace at 1151, so at 1120 it is new only if the grace period
  // counts.
  EXPECT_FALSE(isNewAt(1120, 1001));
  EXPECT_TRUE(isNewAt(1120, 1001, GracePeriod::Counts));
}

}  // namespace TzGame
