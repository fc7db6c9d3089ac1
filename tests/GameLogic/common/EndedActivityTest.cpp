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

}  // namespace
}  // namespace TzGame
