// The immortal's treasury, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/lottery/baoku/XianJunBaoKuDataMgr.h"
#include "GameProto/net/XianJunMessages.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

// Idx is the slot to be written next, so the newest winner stands just before it. With 3 of 10 the
// reading goes c, b, a and then wraps to j down to d. A ring not yet full ends at its first slot,
// as with 3 of 3.
TEST(TreasuryRules, TheRingOfWinnersIsReadBackwardsFromItsNextSlot) {
  struct Case {
    uint32_t next;
    char count;
    const char* names;
  };
  // The last two rings hold four entries, but their next slot is 0 or lies past the end, which
  // yields no names instead of a partial list.
  for (const Case& ring : {Case{3, 10, "cbajihgfed"}, {3, 3, "cba"}, {0, 10, "jihgfedcba"}, {0, 4, ""}, {7, 4, ""}}) {
    SCOPED_TRACE(ring.names);
    net::CSNotifyGlobalXianJunActData message = {.Idx = ring.next};
    for (char slot = 0; slot < ring.count; ++slot) {
      message.GlobalDataList.push_back({.Name = std::string(1, static_cast<char>('a' + slot))});
    }
    XianJunBaoKuDataMgr treasury;
    treasury.UpdateRecord(message);
    std::string names;
    for (const auto& record : treasury.Now().records) names += record.Name;
    EXPECT_EQ(names, ring.names);
  }
}

// Cell 3 and parameter 107 are missing from the second message and keep their values, while cell 7
// and parameter 101 are overwritten. Parameters 104 to 106 must disturb neither of the two counts.
TEST(TreasuryRules, AConfigurationKeepsWhatItLeavesOut) {
  XianJunBaoKuDataMgr treasury;
  treasury.UpdateActCfg({.XianJunActCfgList = {{.CellID = 7, .ShowRate = "1%"}, {.CellID = 3}},
                         .XianJunActParamCfgList = {{101, 60}, {107, 10}}});
  treasury.UpdateActCfg({.XianJunActCfgList = {{.CellID = 7, .ShowRate = "2%"}},
                         .XianJunActParamCfgList = {{101, 50}, {104, 99}, {105, 99}, {106, 99}}});
  EXPECT_EQ(treasury.Now().cells.size(), 2u);
  // Cell 7 still comes first after its update, although 3 is the smaller id.
  EXPECT_EQ((*treasury.Now().cells.begin()).second.ShowRate, "2%");
  EXPECT_EQ(treasury.Now().oneCostMoneyCnt, 50u);
  EXPECT_EQ(treasury.Now().multipTurnCnt, 10u);
}

// Reads the instance that the running game uses, unlike the rules above, which each fill a
// treasury of their own.
struct Treasury : PlayedVeteran {
  static const XianJunBaoKuDataMgr& Data() { return XianJunBaoKuDataMgr::Instance(); }
};

TEST_F(Treasury, TurnsFillTheWeeksBoxesWhichANewWeekEmpties) {
  Tap("m_btnXianJunBaoKu", "m_itemPlayTen/m_itemButton");
  Await("CommonAwardUI");
  // The window goes, so that the next spin is seen.
  Tap("m_btnAgain");
  EXPECT_FALSE(IsShown("CommonAwardUI"));
  Await("CommonAwardUI");
  Tap("m_btnGet");
  EXPECT_EQ(Data().Now().totalTurnCnt, 56u);
  Tap("BoxMark[1]");
  TapAt({20, 20});
  // After the restart both the count and the opened box must be there again, so neither may live
  // only in the client's memory.
  Restart();
  EXPECT_EQ(Data().Now().totalTurnCnt, 56u);
  EXPECT_TRUE(Data().CheckCumuAwardIsTake(15));

  // Seven whole days, 604800 seconds, pass a change of week whatever day the test starts on.
  Skip(7 * 86400);
  Wait(2);
  EXPECT_EQ(Data().Now().totalTurnCnt, 0u);
  EXPECT_FALSE(Data().CheckCumuAwardIsTake(15));
  EXPECT_TRUE(Data().IsFreeTurn());
}

// The second button belongs to the treasury window, so the first tap has to open that.
TEST_F(Treasury, ItsGoldBuysTreasuresBesideTheWheel) {
  Tap("m_btnXianJunBaoKu", "m_btnChange");
  EXPECT_TRUE(IsShown("仙君宝金"));
}

}  // namespace
}  // namespace TzGame
