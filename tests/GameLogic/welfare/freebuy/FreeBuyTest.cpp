// Goods whose price comes back.
#include <gmock/gmock.h>

#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

TEST(FreeBuyRules, TheLastRecordDecidesAllAboutItsGoods) {
  const net::CSFreeBuyActCfgEntry goods = {.AwardItemID = 1, .ReturnDays = 3};
  FreeBuyData sale;
  sale.Update(net::CSNotifyFreeBuyActCfg{.AwardList = {goods}});
  EXPECT_EQ(sale.StateOf(goods), FreeBuyState::OnSale);
  sale.Update(net::CSNotifyFreeBuyActData{{{1, 1, 5, 0}, {1, 1, 5, 1}}});
  EXPECT_EQ(sale.StateOf(goods), FreeBuyState::Returned);
  EXPECT_EQ(sale.ReturnTimeOf(goods), 5 + 3 * 86400);
  EXPECT_FALSE(sale.FreeBuyNeedRed());
}

using FreeBuy = PlayedGame;

TEST_F(FreeBuy, ThePriceComesBackInItsTimeAlsoAfterTheSale) {
  Gm("openfunc 329");
  Tap("m_btnFreeBuy", "FreeBuyUIItem[1]/m_btnBuy");
  EXPECT_TRUE(IsShown("FreeBuyUIItem[1]/m_btnGet"));  // bought with a newcomer's 300, and due at once
  TapAt({20, 20});
  const uint32_t paid = CurrentRole()->Diamond();
  Tap("FreeBuyUIItem[1]/m_btnGet");
  EXPECT_EQ(CurrentRole()->Diamond(), paid + 288);
  EXPECT_TRUE(IsShown("FreeBuyUIItem[1]/m_btnGot"));

  Give("元宝×2000");
  Tap("FreeBuyUIItem[0]/m_btnBuy");
  TapAt({20, 20});
  EXPECT_TRUE(IsShown("FreeBuyUIItem[0]/m_btnGetLeftTime"));
  Restart();
  Skip(8 * 24 * 3600);
  Tap("m_btnFreeBuy");
  Tap("FreeBuyUIItem[2]/m_btnBuy");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("活动已结束")));
  Tap("FreeBuyUIItem[0]/m_btnGet");
  EXPECT_TRUE(IsShown("FreeBuyUIItem[0]/m_btnGot"));
}

TEST_F(FreeBuy, WaitingGoodsCanBeReturnedWhenTheirTimeIsUp) {
  Gm("openfunc 329");
  Give("元宝×2000");
  Tap("m_btnFreeBuy", "FreeBuyUIItem[0]/m_btnBuy");
  TapAt({20, 20});
  Skip(3 * 24 * 3600 - 60);
  EXPECT_FALSE(IsShown("FreeBuyUIItem[0]/m_btnGet"));
  Skip(60);
  Await("FreeBuyUIItem[0]/m_btnGet");
}

}  // namespace
}  // namespace TzGame
