// The snatch lottery, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Service.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// Runs the rules without playing by taps: the game has to be started before the role can log in,
// and the tests then feed the data themselves.
struct SnatchRules : HeadlessGame {
  void SetUp() override {
    StartGame();
    LogIn();
  }
};

TEST_F(SnatchRules, ARoundIsReadWithinItsCycle) {
  server->Push(net::CSNotifyDuoBaoActCfg{.CfgList = {{.CellID = 1, .Round = 3}, {.CellID = 2, .Round = 0}}});
  struct Case {
    uint32_t cell, round, inCycle, left;
  };
  // Cell 1 has cycles of 3 rounds: round 3 is the third, not the remainder 0, and round 4 is the
  // first again with 2 left. A cycle of 0 or an unknown cell leaves the round as it is, with none
  // left and no division by zero.
  for (const Case& one : {Case{1, 1, 1, 2}, {1, 3, 3, 0}, {1, 4, 1, 2}, {2, 7, 7, 0}, {9, 7, 7, 0}}) {
    const SnatchRound round = Snatch().RoundOf(one.cell, one.round);
    EXPECT_EQ(round.inCycle, one.inCycle) << one.cell << " " << one.round;
    EXPECT_EQ(round.left, one.left) << one.cell << " " << one.round;
  }
}

TEST_F(SnatchRules, RecordsThatWaitForTheirDrawComeFirstAndNothingOutlivesTheRole) {
  Snatch().UpdateActPlayerData({.ToFetchDuoBaoTicket = 4});
  Snatch().UpdateActPlayerRecord(
      {.RecordList = {{.CellID = 3, .IsAward = 1}, {.CellID = 1}, {.CellID = 5, .IsPlayerAward = 1}, {.CellID = 2}}});
  // Either flag counts as drawn. The two waiting records, 1 and 2, lead, and both groups run
  // backwards through the list: 2, 1, then 5, 3.
  std::vector<uint32_t> order;
  for (const auto& record : Snatch().GetPlayerRecordEntries()) order.push_back(record.CellID);
  EXPECT_THAT(order, ElementsAre(2, 1, 5, 3));
  EXPECT_TRUE(Snatch().CheckCanOperate());
  // Logout clears the 4 tickets to fetch as well as the records, or the next role would see them.
  Snatch().OnRoleLogout();
  EXPECT_TRUE(Snatch().GetPlayerRecordEntries().empty());
  EXPECT_FALSE(Snatch().CheckCanOperate());
}

struct Snatching : PlayedVeteran {
  const std::string kFirst = "SnatchTreasureItem[0]";
  static uint64_t Tickets() { return CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DUOBAO_TICKET); }
};

TEST_F(Snatching, FetchedTicketsBuyNumbersThatTheRecordsKeep) {
  Tap("m_btnConsumeSnatch", "m_btnGet");
  EXPECT_EQ(Tickets(), 72u);
  EXPECT_FALSE(IsShown("m_btnGet/m_goRed"));
  // Spending 100 diamonds earns 100 / 40 = 2 tickets; the remaining 20 are not enough for a third.
  Act([](StandIn::Player& player) { player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, 100); });
  Wait(1);
  EXPECT_EQ(TextOf("m_btnGet/m_textCost"), "2");  // one for 40

  // Add raises the count from 1 to 2, at one ticket a number, so 72 falls to 70.
  Tap("SnatchTreasureItem[4]/m_btnEnterSnatch", "TreasureEnterUI/m_btnAdd", "m_btnEnter");
  EXPECT_EQ(CountOf("TreasureResultUI/TreasureNumItem"), 2);
  EXPECT_EQ(Tickets(), 70u);
  Tap("TreasureResultUI/m_btnClose");
  EXPECT_EQ(TextOf("m_textHasBuyNum"), "2");
  Tap("TreasureEnterUI/m_btnClose");
  Restart();
  Tap("m_btnConsumeSnatch", "m_btnMyTreasure", "m_btnMyNum");
  EXPECT_EQ(CountOf("MyTreasureNumUI/TreasureNumItem"), 2);
  Tap("MyTreasureNumUI/m_btnClose", "SheetTab[1]");
  EXPECT_TRUE(IsShown("m_tfPrize"));
}

TEST_F(Snatching, WhoHasFewerTicketsThanATreasureAsksForIsToldSo) {
  // This treasure starts at a count of 2, so a single ticket is not enough.
  Act([](StandIn::Player& player) { player.SetBalance(ResDef::CurrencyType::CURRENCY_DUOBAO_TICKET, 1); });
  Tap("m_btnConsumeSnatch", "SnatchTreasureItem[3]/m_btnEnterSnatch", "TreasureEnterUI/m_btnEnter");
  EXPECT_THAT(TakeTips(), ElementsAre("夺宝券不足"));
}

TEST_F(Snatching, ATreasureWhosePrizeIsToldLateShowsIt) {
  Snatch().UpdateActCfg({});
  Tap("m_btnConsumeSnatch");
  EXPECT_EQ(TextOf(kFirst + "/m_textTitle"), "");
  net::CSNotifyDuoBaoActCfg config;
  for (uint32_t cell = 1; cell < 10; ++cell) {
    config.CfgList.push_back({.CellID = cell, .BootyList = {.AwardItem = {{1, 2005, 1}}}});
  }
  // Sent while the window is open, which has to take up the titles without being opened again.
  Snatch().UpdateActCfg(config);
  Wait(0.2);
  EXPECT_NE(TextOf(kFirst + "/m_textTitle"), "");
}

TEST_F(Snatching, AChosenCountStaysUntilTheRoundChangesAndATreasureThatLeavesTakesItsWindowAlong) {
  Tap("m_btnConsumeSnatch", "SnatchTreasureItem[3]/m_btnEnterSnatch");
  EXPECT_EQ(TextOf("m_textBuyNum"), "2");
  Tap("TreasureEnterUI/m_btnAdd");
  Wait(200);  // others have bought
  EXPECT_EQ(TextOf("m_textBuyNum"), "3");
  Tap("m_btnMax");
  EXPECT_EQ(TextOf("m_textBuyNum"), "40");
  Tap("m_btnSubtract");
  EXPECT_EQ(TextOf("m_textBuyNum"), "39");
  // Empty data leaves no treasure to enter, so the open window has to close by itself.
  Snatch().UpdateActData({});
  Wait(0.1);
  EXPECT_FALSE(IsShown("TreasureEnterUI"));
}

TEST_F(Snatching, ADrawnRoundShowsItsWinnerUntilTheNextBegins) {
  Tap("m_btnConsumeSnatch");
  const std::string cell = "SnatchTreasureItem[0]";
  // 57 and 3 minutes make an hour: the first skip lands in the pause that shows the winner, the
  // second in the next round.
  Skip(57 * 60);
  Wait(2);
  EXPECT_TRUE(IsShown(cell + "/m_textCurGetReward"));
  EXPECT_FALSE(IsShown(cell + "/m_btnEnterSnatch"));
  Skip(3 * 60);
  Wait(2);
  EXPECT_TRUE(IsShown(cell + "/m_btnEnterSnatch"));
}

TEST_F(Snatching, AfterItsEndOnlyRecordsAndShopAreOfUse) {
  Tap("m_btnConsumeSnatch");
  Gm("endact 26");
  Wait(2);
  EXPECT_FALSE(IsShown("m_btnGet"));
  EXPECT_FALSE(IsShown("m_btnAdd"));
  Tap("m_btnMyTreasure", "TreasureRecordUI/m_btnClose", "m_btnScoreShop");
  EXPECT_NE(TopWindow(), "SnatchTreasureUI");
}

TEST_F(Snatching, TheSettingPicksTheKindThatRechargesFeed) {
  // With the setting 1 the entry is m_btnChargeSnatch, and a charge rather than spending leaves
  // tickets to fetch.
  Gm("startact 26 1");
  Wait(1);
  Gm("charge 12002");
  Wait(2);
  TapAt({20, 20});
  Tap("m_btnChargeSnatch");
  EXPECT_EQ(SpriteOf("m_imgQuanIcon"), "icon_dbq");
  EXPECT_TRUE(IsShown("m_btnGet/m_goRed"));
}

}  // namespace
}  // namespace TzGame
