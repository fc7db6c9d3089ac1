#include "Engine/Render/SpriteLibrary.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IFuncOpenUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/mainui/unlock/UnlockUIController.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/TeamMessages.h"
#include "QorProtoBase/Format.h"
#include "Support/GameLogic/FakeHost.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/SecondPlayer.h"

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
  Play("gm finchapter 1; m_btnClose; gm finchapter 2; await UnlockNewChapterUI 20s");
  EXPECT_THAT(host->messages, testing::ElementsAre("25:", R"(1000:{"CustomDataType":"unlock_3"})"));
}

TEST_F(PlayedGame, ANewChapterLeadsATeamOnOnlyWithItsCaptainAndAtTheSameDifficulty) {
  const auto difficulty = [] { return SelectChapterDataMgr::Instance().CurSelectDiffcult(); };
  const auto closeCard = [this] {
    Await("UnlockNewChapterUI");
    Tap("UnlockNewChapterUI/m_btnClose");
  };
  Play("gm finchapter 3; gm finchapter 1 3; gm setlevel 16; restart; m_btnInfo m_itemElite m_btnSelect");
  Play("m_itemMakeTeam/m_btnInvite InviteTeammateUIItem[0]/m_btnOperation");
  Await("his answer", [] { return TeamSys::Instance().IsInTeam(); });
  TakeTips();
  Gm("setlevel 17");  // opens one of hell
  closeCard();
  EXPECT_THAT(TakeTips(), testing::IsEmpty()) << "he hasn't asked to go there";
  EXPECT_EQ(difficulty(), ResDef::LevelDifficultType::DifficultElite);
  Gm("finchapter 1 2");
  closeCard();
  EXPECT_EQ(SelectChapterDataMgr::Instance().CurSelectChapterId(), 2);

  Play("restart; gm teaminvite; m_btnTeamInvite m_btnAccept");
  ASSERT_TRUE(TeamSys::Instance().IsInTeam());
  TakeTips();
  Gm("finchapter 2 2");
  closeCard();
  EXPECT_THAT(TakeTips(), testing::IsEmpty()) << "a mate hasn't asked to lead";
}

TEST_F(PlayedGame, ANewChapterTakesNobodyFromAMateWhoCannotFollow) {
  Play("gm finchapter 3; gm setlevel 18; restart; m_btnInfo m_itemElite m_btnSelect");
  SecondPlayer ben(*this, "ben");
  Server().RunGm(ben.Role().Role(), "finchapter 3");
  Server().RunGm(ben.Role().Role(), "setlevel 18");
  const uint64_t ownId = Server().RolesOnline().front()->Base().RoleID;
  const auto winElite = [this](int chapterId) {
    TakeTips();
    Gm(Format("finchapter {0} 2", chapterId));
    Await("UnlockNewChapterUI");
    Tap("UnlockNewChapterUI/m_btnClose");
    EXPECT_EQ(SelectChapterDataMgr::Instance().CurSelectChapterId(), 1);
    EXPECT_THAT(TakeTips(), testing::IsEmpty());
  };
  TeamNetMsgMgr::Instance().InviteFriendBattleReq(ben.Role().Player().Id(), 1,
                                                  ResDef::LevelDifficultType::DifficultElite, 13);
  Wait(0.5);
  winElite(1);
  ASSERT_EQ(ben.Role().Refusal(net::CSAccpetInviteBattleReq{.RoleID = ownId, .Chapter = {1, 2}}), "");
  Await("the team", [] { return TeamSys::Instance().IsInTeam(); });
  winElite(2);
}

TEST_F(PlayedGame, WhatOpensAwayFromHomeWaitsForIt) {
  Gm("openfunc 208 217");
  UISys::Mgr().CloseAllWindow(CloseReason::Clear);  // as a battle begins
  Gm("openfunc 221");
  EXPECT_FALSE(IsShown("FuncOpenUI"));
  ICommUI::ShowGameMainUI();
  EXPECT_EQ(TextOf("FuncOpenUI/m_textName"), "羽翼");
  Await("the next", [this] { return TextOf("FuncOpenUI/m_textName") == "法宝"; });
}

TEST_F(PlayedGame, WhoGivesUpAnOpenFightAtHisLoginSeesItsResultBeforeTheNewFunctions) {
  Play("chapter 1; win; gate");
  Restart();
  Await("MessageBoxUI");
  Tap("放弃");
  Await("LevelUpUI");
  EXPECT_FALSE(IsShown("FuncOpenUI"));
  Tap("LevelUpUI/m_btnClose", "BattleResultUI/m_btnClose");
  Await("FuncOpenUI");
}

TEST_F(PlayedGame, LevelsGainedWithoutAFightAreAnnouncedWithWhatTheyBroughtBeforeTheirFunctions) {
  Play("gm finchapter 6; gm setlevel 2; restart; m_btnSaoDang Confirm");
  EXPECT_EQ(TextOf("LevelUpUI/m_textLevel"), "4");
  EXPECT_THAT(TextsOf("LevelUpUI/m_textName"), testing::IsSupersetOf({"铜钱", "体力", "灵狐灵契"}));
  Tap("LevelUpUI/m_btnClose");
  EXPECT_TRUE(IsShown("FuncOpenUI"));

  Play("restart; give 历练丹×2; m_btnEquip 消耗品 EquipBagSlot/m_itemBag 使用 UseGoodsUI/m_btnUse");
  EXPECT_EQ(TextOf("LevelUpUI/m_textLevel"), "5");
}

TEST_F(PlayedGame, TheFirstChargeIsOfferedOnceNothingMoreIsAnnounced) {
  UISys::Mgr().CloseAllWindow(CloseReason::Clear);
  Play("gm finchapter 1; gm openfunc 307");
  WelfareDataMgr::Instance().FirstCharge.SetIsNeedShowFirstCharge(true);
  ICommUI::ShowGameMainUI();
  Await("UnlockNewChapterUI");
  EXPECT_FALSE(IsShown("FirstChargeUI"));
  Tap("UnlockNewChapterUI/m_btnClose");
  Await("FuncOpenUI");
  EXPECT_FALSE(IsShown("FirstChargeUI"));
  TapAt({100, 100});
  Await("FirstChargeUI");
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
  EXPECT_THAT(changed, testing::ElementsAre(102));

  Start(Begin::Newcomer);
  EXPECT_FALSE(IsUnlocked(FuncType::FUNC_TYPE_WUXUE));
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(PlayedGame, AFunctionThatStaysShutNoLongerAsksForWhatTheRoleHas) {
  const auto whyLocked = [](FuncType type) {
    return FuncOpenMgr::WhyLocked(*Table<ResDef::FuncOpenConfig>().Find(type));
  };
  Play("gm finchapter 2; gm setlevel 6; restart");
  EXPECT_EQ(whyLocked(FuncType::FUNC_TYPE_WLMZ), "暂未开放，敬请期待");
  EXPECT_EQ(whyLocked(FuncType::FUNC_TYPE_FIREND), "暂未开放，敬请期待");
  EXPECT_EQ(whyLocked(FuncType::FUNC_TYPE_XYC), "达到7级并通关伏魔古刹后开启");
  EXPECT_EQ(whyLocked(FuncType::FUNC_TYPE_LV_HELL), "通关九尾雪岭后开启");
}

// Each of the first three chapters lifts a new role into his next level.
TEST_F(PlayedGame, NoStepOfTheRoadAnnouncesMoreThanTwoFunctions) {
  std::map<uint32_t, std::vector<std::string>> announced;
  for (const ResDef::FuncOpenConfig& function : Table<ResDef::FuncOpenConfig>()) {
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
    EXPECT_TRUE(FuncOpenMgr::Instance().GetTransform(static_cast<FuncType>(function.ParentFuncID)));
  }
}

}  // namespace
}  // namespace TzGame
