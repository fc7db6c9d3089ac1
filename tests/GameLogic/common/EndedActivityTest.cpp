// An activity that ends while its window is open.
#include <gmock/gmock.h>

#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

struct EndedActivity {
  const char* way;
  int type;
  const char* offer;
};

void PrintTo(const EndedActivity& activity, std::ostream* out) { *out << activity.type; }

struct EndedActivities : PlayedVeteran, testing::WithParamInterface<EndedActivity> {};

TEST_P(EndedActivities, SellNoMoneyForWhatTheyWouldRefuse) {
  const auto& [way, type, offer] = GetParam();
  for (const char* line : {"clearbag", "addmoney 2 -3000000", "addmoney 3 -3000000"}) Gm(line);
  Play(way);
  const std::string window = TopWindow();
  Gm("endact " + std::to_string(type));
  Wait(1.5);
  TakeTips();
  Tap(offer);
  EXPECT_THAT(TakeTips(), testing::Contains("活动已结束"));
  EXPECT_EQ(TopWindow(), window);
}

INSTANTIATE_TEST_SUITE_P(All, EndedActivities,
                         testing::Values(EndedActivity{"m_btnMysticalTreasure", 48, "m_btnFindTreasure"},
                                         EndedActivity{"m_btnMysteryShop m_btnExtractDiscount m_btnConfirm", 74,
                                                       "MysteryShopUIItem[0]/m_textCost"},
                                         EndedActivity{"skip 1d; m_btnTheme 礼包", 66, "GiftRow[3]/m_btnBuy"},
                                         EndedActivity{
                                             "gm startact 19; wait 1; skip 2d; m_btnWelfare 合服庆典 m_btnFudai", 19,
                                             "m_btnGetFuDai"},
                                         EndedActivity{"m_btnWheel", 4, "m_itemPlayTen/m_itemButton"}));

// A red point on what the server would refuse.
struct CallingActivities : PlayedVeteran, testing::WithParamInterface<EndedActivity> {};

TEST_P(CallingActivities, FallSilentAtTheirEnd) {
  const auto& [way, type, redPoint] = GetParam();
  Play(way);
  ASSERT_TRUE(IsShown(redPoint));
  Gm("endact " + std::to_string(type));
  Wait(1.5);
  EXPECT_FALSE(IsShown(redPoint));
}

INSTANTIATE_TEST_SUITE_P(All, CallingActivities,
                         testing::Values(EndedActivity{"m_btnWheel", 4, "BoxMark/m_goRed"},
                                         EndedActivity{"m_btnFireworks", 17, "m_btnPlayOne/m_goRed"},
                                         EndedActivity{"m_btnDongFu", 54, "m_goTimesRed"},
                                         EndedActivity{"m_btnDongFu m_btnTimesReward", 54, "ClaimRow/m_goRed"},
                                         EndedActivity{"gm startact 49; wait 1; m_btnCelebration", 49,
                                                       "DockTab/m_goRedNote"}));

}  // namespace
}  // namespace TzGame
