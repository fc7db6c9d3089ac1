// The last boss of a chapter against two heroes of that chapter: one who stands still, and one who dodges.
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/net/LevelEventType.h"
#include "StandIn/level/ChapterFixture.h"

namespace StandIn {
namespace {

class Bosses : public ChapterFixture {
 protected:
  static constexpr int kTries = 4;

  // With what he has by then. Both begin where the one who dodges gets to.
  void FightTo(int chapterId, int level, int seed) {
    Open(seed, Format("role{0}-{1}", chapterId, seed));
    if (level > 1) {
      Gm("finchapter 6");
      Grow(level);
    }
    ASSERT_EQ(Start(chapterId), "");
    while (Stage().Stage + 1 < std::ssize(StagesOf({chapterId, 1}))) {
      const PlayedStage played = PlayStage(Stage(), {.manner = Manner::Dodges});
      if (!played.isWon) return;
      const net::CSLevelFinStageRes answer = Report(played.claim);
      for (const net::CSLevelEventData& event : answer.PlayerList[0].EventList) {
        const bool isBargain = event.EventType == net::LevelEventType::LevelEventEvil ||
                               event.EventType == net::LevelEventType::LevelEventShop;
        if (!isBargain) {
          EXPECT_EQ(Pick(event), "");
        }
      }
      ASSERT_EQ(PassGate(), "");
    }
  }
};

TEST_F(Bosses, BeatWhoStandsStillAndLoseToWhoDodges) {
  for (const auto& [chapterId, level] : {std::pair(1, 1), {2, 2}, {3, 4}, {4, 8}, {5, 10}, {6, 13}}) {
    SCOPED_TRACE(Format("chapter {0} at level {1}", chapterId, level));
    int standing = 0;
    int dodging = 0;
    double seconds = 0;
    for (int seed = 1; seed <= kTries; ++seed) {
      FightTo(chapterId, level, seed);
      const PlayedStage dodged = PlayStage(Stage(), {.manner = Manner::Dodges});
      dodging += dodged.isWon;
      seconds += dodged.seconds;
      // From chapter 4 on, not even the luckiest arts may change that.
      net::CSLevelNotifyEnterStage lucky = Stage();
      if (chapterId >= 4) lucky.PlayerData[0].PlayerData.AttrData.Damage *= 9;
      standing += PlayStage(lucky, {.manner = Manner::StandsStill}).isWon;
    }
    RecordProperty(Format("chapter{0}", chapterId), Format("{0} {1} {2}", standing, dodging, seconds / kTries));
    EXPECT_LE(standing, kTries / 4);
    EXPECT_GE(dodging, kTries * 3 / 4);
    EXPECT_THAT(seconds / kTries, testing::AllOf(testing::Gt(40), testing::Lt(90)));
  }
}

}  // namespace
}  // namespace StandIn
