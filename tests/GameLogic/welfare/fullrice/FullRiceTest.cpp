// The board of the full rice, by its rules alone and played against the stand-in server.
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

FullRiceActData& Rice() { return WelfareDataMgr::Instance().FullRiceActData; }

TEST(FullRiceRules, BoxesStandAtTheEndOfTheirLineAndOpenWhenItIsFull) {
  FullRiceActData rice;
  rice.Update(net::CSNotifyRiceFullActCfg{.CumuCellCfgList = {{1, 2, 4}, {2, 4, 1}, {3, 3, 3}}});
  ASSERT_NE(rice.BoxOfDay(2), nullptr);
  EXPECT_EQ(rice.BoxOfDay(2)->NOID, 1u);
  ASSERT_EQ(rice.RowBoxes().size(), 1u);
  EXPECT_EQ(rice.BoxOfDay(3), nullptr);

  const auto isReady = [&](uint32_t progress, uint8_t isTaken) {
    rice.Update(net::CSNotifyRiceFullActData{.CumuBoxDataList = {{1, progress, isTaken}}});
    return rice.CheckGetAwardRed();
  };
  EXPECT_FALSE(isReady(2, 0));
  EXPECT_TRUE(isReady(3, 0));
  EXPECT_FALSE(isReady(5, 1));
}

TEST(FullRiceRules, TheGreatPrizeTakesAllCellsOrEnoughInAll) {
  FullRiceActData rice;
  rice.Update(net::CSNotifyRiceFullActCfg{.BaseCfgList = {{.Day = 0, .CellID = 5, .NeedCharge = 100}}});
  const struct {
    uint32_t charge;
    uint32_t cells;
    uint8_t isTaken;
    bool isReady;
  } cases[] = {{99, 8, 0, false}, {100, 8, 0, true}, {0, 9, 0, true}, {100, 9, 1, false}};
  for (const auto& [charge, cells, isTaken, isExpected] : cases) {
    rice.Update(net::CSNotifyRiceFullActData{.TotalCharge = charge, .TotalFinCell = cells, .IsGetBigAward = isTaken});
    EXPECT_EQ(rice.CheckCanGetBigAward(), isExpected) << charge << " " << cells;
  }
}

TEST(FullRiceRules, ACellWaitsForItsDayAndIsTakenOnce) {
  FullRiceActData rice;
  const net::CSRiceFullBaseCfgEntry cell = {.Day = 2, .CellID = 21, .NeedCharge = 60};
  const auto isReady = [&](uint32_t today, uint32_t charge, std::initializer_list<uint32_t> taken) {
    rice.Update(net::CSNotifyRiceFullActData{.Day = today, .DayDataList = {{2, charge, taken}}});
    return rice.CanTakeCell(cell);
  };
  EXPECT_FALSE(isReady(1, 60, {}));
  EXPECT_FALSE(isReady(2, 59, {}));
  EXPECT_TRUE(isReady(3, 60, {22}));
  EXPECT_FALSE(isReady(2, 60, {21}));
}

class FullRice : public PlayedGame {
 protected:
  void SetUp() override {
    PlayedGame::SetUp();
    Gm("openfunc 365");
  }
};

TEST_F(FullRice, RechargesReachCellsAndTheirColumnsBox) {
  EXPECT_TRUE(Rice().CheckNewActRed());
  Tap("m_btnFullRice", "FullRiceDayItem[0]/FullRiceCellItem[0]");
  EXPECT_TRUE(IsShown("ItemTipsUI") || TopWindow() != "FullRiceActUI");
  TapAt({20, 20});
  EXPECT_FALSE(Rice().CheckNewActRed());

  Gm("charge 12004");
  TapAt({20, 20});
  for (const char* cell : {"FullRiceDayItem[0]/FullRiceCellItem[0]", "FullRiceDayItem[0]/FullRiceCellItem[1]",
                           "FullRiceDayItem[0]/FullRiceCellItem[2]", "FullRiceDayItem[0]/m_itemBox"}) {
    Tap(cell);
    TapAt({20, 20});
  }
  EXPECT_EQ(Rice().TotalFinCell(), 3u);
  Restart();
  EXPECT_TRUE(Rice().IsBoxTaken(*Rice().BoxOfDay(1)));
  EXPECT_FALSE(Rice().CheckGetAwardRed());
}

TEST_F(FullRice, EnoughInAllBringsTheGreatPrize) {
  Gm("charge 12005");
  TapAt({20, 20});
  Tap("m_btnFullRice", "m_btnBigAward");
  TapAt({20, 20});
  EXPECT_TRUE(Rice().IsGetBigAward());
}

}  // namespace
}  // namespace TzGame
