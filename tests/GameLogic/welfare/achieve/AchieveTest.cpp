// Achievements: which are listed and in which order, and claiming them in the played game.
#include <gmock/gmock.h>

#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/welfare/achieve/AchieveInfoMgr.h"
#include "GameLogic/welfare/achieve/AchieveNetMgr.h"
#include "GameProto/ResDef/AchieveBaseConfig.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using enum ResDef::ResAchieveClassType;

// Without a role the first chapter is open.
struct AchievementList : testing::Test {
  AchievementList() {
    tables.PutJson<ResDef::AchieveBaseConfig>(R"([
      {"ID": 1, "SortNO": 9, "Classify": 2, "ClassifySubType": 1, "MaxProgress": 5},
      {"ID": 2, "SortNO": 9, "Classify": 2, "ClassifySubType": 1, "MaxProgress": 10},
      {"ID": 3, "SortNO": 9, "Classify": 2, "ClassifySubType": 1, "MaxProgress": 20},
      {"ID": 4, "SortNO": 2, "Classify": 2, "ClassifySubType": 2, "MaxProgress": 1},
      {"ID": 5, "SortNO": 1, "Classify": 2, "ClassifySubType": 3, "MaxProgress": 1},
      {"ID": 6, "SortNO": 1, "Classify": 1, "ClassifySubType": 1, "MaxProgress": 1, "Behavior": {"Param": [2]}},
      {"ID": 7, "SortNO": 2, "Classify": 1, "ClassifySubType": 2, "MaxProgress": 1, "Behavior": {"Param": [1]}}])");
  }

  static net::CSAchieveEntry Entry(uint32_t id, int progress, bool isDrawn = false) {
    return {.AchieveID = id, .Progress = progress, .ProgressMax = 1, .HaveDrawn = isDrawn};
  }
  std::vector<uint32_t> Listed(ResDef::ResAchieveClassType type) const {
    std::vector<uint32_t> ids;
    for (const AchieveInfo& info : achievements.AchieveInfos(type)) ids.push_back(info.row->ID);
    return ids;
  }

  TestTables tables;
  AchieveInfoMgr achievements;
};

TEST_F(AchievementList, ShowsTheFirstOfAChainThatIsNotClaimedAndTheClaimableFirst) {
  EXPECT_THAT(Listed(ACHIEVE_CLASS_PERSONAL), IsEmpty()) << "the server has not told";
  achievements.Update(std::array{Entry(2, 15), Entry(4, 1, true), Entry(99, 1)});
  EXPECT_THAT(Listed(ACHIEVE_CLASS_PERSONAL), ElementsAre(5, 1, 4)) << "that the second is done doesn't matter";
  EXPECT_FALSE(achievements.IsQuickGetAward());

  achievements.UpdateIncrement(std::array{Entry(1, 5, true)});
  EXPECT_THAT(Listed(ACHIEVE_CLASS_PERSONAL), ElementsAre(2, 5, 4));
  EXPECT_TRUE(achievements.IsCanGetAward(ACHIEVE_CLASS_PERSONAL));
  EXPECT_FALSE(achievements.IsCanGetAward(ACHIEVE_CLASS_SOCIAL));

  achievements.UpdateIncrement(std::array{Entry(2, 10, true), Entry(3, 20, true)});
  EXPECT_THAT(Listed(ACHIEVE_CLASS_PERSONAL), ElementsAre(5, 4, 3)) << "a finished chain keeps its last";

  achievements.Update({});
  EXPECT_THAT(Listed(ACHIEVE_CLASS_PERSONAL), ElementsAre(5, 4, 1)) << "a full list resets what it leaves out";
}

TEST_F(AchievementList, OfTheLevelClassWaitsForItsChapter) {
  achievements.Update(std::array{Entry(6, 1)});
  EXPECT_THAT(Listed(ACHIEVE_CLASS_LEVEL), ElementsAre(7, 6));
  EXPECT_FALSE(achievements.IsQuickGetAward()) << "it is reached, but locked";
}

TEST_F(PlayedGame, AnAchievementThatWaitedForItsChapterLightsTheRedPointAsThatOpens) {
  Play("gm openfunc 312");
  Act([](StandIn::Player& player) { player.Did({"petRaised", 5}); });
  EXPECT_FALSE(IsShown("m_goAchieveRed"));
  Act([](StandIn::Player& player) { player.Data().LevelData.UnlockList[0].ChapterID = 2; });
  EXPECT_TRUE(IsShown("m_goAchieveRed"));
}

TEST_F(PlayedGame, DeedsFulfilAchievementsWhoseRewardsAreClaimedSinglyAndTogether) {
  const auto titles = [this] { return TextsOf("ClaimRow/m_textName"); };
  Play("gm setlevel 5; gm openfunc 312; restart; m_btnhomeChatMsg; type m_inputChat 幸会; m_btnSend; restart");
  EXPECT_TRUE(IsShown("m_goAchieveRed"));
  Tap("m_btnAchieve");
  EXPECT_EQ(TextOf("ClaimRow[3]/m_textChapter"), "伏魔古刹");
  EXPECT_THAT(titles(), Contains("崭露头角：达到5级"));
  const uint32_t gems = CurrentRole()->Diamond();
  Tap("ClaimRow/m_btnGet");
  EXPECT_EQ(CurrentRole()->Diamond(), gems + 30);
  EXPECT_NE(TopWindow(), "AchieveUI") << "the rewards are shown";

  Play("restart; m_btnAchieve");
  EXPECT_THAT(titles(), AllOf(Contains("登堂入室：达到10级"), Not(Contains("崭露头角：达到5级"))));
  Act([](StandIn::Player& player) { player.Did({StandIn::Deed::kWonStage, 5}); });
  Wait(1);
  Tap("m_btnQuickGet");
  EXPECT_EQ(CurrentRole()->Diamond(), gems + 30 + 20 + 10) << "for the stages and for what he has said";
  Play("restart");
  EXPECT_FALSE(IsShown("m_goAchieveRed"));

  TakeTips();
  AchieveNetMgr::RequestDrawnAchieveAward(40005);
  Wait(1);
  EXPECT_THAT(TakeTips(), ElementsAre("奖励已经领取过了"));
}

}  // namespace
}  // namespace TzGame
