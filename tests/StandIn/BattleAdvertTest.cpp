/*
 * Checks when a chapter battle grants its two advert rewards: the relive is refused before a
 * chapter starts and accepted while it runs, the extra pick is refused until the chapter is won.
 * Requests go through m_role, and the results are read back from the kept battle state and the
 * last counters pushed to the client.
 */
#include "GameProto/net/AdvertMessages.h"
#include "GameProto/net/CSReportLevelRunDataReq.h"
#include "StandIn/level/ChapterFixture.h"

namespace StandIn {
namespace {

struct BattleAdverts : ChapterFixture {
  int Watched(int32_t type) {
    const auto& watched = m_role->Last<net::CSNotifyAdData>().AdTypeDataList;
    return FindIn(watched, &net::CSAdTypeDataEntry::AdType, type)->DailyWatchNum;
  }
};

TEST_F(BattleAdverts, AreLimitedInEachChapterAndNeedTheirMoment) {
  const net::CSWatchAdRewardReq relive = {.AdType = 1};
  const net::CSWatchAdRewardReq oneMorePick = {.AdType = 9};
  EXPECT_EQ(m_role->Refusal(relive), "现在无法复活");
  for (int chapter = 0; chapter < 2; ++chapter) {
    ASSERT_EQ(Start(), "");
    EXPECT_EQ(m_role->Refusal(oneMorePick), "本关尚未结束");
    EXPECT_EQ(m_role->Refusal(relive), "");
    // No run data was reported since the first request, so the repeat is granted again without
    // being counted: reliveCount stays 1.
    EXPECT_EQ(m_role->Refusal(relive), "") << "the answer may have been lost";
    EXPECT_EQ(Kept().hero.reliveCount, 1);
    // This counter runs on across chapters while reliveCount starts over. Each chapter adds two
    // and is read after its first, hence 1, then 3.
    EXPECT_EQ(Watched(relive.AdType), chapter * 2 + 1);
    m_role->Try(net::CSReportLevelRunDataReq{});
    EXPECT_EQ(m_role->Refusal(relive), "") << "he may die twice";
    EXPECT_EQ(Kept().hero.reliveCount, 2);
  }
  Win();
  for (int pick = 0; pick < 2; ++pick) {
    const uint32_t missed = m_role->Ask<net::CSWatchAdRewardRes>(oneMorePick).EventData.EventGID;
    const net::CSLevelEventData event = m_role->Ask<net::CSWatchAdRewardRes>(oneMorePick).EventData;
    // An event that was not picked from yet is handed out again, so asking twice costs one view.
    EXPECT_EQ(event.EventGID, missed);
    EXPECT_EQ(Pick(event), "");
  }
  EXPECT_EQ(m_role->Refusal(oneMorePick), "本场战斗的观看次数已用完");
}

}  // namespace
}  // namespace StandIn
