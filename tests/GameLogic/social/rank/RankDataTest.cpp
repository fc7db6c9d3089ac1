/*
 * Checks the data behind the rank lists without opening their window. The first test sends
 * requests through PlayerRankNetMgr and waits until the answers show up in PlayerRankDataMgr or in
 * a callback. The second sends nothing: it sets the tiers, hands over an answer made by hand, and
 * reads back who has got which place.
 */
#include <gmock/gmock.h>

#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/social/rank/RankConfigMgr.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using enum net::CSRankIDCommonList;
using RankData = PlayedVeteran;

TEST_F(RankData, TheRoleStandsAmongTheComputersAndEachAnswerFindsItsAsker) {
  const PlayerRankDataMgr& ranks = PlayerRankDataMgr::Instance();
  size_t leaderCount = 0;
  PlayerRankNetMgr::Instance().PlayerRankReq(RANKID_PLAYER_LEVEL, 50);
  // Asked with a callback, so the answer goes there and is not stored; the null entry for
  // RANKID_PVP_SCORE below proves it. The request before it has no callback and fills the shared
  // lists.
  PlayerRankNetMgr::Instance().PlayerRankReq(
      RANKID_PVP_SCORE, 1, [&](const net::CSGetPlayerRankRes& answer) { leaderCount = answer.RankList.size(); });
  Await("the leader", [&] { return leaderCount == 1; });
  EXPECT_EQ(ranks.GetCurTypeSelfInfo(RANKID_PVP_SCORE), nullptr);

  const auto levels = ranks.GetCurTypeRankList(RANKID_PLAYER_LEVEL);
  ASSERT_GT(levels.size(), 20u);
  EXPECT_TRUE(std::ranges::is_sorted(levels, std::greater(), [](const auto& entry) { return entry.BaseData.Level; }));
  // Ranking counts from 1 and the list from 0, hence the - 1.
  EXPECT_EQ(levels[ranks.GetCurTypeSelfInfo(RANKID_PLAYER_LEVEL)->Ranking - 1].BaseData.RoleID,
            CurrentRole()->roleid());

  for (const ResDef::RankConfig& row : Table<ResDef::RankConfig>()) {
    const auto kind = static_cast<net::CSRankIDCommonList>(row.RankID);
    PlayerRankNetMgr::Instance().PlayerRankReq(kind, row.MaxShow);
    // Waits for the role's own entry rather than for rows, and so asks every configured list for
    // an answer that includes the role.
    Await(row.RankName, [&] { return ranks.GetCurTypeSelfInfo(kind) != nullptr; });
  }
}

TEST_F(RankData, APlaceStaysEmptyBelowItsMinimum) {
  PlayerRankDataMgr& ranks = PlayerRankDataMgr::Instance();
  const struct {
    std::vector<int> amounts;  // the role's own is the last
    std::vector<int> byPlace;
    int ownPlace;
  } cases[] = {{{1200, 800, 400}, {1200, 800, 0}, 0}, {{900, 500}, {0, 900, 500}, 3}};

  for (const auto kind : {RANKID_PLAYER_CONSUME_ACT, RANKID_PLAYER_CROSS_SVR_CHARGE_ACT}) {
    // The tiers give first place, last place and minimum, out of order on purpose. The one from 5
    // to 4 is empty, so three places remain, with minimums of 1000, 500 and 500. Of 1200, 800 and
    // 400 the last falls short and gets no place. Of 900 and 500 neither reaches 1000, so they
    // take places 2 and 3.
    ranks.SetTiers(kind, {{1, 1, 1000}, {5, 4, 1}, {2, 3, 500}});
    for (const auto& [amounts, byPlace, ownPlace] : cases) {
      // The answer claims place 2, which is right in neither case: the expected 0 and 3 have to be
      // worked out from the amounts.
      net::CSGetPlayerRankRes answer = {.RankTypeID = static_cast<int>(kind), .SelfData = {.Ranking = 2}};
      for (const int amount : amounts) answer.RankList.add().SpecParam = {amount};
      answer.RankList[amounts.size() - 1].BaseData.RoleID = CurrentRole()->roleid();
      ranks.UpdataRankInfo(answer);

      std::vector<int> shown;
      for (const RankPlace& place : ranks.GetPlaces(kind)) {
        shown.push_back(place.playerData ? place.playerData->SpecParam[0] : 0);
      }
      EXPECT_EQ(shown, byPlace);
      EXPECT_EQ(ranks.GetCurTypeSelfInfo(kind)->Ranking, ownPlace);
    }
  }
}

}  // namespace
}  // namespace TzGame
