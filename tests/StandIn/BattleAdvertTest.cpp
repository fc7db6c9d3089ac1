#include "GameProto/net/AdvertMessages.h"
#include "StandIn/level/ChapterFixture.h"

namespace StandIn {
namespace {

using BattleAdverts = ChapterFixture;

TEST_F(BattleAdverts, AreLimitedInEachChapterAndNeedTheirMoment) {
  const net::CSWatchAdRewardReq relive = {.AdType = 1};
  const net::CSWatchAdRewardReq oneMorePick = {.AdType = 9};
  EXPECT_EQ(m_role->Refusal(relive), "现在无法复活");
  for (int chapter = 0; chapter < 2; ++chapter) {
    ASSERT_EQ(Start(), "");
    EXPECT_EQ(m_role->Refusal(oneMorePick), "本关尚未结束");
    EXPECT_EQ(m_role->Refusal(relive), "");
    EXPECT_EQ(m_role->Refusal(relive), "") << "he may die twice";
    EXPECT_EQ(Kept().hero.reliveCount, 2);
  }
  Win();
  for (int pick = 0; pick < 2; ++pick) {
    EXPECT_EQ(Pick(m_role->Ask<net::CSWatchAdRewardRes>(oneMorePick).EventData), "");
  }
  EXPECT_EQ(m_role->Refusal(oneMorePick), "本场战斗的观看次数已用完");
}

}  // namespace
}  // namespace StandIn
