// The celebration of merged worlds, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using enum net::FUDAI_ACT_STATE;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using Type = ResDef::BootyItemType;

net::CSBootyAwardList Award(Type type, int32_t id, int32_t count) {
  net::CSBootyAwardList awards;
  awards.AwardItem.push_back({.AwardItemType = static_cast<int32_t>(type), .AwardItemID = id, .AwardItemCnt = count});
  return awards;
}

TEST(MergeServerRules, TheBagHoldsWhatTheReachedDaysHaveLeft) {
  using enum ResDef::BootyItemType;
  const auto goods = [](int32_t count) { return Award(BOOTY_ITEM_TYPE_GOODS, 7, count); };
  MergeServerData merge;
  merge.Update(net::CSFuDaiActCfg{.CfgList = {{1, goods(1), Award(BOOTY_ITEM_TYPE_GOLD, 0, 10)},
                                              {2, goods(2), Award(BOOTY_ITEM_TYPE_DIAMOND, 0, 20)},
                                              {3, goods(4), goods(8)},
                                              {4, goods(16), goods(32)},
                                              {5, goods(64), goods(128)}}});
  // Missed, claimable, half taken, all taken, still ahead.
  merge.Update(net::CSFuDaiActData{.Day = 4, .ActData = {{2, 1}, {3, 2}, {4, 3}}});
  std::vector<std::pair<Type, int64_t>> sums;
  for (const auto& award : merge.GetUnlockFuDaiAwardList().AwardItem) {
    sums.emplace_back(static_cast<Type>(award.AwardItemType), award.AwardItemCnt);
  }
  EXPECT_THAT(sums, ElementsAre(std::pair(BOOTY_ITEM_TYPE_GOODS, 9), std::pair(BOOTY_ITEM_TYPE_GOLD, 10),
                                std::pair(BOOTY_ITEM_TYPE_DIAMOND, 20)));
  merge.Update(net::CSFuDaiActData{.IsUnLock = 1, .Day = 4});
  EXPECT_TRUE(merge.GetUnlockFuDaiAwardList().AwardItem.empty());
}

const MergeServerData& Merge() { return WelfareDataMgr::Instance().MergeServer; }

TEST_F(PlayedGame, TheLuckyBagDoublesEachDayAndMakesUpForTheMissed) {
  Give("元宝×1000");
  Gm("startact 19");
  Wait(1);
  Skip(86'400);
  Wait(2);
  Tap("m_btnWelfare", "合服庆典");
  EXPECT_THAT(TextsOf("m_textGet"), ElementsAre("继续领取", "领取", "未达成", "未达成", "未达成", "未达成", "未达成"));
  Tap("MergeDayRow[1]/m_btnGet");
  TapAt({375, 1250});
  EXPECT_EQ(Merge().GetMergeServerStateByDay(2), FUDAI_ACT_STATE_AWARD_CONTINUE);
  TakeTips();
  Tap("MergeDayRow[2]/m_btnGet");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("稍后再来")));

  // What needs the bag leads to it.
  Tap("MergeDayRow[0]/m_btnGet", "LuckyBagUI/m_btnClose", "MergeDayRow[1]/m_btnGet", "m_btnGetFuDai");
  EXPECT_FALSE(IsShown("LuckyBagUI"));
  EXPECT_TRUE(Merge().IsUnlocked());
  EXPECT_EQ(TextsOf("m_textGet")[0], "补领");
  for (const char* day : {"MergeDayRow[0]/m_btnGet", "MergeDayRow[1]/m_btnGet"}) {
    Tap(day);
    TapAt({375, 1250});
  }
  EXPECT_FALSE(Merge().CheckCanOperateMergeServer());
  Restart();
  EXPECT_EQ(Merge().GetMergeServerStateByDay(1), FUDAI_ACT_STATE_AWARDED);
  EXPECT_EQ(Merge().GetMergeServerStateByDay(2), FUDAI_ACT_STATE_AWARDED);
}

}  // namespace
}  // namespace TzGame
