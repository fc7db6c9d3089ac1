// The diamond return, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/festival/huikui/XianYuHuiKuiDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

TEST(DiamondReturnRules, TheRatioFollowsTheLatestMarks) {
  XianYuHuiKuiDataMgr returns;
  returns.UpdateCfg({.RatioCfgList = {{600, 0.3f}, {100, 0.1f}, {300, 0.2f}}});
  const struct {
    uint32_t charged, current, next;
  } kCases[] = {{99, 0, 100}, {100, 100, 300}, {300, 300, 600}, {650, 600, 600}};
  for (const auto& [charged, current, next] : kCases) {
    returns.UpdateData({.ChargeRMB = charged, .ChargeDiamond = charged * 10});
    EXPECT_EQ(returns.CurChargeRankValue(), current);
    EXPECT_EQ(returns.NextChargeRankValue(), next);
  }
  EXPECT_TRUE(returns.ReturnRatioMax());
  EXPECT_FALSE(returns.CheckCanTake()) << "no number of diamonds earns a reward";

  returns.UpdateCfg({.RatioCfgList = {{1000, 0.5f}}, .AwardFeedbackTicketNeedDiamond = 3000});
  EXPECT_EQ(returns.CurChargeRankValue(), 0u) << "the marks before are gone";
  EXPECT_EQ(returns.GetToNextNeedChargeNum(), 350u);
  EXPECT_EQ(returns.CanTakeAwardCnt(), 2);
}

TEST_F(PlayedGame, SpentDiamondsComeBackAndRechargesEarnTickets) {
  Gm("setlevel 5");
  Restart();
  Gm("startact 52");
  Await("m_btnXianYuHuiKui");
  Tap("m_btnXianYuHuiKui", "m_btnTake");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("暂无谢礼可领")));
  Gm("charge 12004");
  TapAt({375, 1250});
  const uint32_t before = CurrentRole()->Diamond();
  Act([](StandIn::Player& player) { player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, 505); });
  EXPECT_EQ(CurrentRole()->Diamond(), before - 505 + 50);
  EXPECT_EQ(TextOf("m_textRewardValue"), "50");
  EXPECT_EQ(TextOf("m_textRatio"), "10%");

  Tap("m_btnTake");
  TapAt({375, 1250});
  EXPECT_EQ(CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_FEEDBACK_TICKET), 120u);
  EXPECT_THAT(TextOf("m_textChargeTip"), HasSubstr("再充"));
  Tap("m_btnChange");
  EXPECT_NE(TopWindow(), "XianYuHuiKuiUI");
  Restart();
  EXPECT_EQ(XianYuHuiKuiDataMgr::Instance().Data().ReturnDiamond, 50u);
  EXPECT_EQ(XianYuHuiKuiDataMgr::Instance().Data().AwardFeedbackTicketTimes, 1);
}

}  // namespace
}  // namespace TzGame
