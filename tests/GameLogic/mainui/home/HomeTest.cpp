/*
 * Plays the home screen by taps, drags and gm commands and reads back the page in front, node
 * positions, red marks, tips and the top window. The fixtures decide where the play begins:
 * PlayedGame still has locked pages, PlayedVeteran can turn them, and the first login lands in a
 * battle. The waits between steps are part of the tests, since they let pages slide in and
 * midnight pass.
 */
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILevelUpUI.h"
#include "GameLogic/mainui/home/GameMainUI.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/mainui/settings/JiangHuSignUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/texts/MainUiTexts.h"
#include "Support/GameLogic/FakeHost.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

TEST_F(PlayedGame, ALockedPageSaysWhatOpensItAndJoinsTheStripWithoutMovingIt) {
  EXPECT_EQ(SpriteOf("m_btnEquip/m_imgIcon"), "sy_img_lock");
  EXPECT_FALSE(IsShown("m_btnShop/m_goRed")) << "a free box waits behind its lock";
  Tap("m_btnEquip");
  EXPECT_THAT(TakeTips(), ElementsAre("达到2级后开启"));
  EXPECT_EQ(HomePages::Current(), GameMainButton::BtnChallenge);

  // Functions 1 and 4 open while the role page is in front. Pages are 750 wide and the front one
  // is centred at 375, so the neighbours must lie at -375 and 1125 and the role page must not have
  // moved.
  Play("gm openfunc 2; wait 3; m_btnEquip; gm openfunc 1 4; wait 6");
  EXPECT_EQ(SpriteOf("m_btnEquip/m_imgIcon"), "sy_btn_juese");
  EXPECT_EQ(HomePages::Current(), GameMainButton::BtnRole);
  EXPECT_NEAR(PlaceOf("JiangHuPage").x, 375 - 750, 1);
  EXPECT_NEAR(PlaceOf("MainLevelPage").x, 375 + 750, 1);
  EXPECT_NEAR(PlaceOf("m_imgCheck").x, PlaceOf("m_btnEquip").x, 1);
}

TEST_F(PlayedVeteran, ALongSwipeTurnsOnePageAndTheChatLineStaysWithTheChallenge) {
  const auto swipe = [this](float way) {
    Drag("m_scrollPages", {way, 0});
    Wait(1);
    return HomePages::Current();
  };
  // A drag of 80 is too short to turn the page, while 300 turns exactly one. A negative way leads
  // to the page on the right.
  EXPECT_EQ(swipe(-80), GameMainButton::BtnChallenge);
  EXPECT_TRUE(IsShown("m_btnhomeChatMsg"));
  EXPECT_EQ(swipe(-300), GameMainButton::BtnWuXue);
  EXPECT_FALSE(IsShown("m_btnhomeChatMsg"));
  EXPECT_NEAR(PlaceOf("m_imgCheck").x, PlaceOf("m_btnGift").x, 1);
  EXPECT_EQ(swipe(300), GameMainButton::BtnChallenge);
}

TEST_F(PlayedVeteran, AThumbThatKnowsItsPlaceStartsNoFightThatSlidesPast) {
  const auto tap = [this](Engine::Vector2 place) {
    Hold(place);
    Release();
  };
  // Read while the challenge page is at rest, so the later taps strike this spot on the screen
  // whatever slides under it.
  const Engine::Vector2 sweep = PlaceOf("m_btnSaoDang");
  Play("m_btnJiangHu; wait 1");
  // A tap 0.1 to 0.16 seconds after the switch meets a moving page and must open nothing. The
  // assertion ends the test at once, since an open window would be in the way of the next round.
  for (const double seconds : {0.1, 0.12, 0.14, 0.16}) {
    tap(PlaceOf("m_btnWorld"));
    Wait(seconds);
    tap(sweep);
    Wait(1);
    ASSERT_EQ(TopWindow(), "GameMainUI") << seconds;
    Play("m_btnJiangHu; wait 1");
  }
  tap(PlaceOf("m_btnWorld"));
  Wait(0.28);
  tap(sweep);
  // The last tap comes 0.28 + 0.22 = 0.5 seconds after the switch, when the button must answer.
  Wait(0.22);
  tap(sweep);
  EXPECT_TRUE(IsShown("ButtonTipTitleConfirmUI")) << "the page has arrived";
}

TEST_F(PlayedVeteran, NewEquipmentCountsAsSeenOnlyOnLeavingTheRolePage) {
  const auto mark = [] { return CurrentRole()->EquipData().GetIsClickEquipBtn(); };
  // The second tap hits the page that is already open, which does not count as leaving it. The
  // mark stays -1 until another page comes.
  Tap("m_btnEquip", "m_btnEquip");
  EXPECT_EQ(mark(), -1);
  Tap("m_btnWorld");
  EXPECT_EQ(mark(), 1);
  Tap("m_btnEquip");
  EXPECT_EQ(mark(), -1);
}

TEST_F(PlayedVeteran, WhatWasLookedAtYesterdayCallsAgainAfterMidnight) {
  Skip(36 * 3600 - 30);  // The first night opens new features, whose message lights all points.
  Tap("m_btnJiangHu", "m_itemJJC");
  PressBack();
  EXPECT_FALSE(IsShown("m_itemJJC/m_goRed"));
  Tap("m_btnWorld", "m_btnXiaKeRoad");
  PressBack();
  EXPECT_FALSE(IsShown("m_goXiaKeRoadRed"));
  // The skip ended 30 seconds before a midnight, so this wait ends 30 seconds after it, and both
  // marks that the visits cleared must be back.
  Wait(60);
  EXPECT_TRUE(IsShown("m_goXiaKeRoadRed"));
  EXPECT_TRUE(IsShown("m_itemJJC/m_goRed"));
}

TEST_F(PlayedVeteran, TheWorldsBeastCallsAsSoonAsItAppears) {
  Tap("m_btnJiangHu");
  Gm("endact 12");
  EXPECT_FALSE(IsShown("m_itemSJG/m_goRed"));
  Gm("startact 12");
  EXPECT_TRUE(IsShown("m_itemSJG/m_goRed"));
}

TEST_F(PlayedVeteran, ShieldedChargingLeavesTheRoleAndTheChallenge) {
  struct ShieldedPackage : FakeHost {
    int GetPackageID() override { return 2; }
  };
  DQorLib::RegistImp(std::make_shared<ShieldedPackage>());
  Act([](StandIn::Player& player) {
    const auto shield = static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_SHIELD_CHARGE);
    player.Push(net::CSNotifyActivityOpenConfig{.ActivityList = {{.ActivityType = shield}}});
  });
  UISys::Mgr().CloseWindow<GameMainUI>();
  ICommUI::ShowGameMainUI();
  for (const char* gone : {"m_btnJiangHu", "m_btnShop", "m_btnGift", "m_btnMenpai", "JiangHuPage"}) {
    EXPECT_FALSE(IsShown(gone)) << gone;
  }
  TapAt(PlaceOf("m_itemCurrency/m_itemDiamond"));
  EXPECT_EQ(TopWindow(), "GameMainUI") << "the bar sells nothing";
  Tap("m_btnEquip");
  EXPECT_EQ(HomePages::Current(), GameMainButton::BtnRole);
}

TEST_F(PlayedGame, TheLevelUpWindowShowsTheSumThatTheServerHasGiven) {
  Gm("setlevel 8");
  Restart();
  const uint64_t gold = CurrentRole()->Gold();
  RiseTo(10);
  ASSERT_EQ(CurrentRole()->Level(), 10u);
  // The rise from 8 to 10 pays 6000 in all, and the window must show this sum.
  EXPECT_EQ(CurrentRole()->Gold() - gold, 6000u);
  ILevelUpUI::ShowLevelUpUI(8, 10);
  EXPECT_EQ(TextOf("LevelUpUI/m_textLevel"), "10");
  EXPECT_THAT(TextsOf("LevelUpUI/m_textName"), ElementsAre("铜钱", "体力", "元宝", "玄铁"));
  EXPECT_THAT(TextOf("LevelUpUI/m_textNum"), testing::HasSubstr("6000"));
}

TEST_F(PlayedGame, ASignIsRefusedWhenEmptyOrLongerThanTwentyFive) {
  UISys::Mgr().ShowWindow<JiangHuSignUI>();
  Tap("m_btnOK");
  // The limit counts characters, not bytes: 25 letters and one Chinese character make 26 and are
  // refused, while 24 and one make 25 and pass, though they take 27 bytes in UTF-8.
  Type("m_inputField", std::string(25, 'a') + "侠");
  Tap("m_btnOK");
  EXPECT_THAT(TakeTips(),
              ElementsAre(Tr(TextDefine::ID_LABEL_SETTING_SIGN_EMPTY), Tr(TextDefine::ID_LABEL_SETTING_SIGN_TOO_LONG)));
  Type("m_inputField", std::string(24, 'a') + "侠");
  Tap("m_btnOK");
  EXPECT_FALSE(IsShown("JiangHuSignUI"));
}

TEST_F(PlayedGame, TheEndOfTheGuideIsReportedOnce) {
  GuideSys& guide = GuideSys::Instance();
  guide.GuideOverFirstOpenMainUI();  // of the guide that the role has passed
  const auto host = std::make_shared<FakeHost>();
  DQorLib::RegistImp(host);
  guide.GuideOverFirstOpenMainUI();
  guide.PassGuide();
  Wait(0.2);
  guide.GuideOverFirstOpenMainUI();
  guide.GuideOverFirstOpenMainUI();
  // The method was called three times on this host, yet the exact list leaves room for one report
  // of it, after the "24:" message.
  EXPECT_THAT(host->messages, ElementsAre("24:", testing::HasSubstr("GuideOverFirstOpenMainUI")));
}

using PlayedFirstLogin = PlayedFrom<Begin::FirstLogin>;

TEST_F(PlayedFirstLogin, LeadsIntoTheGuideAndNotHome) {
  EXPECT_FALSE(IsShown("GameMainUI"));
  ASSERT_TRUE(BattleSys::Instance().IsInBattle());
  EXPECT_EQ(BattleSys::Instance().GetCurChapterCfg()->ChapterID, 0);
}

}  // namespace
}  // namespace TzGame
