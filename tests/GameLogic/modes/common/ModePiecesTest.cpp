/*
 * Raises the results of several modes directly in a running chapter, with figures of its own, and
 * checks what their windows show and how the battle ends with them.
 */
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Rewards.h"

namespace TzGame {
namespace {

using ResDef::ChapterType;
using testing::ElementsAre;

class ModeResults : public PlayedVeteran {};

TEST_F(ModeResults, DamageBeyondThirtyTwoBitsAndTheRewardsButNoExperience) {
  Play("chapter 1; stage 2");
  // Damage comes as a count of 2000000000 and a rest: 3 * 2000000000 + 5 = 6000000005, and the
  // best is 4 * 2000000000. Of the two rewards only 玄铁 gets a place.
  IBattleUI::ShowModeResultUI(ChapterType::CHAPTER_TYPE_WORLD_BOSS,
                              {.BootyAwardList = StandIn::Rewards::Parse("经验×50, 玄铁×6"),
                               .PlayerStatDataList = {{.MaxDamageCount = 3, .TotalDamage = 5}},
                               .MaxWorldBossDamageCnt = 4});
  EXPECT_EQ(TextOf("m_textCurrent"), "6000000005");
  EXPECT_EQ(TextOf("m_textBest"), "8000000000");
  EXPECT_EQ(CountOf("m_rectItemRoot/m_goRewardTemplate"), 1);
  EXPECT_TRUE(BattleSys::Instance().IsPause());
  Tap("m_btnRewards");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
}

TEST_F(ModeResults, OneWithoutRewardsIsClosedByATapOnItsFiguresButNotByADrag) {
  Play("chapter 1; stage 2");
  IBattleUI::ShowModeResultUI(ChapterType::CHAPTER_TYPE_GUARD_BLITZ, {.PlayerStatDataList = {{}}});
  Wait(1);
  Drag("m_goFigures", {0, 60});
  EXPECT_TRUE(IsShown("ShouWeiShanJiResultUI"));
  Tap("m_goFigures");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
}

TEST_F(ModeResults, OneWithoutPlayersLeavesTheBattleTooButForTheSecretRealms) {
  Play("chapter 1; stage 2");
  // The secret realm shows its score without an entry for a player. The custom boss, given none
  // either, opens no window and ends the battle at once.
  IBattleUI::ShowModeResultUI(ChapterType::CHAPTER_TYPE_MIJING, {.MiJingScore = 4260});
  EXPECT_EQ(TextOf("MiJingResultUI/m_textCurrent"), "4260");
  IBattleUI::ShowModeResultUI(ChapterType::CHAPTER_TYPE_CUSTOM_BOSS, {});
  EXPECT_FALSE(IsShown("CustomBossResultUI"));
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
}

}  // namespace
}  // namespace TzGame
