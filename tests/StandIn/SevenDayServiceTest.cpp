// What the stand-in refuses during the seven days, also when a client asks that does not check.
#include <gmock/gmock.h>

#include "GameProto/net/CarnivalMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

// Asks a fresh server for the rewards and gifts of the carnival and compares the refusal texts, an
// empty one meaning accepted. Skips of the clock bring the later days, the extra day after the end
// and the next carnival, while deeds are reported straight to the player through Act.
struct SevenDayService : testing::Test {
  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(SevenDayService, RefusesWhatHasNotComeIsNotDoneOrIsSpent) {
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{1, 101}), "");
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{1, 101}), "奖励已经领取过了");
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{1, 102}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{1, 201}), "没有这项任务");
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{0, 101}), "没有这项任务");
  // The same task 201 exists under day 3 but not under day 1, so the text tells a day that hasn't
  // come from a wrong pair.
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{3, 201}), "时日未到，少侠改日再来");
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskCntAwardReq{5}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskCntAwardReq{6}), "没有这份奖励");
  EXPECT_EQ(role.Refusal(CSBuyCarnivalGiftReq{151, 2, 151}), "");
  EXPECT_EQ(role.Refusal(CSBuyCarnivalGiftReq{151, 2, 151}), "已达购买上限");
  EXPECT_EQ(role.Refusal(CSBuyCarnivalGiftReq{251, 4, 251}), "时日未到，少侠改日再来");
}

TEST_F(SevenDayService, TheDayAfterTheLastStillRewardsButCountsOnlyTheFirstChapters) {
  const auto end = [&] { return role.Last<CSNotifyCarnivalTaskData>().ActEndTime; };
  const uint32_t endOfTasks = end();
  role.Skip(7 * kDay);
  EXPECT_GE(role.Player().Now(), endOfTasks);
  // Once the time for tasks is over, the end that is told moves on by a day.
  EXPECT_EQ(end(), endOfTasks + kDay);
  const int32_t done = role.Last<CSNotifyCarnivalTaskData>().TaskProgressCnt;
  server.Act(role.Role(), [](Player& player) {
    player.Did({Deed::kWonStage, 200});
    player.Did({Deed::kWonChapter, 6, 1});
  });
  role.Skip(1);
  // Two deeds were reported, but the progress grows by one: the chapter counted and the stage did
  // not.
  EXPECT_EQ(role.Last<CSNotifyCarnivalTaskData>().TaskProgressCnt, done + 1);
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{1, 101}), "");
  role.Skip(kDay);
  EXPECT_EQ(role.Refusal(CSBuyCarnivalGiftReq{151, 2, 151}), "活动未开启或已结束");
}

TEST_F(SevenDayService, TheNextCarnivalIsForNewcomersAlone) {
  role.Skip(9 * kDay);
  ServedRole early(server, "eve");
  // Eve wins her chapter on the day before the next carnival begins, and it must count there all
  // the same.
  server.Act(early.Role(), [](Player& player) { player.Did({Deed::kWonChapter, 1, 1}); });
  role.Skip(kDay);
  EXPECT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{1, 101}), "活动未开启或已结束");
  ServedRole newcomer(server, "bob");
  EXPECT_EQ(newcomer.Refusal(CSDrawnCarnivalTaskAwardReq{1, 101}), "");
  EXPECT_EQ(early.Refusal(CSDrawnCarnivalTaskAwardReq{1, 103}), "") << "he cleared the chapter before it began";
}

}  // namespace
}  // namespace StandIn
