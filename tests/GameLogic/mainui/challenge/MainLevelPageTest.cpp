#include "GameBase/services/SDKCallback.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IAchieveUI.h"
#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/events/IDongFuXunBaoUI.h"
#include "GameLogic/events/IFireworksUI.h"
#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/events/IFullRiceUI.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/ILuckWheelUI.h"
#include "GameLogic/events/IMailUI.h"
#include "GameLogic/events/IMysteryShopUI.h"
#include "GameLogic/events/IPingLunActUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/events/IThemeActUI.h"
#include "GameLogic/events/ITimeLuckActUI.h"
#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/events/IWeChatShareActUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/events/IXiaKeRoadUI.h"
#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/events/IYYBActUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "Support/GameLogic/FakeHost.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

class ChallengePage : public PlayedVeteran {
 protected:
  void SetUp() override {
    PlayedVeteran::SetUp();
    Play("gm openfunc 227 306 308 309 313 338; restart");
  }

  void RunActivities(std::initializer_list<net::CSActivityOpenEntry> activities) {
    Act([=](StandIn::Player& player) { player.Push(net::CSNotifyActivityOpenConfig{.ActivityList = activities}); });
  }

  // Also those whose feature has nothing to offer now. Answers their number.
  size_t ShowAllEntries() {
    std::vector<SceneObject*> entries;
    for (const char* row : {"m_tfJourneys", "m_tfEveryday", "m_tfOffers", "m_tfGifts"}) {
      for (SceneObject* entry : Node(row).Children()) entries.push_back(entry);
    }
    // Those that watch the clock hide again once a second.
    while (!std::ranges::all_of(entries, &SceneObject::IsActive)) {
      for (SceneObject* entry : entries) entry->SetActive(true);
      Node("MainLevelPage").Find("m_btnTeamInvite")->SetActive(true);
      Step(0.01);
    }
    return entries.size();
  }
};

TEST_F(ChallengePage, WithEveryEntryShownEachIsReachedByATapAndLeadsToItsFeature) {
  const std::pair<const char*, EventId> entries[] = {
      {"m_btnXiaKeXing", IXiaKeXingUI::ShowXiaKeXingMainUI},
      {"m_btnPingLun", IPingLunActUI::ShowPingLunActUI},
      {"m_btnBindAccount", IBindAccountActUI::ShowBindAccountActUI},
      {"m_btnShare", IWeChatShareActUI::ShowWeChatShareActUI},
      {"m_btnCustomBoss", ICustomBossUI::ShowCustomBossUI},
      {"m_btnHoliday", IHolidayActUI::ShowHolidayActUI},
      {"m_btnXianJunBaoKu", IWelfareUI::ShowXianJunBaoKuUI},
      {"m_btnCellar", IFiveElementCellarUI::ShowFiveElementCellarUI},
      {"m_btnGuardBlitz", IShouWeiShanJiUI::ShowShouWeiShanJiUI},
      {"m_btnSignIn", IWelfareUI::ShowSignInUI},
      {"m_btnWelfare", IWelfareUI::ShowWelfareUI},
      {"m_btnRank", IPlayerRankUI::ShowPlayerRankUI},
      {"m_btnMail", IMailUI::ShowMailUI},
      {"m_btnTheme", IThemeActUI::ShowThemeActUI},
      {"m_btnSuperValue", IWelfareUI::ShowWelfareUI},
      {"m_btnSuperVip", IWelfareUI::ShowSuperVipUI},
      {"m_btnChargeSnatch", ISnatchTreasureUI::ShowSnatchTreasureUI},
      {"m_btnConsumeSnatch", ISnatchTreasureUI::ShowSnatchTreasureUI},
      {"m_btnStoreGift", IYYBActUI::ShowYYBActUI},
      {"m_btnFirstCharge", IWelfareUI::ShowFirstChargeUI},
      {"m_btnSecondCharge", IWelfareUI::ShowSecondChargeUI},
      {"m_btnWheel", ILuckWheelUI::ShowLuckWheelUI},
      {"m_btnFireworks", IFireworksUI::ShowFireworksUI},
      {"m_btnZhaoCai", IWelfareUI::ShowZhaoCaiUI},
      {"m_btnConsumeRank", IPlayerRankUI::ShowConsumptionRankUI},
      {"m_btnCrossConsumeRank", IPlayerRankUI::ShowConsumptionRankUI},
      {"m_btnChargeRank", IPlayerRankUI::ShowChargeRankUI},
      {"m_btnCrossChargeRank", IPlayerRankUI::ShowChargeRankUI},
      {"m_btnFreeBuy", IWelfareUI::ShowFreeBuyUI},
      {"m_btnPersonalDiy", IWelfareUI::ShowPersonalDiyUI},
      {"m_btnSevenDay", IWelfareUI::ShowSevenDayHappyUI},
      {"m_btnDiamondDiy", IWelfareUI::ShowDiamondDiyUI},
      {"m_btnCelebration", IImmortalCelebrationUI::ShowImmortalCelebrationMainUI},
      {"m_btnXianYuHuiKui", IWelfareUI::ShowXianYuHuiKuiUI},
      {"m_btnDongFu", IDongFuXunBaoUI::ShowDongFuXunBaoUI},
      {"m_btnTimeLuck", ITimeLuckActUI::ShowTimeLuckActUI},
      {"m_btnDiceBoard", ITreasureHuntTravelUI::ShowTreasureHuntTravelUI},
      {"m_btnMysteryShop", IMysteryShopUI::ShowMysteryShopUI},
      {"m_btnYongPan", IWelfareUI::ShowYongPanUI},
      {"m_btnLevelGift", IWelfareUI::ShowTargetGiftUI},
      {"m_btnChapterGift", IWelfareUI::ShowTargetGiftUI},
      {"m_btnLoseChapterGift", IWelfareUI::ShowTargetGiftUI},
      {"m_btnSpring", ISpringActivityUI::ShowSpringActivityUI},
      {"m_btnMysticalTreasure", IWelfareUI::ShowMysticalTreasureUI},
      {"m_btnFullRice", IFullRiceUI::ShowFullRiceActUI},
      {"m_btnDailyGift", IWelfareUI::ShowDailyGiftUI},
      // Without an event: these call the host or the web view, or open only with their feature's data.
      {"m_btnHostOffer", {}},
      {"m_btnForum", {}},
      {"m_btnWebGame", {}},
      {"m_btnLuckyGift", {}},
      {"m_btnQuestion", {}},
      // The page's other ways, none of which the entries may cover.
      {"m_btnSelectChapter", ILevelUI::ShowSelectChapterUI},
      {"m_btnInfo", ILevelUI::ShowSelectChapterUI},
      {"m_btnIdleReward", ILevelUI::ShowGuaJiAwardUI},
      {"m_btnXiaKeRoad", IXiaKeRoadUI::ShowXiaKeRoadUI},
      {"m_btnTeamInvite", ITeamUI::ShowTeamInviteInfoUI},
      {"m_btnAchieve", IAchieveUI::ShowAchieveUI},
      {"m_itemRoleNode/m_btnClickIcon", IHeadSettingUI::ShowPersonSettingUI},
      {"m_btnhomeChatMsg", IChatUI::ShowChatUI},
      {"m_itemCurrency/CurrencyDisplayBlockItem[1]", IShopUI::ShowBuySTMAUI},
      {"m_itemCurrency/m_itemGold", IShopUI::ShowQuickBuyUIGold},
      {"m_itemCurrency/m_itemDiamond", IShopUI::ShowQuickBuyUI},
  };
  for (const auto& [button, event] : entries) {
    ASSERT_EQ(ShowAllEntries(), 51u);
    int raised = 0;
    EventSubscription subscription;
    if (event) subscription = GameEvent::Subscribe(event, [&raised] { ++raised; });
    Tap(button);
    EXPECT_EQ(raised, event ? 1 : 0) << button;
    if (TopWindow() == "GameMainUI") continue;
    UISys::Mgr().CloseAllWindow(CloseReason::Clear);
    ICommUI::ShowGameMainUI();
  }
}

TEST_F(ChallengePage, AnEntryFollowsTheTimesOfItsActivity) {
  using enum ResDef::ActivityType;
  struct Case {
    const char* button;
    ResDef::ActivityType activity;
    bool inGrace;
    bool afterGrace;
    int param = 0;
  };
  const Case cases[] = {
      {"m_btnWheel", ACTIVITY_TYPE_TURNTABLE, false, false},
      {"m_btnWelfare", ACTIVITY_TYPE_JOIN_GROUP_ACT, false, false},
      {"m_btnMysteryShop", ACTIVITY_TYPE_MYSTERY_SHOP_ACT, true, false},
      {"m_btnSpring", ACTIVITY_TYPE_XINCHUN_WISH, true, false},
      {"m_btnChargeRank", ACTIVITY_TYPE_CHARGE_RANK, true, true},
      {"m_btnTheme", ACTIVITY_TYPE_THEME_ACT, true, true},
      {"m_btnConsumeSnatch", ACTIVITY_TYPE_SNATCH_TREASURE, true, true, 2},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.button);
    const auto isShownWithEnd = [&](int hoursFromNow) {
      const uint32_t end = kStartTime + hoursFromNow * 3600;
      RunActivities({{1, static_cast<int>(test.activity), test.param, end - 36'000, end, /*DelayTime=*/7200}});
      return IsShown(test.button);
    };
    EXPECT_FALSE(isShownWithEnd(11)) << "it has not begun";
    EXPECT_TRUE(isShownWithEnd(1));
    EXPECT_EQ(isShownWithEnd(-1), test.inGrace);
    EXPECT_EQ(isShownWithEnd(-3), test.afterGrace);
    EXPECT_FALSE(IsShown("m_btnChargeSnatch"));
  }
}

TEST_F(ChallengePage, TheHostsOfferWaitsForItsNoticeAndTheFreeBuyIsRedUntilTapped) {
  const auto host = std::make_shared<FakeHost>();
  DQorLib::RegistImp(host);
  RunActivities({{.ActivityType = static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_DA_WANG_KA)},
                 {.ActivityType = static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_FREE_BUY)}});
  EXPECT_FALSE(IsShown("m_btnHostOffer"));
  SDKCallback::OnIsShowActEntranceAction(true);
  Tap("m_btnHostOffer");
  EXPECT_THAT(host->messages, ElementsAre(R"(1000:{"CustomDataType":"openGameWelfareActivity"})"));

  EXPECT_TRUE(IsShown("m_btnFreeBuy/m_goRedPoint"));
  Tap("m_btnFreeBuy");
  EXPECT_FALSE(IsShown("m_btnFreeBuy/m_goRedPoint"));
}

TEST_F(ChallengePage, TheXiaKeRoadIsRedUntilTheFirstTapOfEachDay) {
  EXPECT_TRUE(IsShown("m_goXiaKeRoadRed"));
  Play("m_btnXiaKeRoad; restart");
  EXPECT_FALSE(IsShown("m_goXiaKeRoadRed"));
  Play("skip 1d; restart");
  EXPECT_TRUE(IsShown("m_goXiaKeRoadRed"));
}

TEST_F(ChallengePage, HellDoublesUpToItsLastStepAndThenResets) {
  Tap("m_btnInfo", "m_itemHell", "m_btnSelect");
  EXPECT_FALSE(IsShown("m_btnEnter"));
  EXPECT_FALSE(IsShown("m_btnSaoDang"));
  Tap("m_btnHellDouble", "m_btnHellDouble");
  EXPECT_THAT(TextsOf("m_textHellCostNum"), ElementsAre("x3", "x30"));
  EXPECT_EQ(TextOf("m_btnHellDouble"), "重置");
  Tap("m_btnHellDouble");
  EXPECT_THAT(TextsOf("m_textHellCostNum"), ElementsAre("x1", "x10"));
  EXPECT_EQ(TextOf("m_btnHellDouble"), "加倍");
  Tap("m_btnHellInfo");
  EXPECT_EQ(TopWindow(), "XiangYangRuleUI");
}

TEST_F(PlayedGame, TheStartButtonTakesStaminaOrOffersToBuyIt) {
  EXPECT_EQ(TextOf("m_textChapterName"), "1.青竹山道");
  EXPECT_EQ(TextOf("m_textBestStage"), "0/6");
  const auto setStamina = [this](uint32_t stamina) {
    Act([=](StandIn::Player& player) { player.Base().Stma = stamina; });
  };
  int offers = 0;
  const EventSubscription subscription = GameEvent::Subscribe(IShopUI::ShowBuySTMAUI, [&offers] { ++offers; });
  setStamina(4);
  Tap("m_btnEnter");
  EXPECT_EQ(offers, 1);
  EXPECT_THAT(TakeTips(), ElementsAre()) << "the server was not asked";

  Restart();
  setStamina(5);
  Tap("m_btnEnter");
  EXPECT_EQ(CurrentRole()->Stma(), 0u);
  Await("the battle", [this] { return !IsShown("MainLevelPage"); });
}

TEST_F(PlayedGame, WhoeverClearsChapterOneComesHomeToChapterTwoAndTheIdleRewards) {
  Tap("m_btnEnter");
  Await("m_btnPause");
  Wait(2);
  for (int stage = 0; stage < 6; ++stage) Play("win; gate");
  Await("BattleResultUI");
  Await(
      "the home screen, with all its news seen",
      [this] {
        if (TopWindow() == "GameMainUI") return TextOf("m_textChapterName") == "2.伏魔古刹";
        TapAt(IsShown(TopWindow() + "/m_btnClose") ? PlaceOf("m_btnClose") : Vector2{375, 100});
        return false;
      },
      30);
  EXPECT_EQ(TextOf("m_textBestStage"), "0/8");
  EXPECT_TRUE(IsShown("m_btnIdleReward"));
  EXPECT_TRUE(IsShown("m_goUnlockNewChapterTip"));
  Play("wait 6; m_btnSelectChapter m_btnClose");
  EXPECT_FALSE(IsShown("m_goUnlockNewChapterTip"));
}

}  // namespace
}  // namespace TzGame
