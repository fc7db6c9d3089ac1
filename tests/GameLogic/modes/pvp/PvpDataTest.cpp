// What the client makes of the season's pushes.
#include <gmock/gmock.h>

#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/modes/pvp/PvpConfigMgr.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "Support/GameProto/TestTables.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The tables are declared first, so they are built before the manager and outlive it.
struct PvpSeasonData : testing::Test {
  TestTables tables;
  PvpDataMgr season;
};

TEST_F(PvpSeasonData, AwardsAreListedReadyThenOpenThenTaken) {
  // The damage of 3,000,000,000 does not fit a signed 32-bit number, so a narrowing on the way
  // would spoil the order checked below.
  season.HandPvpAwardRes({.DailyCfgList = {{1, 3}, {1, 5}, {3, 2}, {6, 0}, {2, 3'000'000'000}},
                          .DivisionCfgList = {{7}, {6}, {5}},
                          .SeasonBattleCfgList = {{10}, {0}}});
  season.HandPvpAwarGetInfo({.DivisionID = 3,
                             .DailyBattleNum = 7,
                             .DailyDamage = 3'000'000'001,
                             .DailyDataList = {{1, 3}},
                             .DivisionDataList = {{6}},
                             .BestDivisionID = 6});
  std::vector<std::pair<int, ClaimState>> listed;
  for (const auto& award : season.GetPvpDailyAwardcfg()) {
    // Packs an award into one number: {1, 5} becomes 15, and {2, 3'000'000'000} becomes 20, as its
    // last digit is 0.
    listed.emplace_back(award.PvpDailyFuncID * 10 + award.FuncVal % 10, season.StateOf(award));
  }
  using enum ClaimState;
  // Seven battles pass the 5 and the damage passes its goal by one, so both are ready. {1, 3} was
  // configured first but is already taken, and so goes last.
  EXPECT_THAT(listed, ElementsAre(std::pair(15, Ready), std::pair(20, Ready), std::pair(32, Open), std::pair(60, Open),
                                  std::pair(13, Taken)));
  // Division 6 is taken and 7 lies above the best, which leaves 5 as the one that is ready.
  EXPECT_EQ(season.GetPvpDuanWeiAwardcfg().front().DivisionID, 5u) << "the best division counts, not the present one";
  EXPECT_FALSE(season.HuoYueAwardIsNeedRed()) << "no battle in this season";
  // The battle goals are 3 and 5; with seven fought the larger one is given.
  EXPECT_EQ(season.GetCurDailyBattleTotalCount(), 5u) << "all are reached";
}

TEST_F(PvpSeasonData, OnlyANewBestDivisionIsAnnounced) {
  std::vector<int> announced;
  const EventSubscription listening =
      GameEvent::Subscribe(IPvpUI::ShowPvpDivisionUpUI, [&](int id) { announced.push_back(id); });
  const auto reach = [this](int current, int best) {
    season.HandPvpAwarGetInfo({.DivisionID = current, .BestDivisionID = best});
  };
  // The first data only sets the mark to compare with, so a best of 4 is no news.
  reach(3, 4);  // at the login
  reach(4, 4);
  EXPECT_THAT(announced, IsEmpty());
  // Here the best rises from 4 to 5. Falling to 4 and climbing back to 5 leaves it unchanged, so
  // nothing more is announced.
  reach(5, 5);
  reach(4, 5);
  reach(5, 5);
  EXPECT_THAT(announced, ElementsAre(5));
}

TEST_F(PvpSeasonData, DivisionsAndKillTipsEndWithTheLastRow) {
  // An id past the table gets the last row, 7, but one before it gets none.
  EXPECT_EQ(PvpConfigMgr::GetPvpDivisionCfgById(99)->DivisionID, 7);
  EXPECT_EQ(PvpConfigMgr::GetPvpDivisionCfgById(0), nullptr);
  EXPECT_EQ(PvpConfigMgr::GetCurKillTip(4), nullptr);
  // Kills behave alike: 4 has no tip yet, and 11 still gets the one for 5.
  EXPECT_EQ(PvpConfigMgr::GetCurKillTip(11)->KillCnt, 5);
}

}  // namespace
}  // namespace TzGame
