/*
 * Swipes through the chapter window and checks which chapters can be chosen and which one a login
 * takes up again. The difficulties have lists of different lengths that end in a card for what is
 * to come. A choice is announced by an event and kept in the save data, from which the next login
 * reads it.
 */
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/Table.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

class ChapterChoice : public PlayedGame {
 protected:
  // A negative way leads to later chapters. The second of waiting lets the card settle before its
  // name is read.
  std::string Swipe(float way) {
    Drag("m_scrollChapter", {way, 0});
    Wait(1);
    return TextOf("m_textChapterName");
  }
};

TEST_F(ChapterChoice, OnlyAnOpenChapterOfAnOpenDifficultyCanBeChosen) {
  Play("gm finchapter 1; restart; m_btnSelectChapter");
  EXPECT_EQ(TextOf("m_textChapterName"), "2.伏魔古刹");
  // The first reward is the template itself and the others are its clones, so both names are
  // counted.
  EXPECT_EQ(CountOf("m_itemReward") + CountOf("m_itemReward(Clone)"),
            std::ssize(Table<ResDef::BootyConfig>().Where(&ResDef::BootyConfig::BootyID, 202)));
  Tap("m_itemElite");
  EXPECT_THAT(TakeTips(), testing::ElementsAre("通关伏魔古刹后开启"));

  EXPECT_EQ(Swipe(-200), "3.九尾雪岭");
  EXPECT_EQ(TextOf("m_textLockTips"), "通关伏魔古刹后开启");
  EXPECT_FALSE(IsShown("m_btnSelect"));
  // Three swipes go from chapter 3 to 6, and the next one reaches the last card.
  for (int card = 3; card < 6; ++card) Swipe(-200);
  EXPECT_EQ(Swipe(-200), "敬请期待");
  EXPECT_FALSE(IsShown("m_btnSelect") || IsShown("m_goDifficultNode") || IsShown("m_goRewardInfo"));
  // Six swipes lead from the seventh card back to the first; one more must stay there.
  for (int card = 0; card < 6; ++card) Swipe(200);
  EXPECT_EQ(Swipe(200), "1.青竹山道") << "the guide's chapter is not listed";

  int changes = 0;
  const EventSubscription subscription = GameEvent::Subscribe(ILevelUI::OnSelectChapter, [&changes] { ++changes; });
  Tap("m_btnSelect", "m_btnInfo", "m_btnSelect");
  // The second m_btnSelect chooses the same chapter again, which must not be announced.
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(TextOf("MainLevelPage/m_textChapterName"), "1.青竹山道");
  EXPECT_EQ(TextOf("m_textBestStage"), "6/6");
}

TEST_F(ChapterChoice, ListsOfDifferentLengthsShareTheirCards) {
  Play("gm finchapter 3; restart; m_btnSelectChapter m_itemElite");
  for (int card = 1; card < 5; ++card) Swipe(-200);
  EXPECT_EQ(Swipe(-200), "敬请期待");
  // The elite list ends one card earlier than the normal one, and a swipe past its end stays
  // there.
  EXPECT_EQ(Swipe(-200), "敬请期待");
  EXPECT_EQ(Swipe(200), "5.千灯古寺");
  Tap("m_itemNormal");
  EXPECT_EQ(CountOf("SelectChapterUIItem"), 7) << "six chapters and what is to come";
  EXPECT_EQ(TextsOf("m_textSumStage"), std::vector<std::string>{"共10关"});
}

TEST_F(ChapterChoice, ALoginTakesUpTheLastChapterAsFarAsItIsOpen) {
  struct Case {
    int savedId;
    int savedDifficult;
    const char* chapter;
    bool isElite = false;
  };
  Gm("finchapter 2");
  // With chapter 2 cleared, chapter 3 is the latest open one. It stands in for no saved chapter
  // (-1), a difficulty that is not open yet (3) and one that does not exist (77).
  for (const Case& test : {Case{-1, 1, "3.九尾雪岭"},
                           {1, 1, "1.青竹山道"},
                           {12, 2, "1.青竹山道", true},
                           {1, 3, "3.九尾雪岭"},
                           {1, 77, "3.九尾雪岭"}}) {
    // Fetched anew in each round, since the restart at the end of a round may load the data again.
    auto& saved = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
    saved.LastSelectChapterID = test.savedId;
    saved.LastSelectDifficult = test.savedDifficult;
    Restart();
    EXPECT_EQ(TextOf("m_textChapterName"), test.chapter) << test.savedId << " " << test.savedDifficult;
    EXPECT_EQ(IsShown("m_textDifficult"), test.isElite);
  }
}

}  // namespace
}  // namespace TzGame
