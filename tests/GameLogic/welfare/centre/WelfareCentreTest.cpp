// The welfare centre's frame, its festival's days and words, the daily value gift and the notices.
#include <gmock/gmock.h>

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/centre/WelfareType.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

constexpr uint32_t kFirstWord = 40500;

WelfareDataMgr& Welfare() { return WelfareDataMgr::Instance(); }

TEST(LoginDayRules, ADayWithoutAStateHasNotComeAndOnlyClaimableDaysCall) {
  constexpr auto kFestival = ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_SIGN;
  ActivityDataMgr::Instance().OnActivityOpenConfig({.ActivityList = {{1, static_cast<int>(kFestival)}}});
  LoginDaysData days(kFestival);
  days.Update(net::CSNotifyFestivalSignActData{.FestivalSignActGiftList = {{1, 1}, {2, 3}, {3, 1}}});
  EXPECT_FALSE(days.IsNeedFestivalSignRed());
  days.Update(net::CSNotifyFestivalSignActData{.FestivalSignActGiftList = {{1, 1}, {2, 2}}});
  EXPECT_TRUE(days.IsNeedFestivalSignRed());
  EXPECT_EQ(days.StateOf(1), ClaimState::Taken);
  EXPECT_EQ(days.StateOf(2), ClaimState::Ready);
  EXPECT_EQ(days.StateOf(3), ClaimState::Open);
}

using WelfareCentre = PlayedGame;

TEST_F(WelfareCentre, OpensOnTheFirstTabThatRunsOrOnTheWantedOne) {
  Gm("endact 53");  // that of the first tab
  IWelfareUI::ShowWelfareUI(WelfareType::Welfare_SuccessiveTotalCharge);
  Await("CollectWordsUI");
  EXPECT_FALSE(IsShown("每日续充"));
  IWelfareUI::ShowWelfareUI(WelfareType::Welfare_ContinueLogin);
  Await("ContinuouLoginUI");
}

TEST_F(WelfareCentre, NothingOfARoleOutlivesItsLogout) {
  ASSERT_FALSE(Welfare().TotalCharge.Tiers().empty());
  Welfare().ForceHideFirstTime = true;
  Welfare().OnRoleLogout();
  EXPECT_TRUE(Welfare().TotalCharge.Tiers().empty());
  EXPECT_FALSE(Welfare().DailySuperValueGift.DailySuperValueGiftCfg() || Welfare().Questionnaire.GetQuestionnaireCfg());
  EXPECT_TRUE(Welfare().ForceHideFirstTime);
}

TEST_F(WelfareCentre, AFestivalRewardsEachDayOnWhichTheRoleComes) {
  Tap("m_btnWelfare", "佳节登录", "ClaimRow[0]/m_btnGet");
  TapAt({20, 20});
  EXPECT_FALSE(IsShown("ClaimRow/m_btnGet"));
  EXPECT_TRUE(IsShown("ClaimRow[6]/m_goAwarded"));
  Skip(24 * 3600);
  Await("ClaimRow/m_btnGet");
  EXPECT_EQ(TextOf("ClaimRow[0]/m_textName"), "佳节第二日");
}

TEST_F(WelfareCentre, ASetOfWordsIsExchangedWhileItLasts) {
  Act([](StandIn::Player& player) {
    for (int word = kFirstWord; word < static_cast<int>(kFirstWord) + 7; ++word) player.GrantItem(word, 6);
  });
  Tap("m_btnWelfare", "集字");
  const uint32_t before = ActorHelper::GetItemNum(kFirstWord);
  for (int i = 0; i < 3; ++i) {
    Tap("ExchangeRow[0]/m_btnGet");
    TapAt({20, 20});
  }
  EXPECT_EQ(ActorHelper::GetItemNum(kFirstWord), before - 6);
  EXPECT_EQ(Welfare().WordExchange.GetGiftExchangeCountByDangwei(1), 3u);
  TakeTips();
  Restart();
  EXPECT_EQ(Welfare().WordExchange.GetGiftExchangeCountByDangwei(1), 3u);
}

TEST_F(WelfareCentre, AUsedUpExchangeSinksAndSaysSo) {
  Welfare().WordExchange.Update(net::CSNotifyFestivalExchangeData{.GiftList = {{1, 5}}});
  Tap("m_btnWelfare", "集字");
  Act([](StandIn::Player& player) {
    for (int word = kFirstWord; word < static_cast<int>(kFirstWord) + 4; ++word) player.GrantItem(word, 2);
  });
  Wait(0.5);
  EXPECT_EQ(CountOf("ExchangeRow"), 7);
  EXPECT_EQ(TextOf("ExchangeRow[6]/m_textProgress"), "0/5");
  Drag("m_scrollRows", {0, -600});
  Tap("ExchangeRow[4]/m_btnGet");  // of those in sight
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("次数已用完")));
}

TEST_F(WelfareCentre, TheDailyGiftIsFreeOnceAndSoldOnceADay) {
  Gm("openfunc 351");
  Tap("m_btnSuperValue", "m_itemFree/m_btnBuy");
  TapAt({20, 20});
  EXPECT_FALSE(Welfare().DailySuperValueGift.CanTakeFree());
  EXPECT_FALSE(IsShown("m_goIsReceived"));
  Tap("m_btnToCharge");
  Gm("charge 40601");
  TapAt({20, 20});
  EXPECT_TRUE(Welfare().DailySuperValueGift.CheckReceiveBuyGift());
  EXPECT_EQ(TextOf("m_textBought"), "1/1");
  EXPECT_TRUE(IsShown("m_goIsReceived"));
  Skip(24 * 3600);
  Await("a new day", [] { return Welfare().DailySuperValueGift.CanTakeFree(); });
  EXPECT_FALSE(Welfare().DailySuperValueGift.CheckReceiveBuyGift());
}

TEST_F(WelfareCentre, TheGroupCallsUntilItsPageWasSeen) {
  EXPECT_TRUE(Welfare().JoinGroup.ShowJoinQQGroupRed());
  Tap("m_btnWelfare", "江湖会馆");
  EXPECT_FALSE(Welfare().JoinGroup.ShowJoinQQGroupRed());
}

TEST_F(WelfareCentre, AVisitToTheSurveyIsRewardedAndTakesItsButtonAway) {
  Gm("openfunc 330");
  Tap("m_btnQuestion");
  Await("the answer", [] { return Welfare().Questionnaire.IsDoneQuestionAward(); });
  Tap("UserPrivacyUI/m_btnClose");
  EXPECT_FALSE(IsShown("m_btnQuestion"));
  Tap("m_btnMail");
  EXPECT_TRUE(IsShown("问卷谢礼"));
}

TEST_F(WelfareCentre, TheWebGamesPageIsReadAndClosed) {
  Gm("openfunc 349");
  Tap("m_btnWebGame");
  const auto isOpen = [] { return Engine::SceneObject::FindInScene("TextWebView") != nullptr; };
  EXPECT_TRUE(isOpen());
  TapAt({697, 113});  // its cross; it is the host's page, and no window
  EXPECT_FALSE(isOpen());

  Tap("m_btnWebGame");
  PressBack();
  EXPECT_FALSE(isOpen());
  EXPECT_EQ(TopWindow(), "GameMainUI") << "and nobody is asked whether to leave the game";
}

}  // namespace
}  // namespace TzGame
