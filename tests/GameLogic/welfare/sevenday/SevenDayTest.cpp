// The seven days, by their rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/welfare/sevenday/SevenDayHappyDataMgr.h"
#include "GameProto/net/CarnivalMessages.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

struct SevenDayRules : testing::Test {
  SevenDayRules() {
    days.UpdateTaskCfg({.CfgList = {{.TaskID = 12, .Days = 2}, {.TaskID = 5, .Days = 2}, {.TaskID = 1, .Days = 1}}});
  }

  static net::CSBootyAwardList OneAward() {
    net::CSBootyAwardList awards;
    awards.AwardItem.resize(1);
    return awards;
  }
  void Tell(uint32_t day, List<net::CSCarnivalTaskDataEntry> tasks, List<net::CSCarnivalGiftAwardEntry> gifts = {},
            uint8_t isFull = 1) {
    days.UpdateTaskData({.FullList = isFull, .ActDayIdx = day, .TaskList = tasks, .GiftRecord = gifts});
  }

  SevenDayHappyDataMgr days;
};

TEST_F(SevenDayRules, ATaskCallsOnceItIsCompleteItsDayHasComeAndItIsNotRewarded) {
  days.UpdateSubTaskCfg({.CfgList = {{.TaskID = 5, .TaskSubID = 1}}});
  EXPECT_THAT(days.GetTaskIDListByDay(2), ElementsAre(5u, 12u));
  const net::CSCarnivalTaskDataEntry complete = {.TaskID = 5, .TaskSubID = 1, .CompleteTime = 9};
  net::CSCarnivalTaskDataEntry rewarded = complete;
  rewarded.HaveDrawn = 1;

  Tell(1, {complete});
  EXPECT_FALSE(days.ShowRed());
  Tell(2, {complete});
  EXPECT_TRUE(days.ShowRed() && days.CheckDayTaskRed(2));
  EXPECT_FALSE(days.CheckDayTaskRed(1));
  Tell(2, {rewarded}, {}, /*isFull=*/0);
  EXPECT_FALSE(days.ShowRed());
}

TEST_F(SevenDayRules, AGiftCallsWhileItIsFreeAndLeft) {
  net::CSCarnivalSubTaskCfgEntry gift = {
      .TaskID = 1, .TaskSubID = 7, .GiftBootyList = OneAward(), .LimitCnt = 3, .GiftID = 70};
  days.UpdateSubTaskCfg({.CfgList = {gift}});
  Tell(1, {}, {{70, 2}});
  EXPECT_TRUE(days.ShowRed());
  Tell(1, {}, {{70, 3}}, /*isFull=*/0);
  EXPECT_FALSE(days.ShowRed());
  gift.SalePrice = 1;
  days.UpdateSubTaskCfg({.CfgList = {gift}});
  Tell(1, {});
  EXPECT_FALSE(days.ShowRed());
}

TEST_F(SevenDayRules, RewardedTasksSinkAndCompleteOnesRise) {
  List<net::CSCarnivalSubTaskCfgEntry> subTasks;
  for (uint32_t id = 5; id > 0; --id) subTasks.push_back({.TaskID = 1, .TaskSubID = id});
  days.UpdateSubTaskCfg({.CfgList = subTasks});
  Tell(1, {{.TaskID = 1, .TaskSubID = 1, .CompleteTime = 9, .HaveDrawn = 1},
           {.TaskID = 1, .TaskSubID = 2},
           {.TaskID = 1, .TaskSubID = 4, .CompleteTime = 9}});
  std::vector<uint32_t> order;
  for (const auto* subTask : days.GetSubTasks(1)) order.push_back(subTask->TaskSubID);
  EXPECT_THAT(order, ElementsAre(4u, 2u, 3u, 5u, 1u));
}

class SevenDays : public PlayedVeteran {
 protected:
  static const SevenDayHappyDataMgr& Days() { return SevenDayHappyDataMgr::Instance(); }
};

TEST_F(SevenDays, TasksBoxesAndGiftsAreTakenOnceAndStayTaken) {
  Tap("m_btnSevenDay");
  ASSERT_GE(Days().TaskCompleteCnt(), 5);
  const int ready = CountOf("ClaimRow/m_btnGet");
  const uint32_t cloth = ActorHelper::GetItemNum(2005);
  Tap("ClaimRow/m_btnGet");
  TapAt({20, 20});
  EXPECT_EQ(CountOf("ClaimRow/m_btnGet"), ready - 1);

  Tap("BoxMark");
  TapAt({20, 20});
  EXPECT_TRUE(IsShown("BoxMark/m_goAwarded"));
  Tap("BoxMark");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已经领取")));

  Tap("今日赠礼", "GiftRow[3]/m_btnBuy");
  TapAt({20, 20});
  EXPECT_EQ(ActorHelper::GetItemNum(2005), cloth + 1);

  Restart();
  EXPECT_EQ(Days().GetGiftBuyNum(154), 1);
  EXPECT_TRUE(Days().TaskCntAwardIsTaked(5));
  EXPECT_TRUE(Days().GetTaskDataEntry(1, 102)->HaveDrawn);
}

TEST_F(SevenDays, WhoTapsOnAtAFreeGiftBuysNoOther) {
  Tap("m_btnSevenDay", "今日赠礼");
  ASSERT_EQ(TextOf("GiftRow[0]/m_textName"), "见面薄礼");
  const uint64_t gold = CurrentRole()->Gold();
  const Engine::Vector2 place = PlaceOf("GiftRow[0]/m_btnBuy");
  for (int i = 0; i < 4; ++i) {
    TapAt(place);
    TapAt({20, 20});
  }
  EXPECT_EQ(CurrentRole()->Gold(), gold + 5000);
  Tap("初入江湖", "今日赠礼");
  EXPECT_NE(TextOf("GiftRow[0]/m_textName"), "见面薄礼") << "used gifts sink when the page opens";
}

TEST_F(SevenDays, AGiftStandsBetweenTheTasksOfItsTab) {
  Tap("m_btnSevenDay");
  const net::CSCarnivalSubTaskCfgEntry ready = *Days().GetSubTasks(1).front();
  net::CSCarnivalSubTaskCfgEntry gift = *Days().GetSubTasks(2).front();
  gift.TaskID = 1;
  net::CSCarnivalSubTaskCfgEntry open = ready;
  open.TaskSubID = gift.TaskSubID + 1;
  SevenDayHappyDataMgr::Instance().UpdateSubTaskCfg({.CfgList = {open, gift, ready}});
  IWelfareUI::OnSevenDaySubTaskCfgChange();
  Wait(0.1f);
  EXPECT_LT(PlaceOf("ClaimRow[0]").y, PlaceOf("GiftRow").y);
  EXPECT_LT(PlaceOf("GiftRow").y, PlaceOf("ClaimRow[1]").y);
}

TEST_F(SevenDays, ADayOpensWhenItComesAndTheWindowClosesWithTheLast) {
  Tap("m_btnSevenDay", "SevenDayHappyUIDayItem[1]");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("时日未到")));
  EXPECT_TRUE(IsShown("初入江湖"));
  Skip(24 * 3600);
  Await("the second day", [] { return Days().CurDay() == 2; });
  Tap("SevenDayHappyUIDayItem[1]");
  EXPECT_TRUE(IsShown("乘风而行"));

  Skip(7 * 24 * 3600);
  Await("the end", [this] { return !IsShown("SevenDayHappyUI"); });
  EXPECT_FALSE(IsShown("m_btnSevenDay"));
}

}  // namespace
}  // namespace TzGame
