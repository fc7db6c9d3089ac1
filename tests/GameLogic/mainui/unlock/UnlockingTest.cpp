/*
 * Follows what happens when a chapter is cleared or a function opens. FuncOpenMgr knows what is
 * open, and UnlockUIController shows the news as a queue: first the window of the new chapter,
 * then the cards of the functions one by one. The queue holds still away from the home screen and
 * must leave nothing behind for the next role. The last tests check the function table itself: its
 * lock texts, its pace, its pictures and the buttons to which the cards fly.
 */
#include "Engine/Render/SpriteLibrary.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IFuncOpenUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/mainui/unlock/UnlockUIController.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"
#include "Support/GameLogic/FakeHost.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using ResDef::FuncType;

bool IsUnlocked(FuncType type) { return FuncOpenMgr::Instance().CheckFuncOpen(type); }

TEST_F(PlayedGame, AClearedChapterBringsItsWindowAndThenEachCardInTurn) {
  EXPECT_FALSE(IsUnlocked(FuncType::FUNC_TYPE_MENPAI));
  Gm("finchapter 1");
  EXPECT_TRUE(IsUnlocked(FuncType::FUNC_TYPE_MENPAI));
  EXPECT_EQ(TextOf("UnlockNewChapterUI/m_textName"), "伏魔古刹");
  EXPECT_THAT(TextsOf("m_rectSkillLayout/m_textName"), testing::ElementsAre("分光剑", "玄冰剑意", "趁虚而入"));
  IFuncOpenUI::OnFuncOpenUIClose();  // another step's window does not move the queue on
  EXPECT_FALSE(IsShown("FuncOpenUI"));

  Tap("m_btnClose");
  EXPECT_EQ(TextOf("FuncOpenUI/m_textName"), "门派");
  // Functions 2 and 208 open while a card is up, so they must line up behind it and appear as 角色
  // and 坐骑, in that order.
  Gm("openfunc 2 208");
  TapAt({100, 100});
  EXPECT_LT((PlaceOf("m_goItem") - PlaceOf("m_btnMenpai")).Length(), 450) << "it flies to the sect's button";
  for (const char* name : {"角色", "坐骑"}) {
    Await(name, [&] { return TextOf("FuncOpenUI/m_textName") == name; });
  }
  Await("the end", [] { return !UnlockUIController::Instance().IsInProgress(); });
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(PlayedGame, OneAreaReportsItsSecondAndThirdChapterToTheHost) {
  const auto host = std::make_shared<FakeHost>();
  DQorLib::RegistImp(host);
  BaseConfigInfo::LocalAreaType = LocalAreaType::TW;
  // The chapter that follows the first clearing sends "25:", and the one after the second sends
  // the custom event unlock_3. ElementsAre admits no further message.
  Play("gm finchapter 1; m_btnClose; gm finchapter 2; await UnlockNewChapterUI 20s");
  EXPECT_THAT(host->messages, testing::ElementsAre("25:", R"(1000:{"CustomDataType":"unlock_3"})"));
}

TEST_F(PlayedGame, WhatOpensAwayFromHomeWaitsForIt) {
  Gm("openfunc 208 217");
  UISys::Mgr().CloseAllWindow(CloseReason::Clear);  // as a battle begins
  Gm("openfunc 221");
  EXPECT_FALSE(IsShown("FuncOpenUI"));
  ICommUI::ShowGameMainUI();
  // The queue goes on with 羽翼 and does not begin again with 坐骑, the card of function 208.
  EXPECT_EQ(TextOf("FuncOpenUI/m_textName"), "羽翼");
  Await("the next", [this] { return TextOf("FuncOpenUI/m_textName") == "法宝"; });
}

TEST_F(PlayedGame, WhoGivesUpAnOpenFightAtHisLoginSeesItsResultBeforeTheNewFunctions) {
  // The parameter names the result window, which differs between a fight alone and one in a team.
  // LevelUpUI is closed before it, and the first card may come only after both.
  const auto giveUpAtLogin = [this](std::string_view result) {
    Restart();
    Await("MessageBoxUI");
    Tap("放弃");
    Await("LevelUpUI");
    EXPECT_FALSE(IsShown("FuncOpenUI"));
    Tap("LevelUpUI/m_btnClose", Format("{0}/m_btnClose", result));
    Await("FuncOpenUI");
  };
  // The fight is won but not finished, so that the restart finds it open and offers to give it up.
  Play("chapter 1; win; gate");
  giveUpAtLogin("BattleResultUI");

  Start(Begin::Newcomer);
  Play("gm finchapter 3; restart; gm teaminvite; m_btnTeamInvite m_btnAccept m_btnUrge; await m_btnPause 60s; win");
  giveUpAtLogin("BattleResultUIMulti");
}

TEST_F(PlayedGame, TheFirstChargeIsOfferedWithTheHomeScreen) {
  ICommUI::CloseGameMainUI();
  EXPECT_FALSE(IsShown("GameMainUI"));
  Gm("openfunc 307");
  // Set while the home screen is closed, because the offer is made as that screen opens.
  WelfareDataMgr::Instance().FirstCharge.SetIsNeedShowFirstCharge(true);
  ICommUI::ShowGameMainUI();
  EXPECT_TRUE(IsShown("FirstChargeUI"));
}

TEST_F(PlayedGame, TheCardOfANewChapterChoosesItHoweverItCloses) {
  Play("gm finchapter 1; await UnlockNewChapterUI");
  UISys::Mgr().CloseAllWindow(CloseReason::Clear);  // as a battle begins
  // No button was tapped, so the closing alone must choose chapter 2, and it has this short wait
  // to do so.
  Wait(0.1);
  EXPECT_EQ(SelectChapterDataMgr::Instance().CurSelectChapterId(), 2);
}

TEST_F(PlayedGame, ALogoutThatClosesTheCardOfANewChapterTellsThePlayerNothing) {
  Play("gm finchapter 1; await UnlockNewChapterUI");
  DataCenterSys::Instance().AuthMgr().OnLogoutSuccess();
  // Long enough for a message left without an answer after the logout to time out. This may reach
  // the log once, but not the player.
  Wait(15);
  EXPECT_THAT(TakeTips(), testing::IsEmpty());
  EXPECT_THAT(TakeProblems(), testing::ElementsAre(testing::HasSubstr("msg timeout")));
}

TEST_F(PlayedGame, WhatWasOpenBeforeTheLoginIsNotAnnouncedAndNothingOutlivesTheRole) {
  Play("gm finchapter 1; gm setlevel 6; restart");
  EXPECT_TRUE(IsUnlocked(FuncType::FUNC_TYPE_WUXUE));
  EXPECT_FALSE(IsUnlocked(FuncType::FUNC_TYPE_XYC));
  EXPECT_EQ(TopWindow(), "GameMainUI");

  std::vector<uint32_t> changed;
  const EventSubscription subscription = GameEvent::Subscribe(
      IFuncOpenLogic::OnFuncOpenDataChange, [&changed](const FuncOpenTypeList& list) { changed = list.Data; });
  Gm("openfunc 4 102");
  // Function 4 was open already, so it must not be listed beside 102. Each event replaces the
  // list, which thus shows the last one.
  EXPECT_THAT(changed, testing::ElementsAre(102));

  Start(Begin::Newcomer);
  EXPECT_FALSE(IsUnlocked(FuncType::FUNC_TYPE_WUXUE));
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(PlayedGame, ALockNamesAllThatItAsksFor) {
  for (const ResDef::FuncOpenConfig& function : Table<ResDef::FuncOpenConfig>()) {
    SCOPED_TRACE(function.FuncName);
    const std::string lock = function.NotOpenTipsDesc;
    // Level 1 bars nobody, so the text need not name it, nor a level from 999 upwards. A function
    // of level 2 must contain "2级".
    if (function.OpenLevel > 1 && function.OpenLevel < 999) {
      EXPECT_THAT(lock, testing::HasSubstr(Format("{0}级", function.OpenLevel)));
    }
    if (function.OpenChapter == 0) continue;
    EXPECT_THAT(lock, testing::HasSubstr(Table<ResDef::ChapterConfig>()
                                             .Find(static_cast<int>(function.OpenChapter),
                                                   static_cast<ResDef::LevelDifficultType>(function.OpenDifficult))
                                             ->Name));
  }
}

// Each of the first three chapters lifts a new role into his next level.
TEST_F(PlayedGame, NoStepOfTheRoadAnnouncesMoreThanTwoFunctions) {
  std::map<uint32_t, std::vector<std::string>> announced;
  for (const ResDef::FuncOpenConfig& function : Table<ResDef::FuncOpenConfig>()) {
    // A chapter counts as the level to which clearing it leads: OpenLevel 1 with OpenChapter 2
    // gives max(1, 3) = 3, the same step as a plain OpenLevel 3.
    const uint32_t level = std::max<uint32_t>(function.OpenLevel, function.OpenChapter + 1);
    if (function.UseOpenHint != 0) announced[level].push_back(function.FuncName);
  }
  for (const auto& [level, names] : announced) EXPECT_THAT(names, testing::SizeIs(testing::Le(2))) << level;
}

TEST_F(PlayedVeteran, EveryFunctionHasItsPicturesAndAButtonToFlyTo) {
  for (const ResDef::FuncOpenConfig& function : Table<ResDef::FuncOpenConfig>()) {
    SCOPED_TRACE(function.FuncID);
    EXPECT_TRUE(SpriteLibrary::Instance().Find(function.FuncIcon));
    EXPECT_TRUE(SpriteLibrary::Instance().Find(function.FuncOpenIcon));
    const bool isWuXue = function.FuncID == static_cast<uint32_t>(FuncType::FUNC_TYPE_WUXUE);  // its card stays there
    // The card flies to the button of the parent function, so the lookup takes ParentFuncID and
    // not FuncID.
    EXPECT_TRUE(isWuXue || FuncOpenMgr::Instance().GetTransform(static_cast<FuncType>(function.ParentFuncID)));
  }
}

}  // namespace
}  // namespace TzGame
