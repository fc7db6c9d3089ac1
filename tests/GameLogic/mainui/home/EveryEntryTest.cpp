// Walks every entry of the home pages by taps, with every function open and every activity running.
#include "GameBase/services/DWebView.h"
#include "GameLogic/companion/cards/QunYingLuType.h"
#include "GameLogic/companion/horse/EnumHorseMainUITabType.h"
#include "GameLogic/companion/summon/EnumSummonUITabType.h"
#include "GameLogic/equip/gear/DecomposeTabType.h"
#include "GameLogic/events/IAchieveUI.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/events/IDongFuXunBaoUI.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IFireworksUI.h"
#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/events/IFullRiceUI.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/events/IJingMaiUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/events/ILuckWheelUI.h"
#include "GameLogic/events/IMailUI.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IMysteryShopUI.h"
#include "GameLogic/events/IPingLunActUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/events/IThemeActUI.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/events/ITianGongUI.h"
#include "GameLogic/events/ITimeLuckActUI.h"
#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/events/IWeChatShareActUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/events/IWingUI.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/events/IXiaKeRoadUI.h"
#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/events/IYYBActUI.h"
#include "GameLogic/festival/holiday/HolidayActType.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/pet/wing/EnumWingMainUITabType.h"
#include "GameLogic/social/friends/FriendUITabType.h"
#include "GameLogic/social/menpai/XiaLvMainTabType.h"
#include "GameLogic/social/rank/ChargeRankUIRankType.h"
#include "GameLogic/social/rank/ConsumptionRankUIRankType.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/centre/WelfareType.h"
#include "GameLogic/welfare/luckygift/TianJiangHongFuUIType.h"
#include "GameLogic/welfare/signin/SignInType.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/TargetGiftType.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

// Begins to count how often an event comes.
using EventCounter = std::function<EventSubscription(int& count)>;

// Counts every raise of the event, whatever its arguments. The count is held by reference, so the
// caller's variable must outlive the subscription.
EventCounter Raises(EventId event) {
  return [event](int& count) { return GameEvent::Subscribe(event, [&count] { ++count; }); };
}

// Counts a raise just when its arguments equal the given values. At least one value is needed to
// reach this overload, and there must be as many as the event has parameters, or the tuple can't
// be built.
template <class... Args, class First, class... More>
EventCounter Raises(Event<Args...> event, First first, More... more) {
  return [=](int& count) {
    return GameEvent::Subscribe(event, [=, &count](Args... args) {
      // The expected values are first converted to the event's own parameter types, so a plain 6
      // compares with whatever integer the event carries. The comparison adds 1 or 0: for the
      // values 6 and DifficultNormal, a raise with chapter 5 adds nothing.
      count += std::tuple(args...) == std::tuple<std::decay_t<Args>...>(first, more...);
    });
  };
}

// One button and the event its tap must raise. The counter is a recipe, not a running
// subscription: Walk starts it just before the tap, so what happens earlier does not count.
struct HomeWay {
  const char* button;
  EventCounter counter;
};

// These also ask their feature's data, the channel or the host. Where that says no, the walk brings them out by hand.
constexpr std::string_view kEntriesWithOwnConditions[] = {
    "m_btnXiaKeXing",        "m_btnPingLun",     "m_btnBindAccount", "m_btnShare",           "m_btnHostOffer",
    "m_btnSignIn",           "m_btnSuperVip",    "m_btnStoreGift",   "m_btnForum",           "m_btnFirstCharge",
    "m_btnSecondCharge",     "m_btnPersonalDiy", "m_btnSevenDay",    "m_btnDiamondDiy",      "m_btnCelebration",
    "m_btnLuckyGift",        "m_btnLevelGift",   "m_btnChapterGift", "m_btnLoseChapterGift", "m_btnQuestion",
    "m_btnMysticalTreasure", "m_btnDailyGift",   "m_btnTeamInvite"};

// Walks the home pages of a veteran. A test lists its ways and gives Walk a step that brings the
// right page and buttons to the front, which is repeated for each button because leaving a feature
// rebuilds the main screen.
class EveryHomeEntry : public PlayedVeteran {
 protected:
  void SetUp() override {
    PlayedVeteran::SetUp();
    // The base must have started the game before commands can be played. The restart then begins a
    // session in which the functions are open from the outset.
    Play("gm openfunc; restart");
  }

  // The two kinds of snatch share a type, so one runs and the other lingers.
  void RunEveryActivity() {
    using enum ResDef::ActivityType;
    net::CSNotifyActivityOpenConfig all;
    for (int type = 1; type < static_cast<int>(ACTIVITY_TYPE_MAX); ++type) {
      if (type == static_cast<int>(ACTIVITY_TYPE_SHIELD_CHARGE)) continue;
      // The type serves as the activity's id too. The span begins a minute before kStartTime and
      // ends a day after it, so the activity is running during the whole walk.
      all.ActivityList.push_back({type, type, /*ActivityTypeParam=*/1, kStartTime - 60, kStartTime + 86'400, 0});
    }
    // A second row for the snatch type, with its own id and the other parameter. It ended a minute
    // before kStartTime, and the day of delay keeps its entry on the page. Together with the
    // running row this gives both snatch buttons something to show.
    all.ActivityList.push_back({100, static_cast<int>(ACTIVITY_TYPE_SNATCH_TREASURE), /*ActivityTypeParam=*/2,
                                kStartTime - 120, kStartTime - 60, /*DelayTime=*/86'400});
    // Sent through the server's player, so the client learns of the activities by the message it
    // would get in play.
    Act([all](StandIn::Player& player) { player.Push(all); });
  }

  // Those that watch the clock hide again once a second.
  void BringOutTheRest() {
    std::vector<SceneObject*> rest;
    // Looked up at every call instead of being kept, as Walk closes the windows between taps and
    // older pointers could refer to objects that are gone.
    for (const std::string_view name : kEntriesWithOwnConditions) rest.push_back(Node("MainLevelPage").FindBelow(name));
    // The check comes after a step, so the loop ends when all entries have stayed out through one.
    // If one hides during that step, all are shown again and another step follows. A name belongs
    // in the list only if its entry can stay out that long.
    while (!std::ranges::all_of(rest, &SceneObject::IsActive)) {
      for (SceneObject* entry : rest) entry->SetActive(true);
      Step(0.01);
    }
  }

  // Takes the ways one at a time and leaves the main screen ready after each, so that a way does
  // not depend on the one before it. A failed expectation names its button and the walk goes on,
  // which shows all broken entries in one run.
  void Walk(std::span<const HomeWay> ways, const std::function<void()>& prepare) {
    for (const HomeWay& way : ways) {
      // Runs before the subscription, so events raised by the preparing taps are not counted for
      // the button.
      prepare();
      // Declared ahead of the subscription, which is destroyed first and therefore can't write to
      // a count that is gone.
      int raised = 0;
      const EventSubscription subscription = way.counter(raised);
      Tap(way.button);
      // Exactly one: 0 means that the event did not come or came with other arguments, 2 that the
      // tap was handled twice.
      EXPECT_EQ(raised, 1) << way.button;

      // Some events open no window here, and then the main screen is still in place and needs no
      // rebuilding.
      if (TopWindow() == "GameMainUI") continue;
      // Clearing takes the main screen away with the rest, so it has to be shown again before the
      // next button can be found.
      UISys::Mgr().CloseAllWindow(CloseReason::Clear);
      ICommUI::ShowGameMainUI();
    }
  }
};

TEST_F(EveryHomeEntry, OfTheChallengePageLeadsToItsFeature) {
  using enum ResDef::FuncType;
  using enum ResDef::TargetGiftType;
  // Where buttons share an event, the argument tells them apart: the two snatch buttons both raise
  // ShowSnatchTreasureUI, one with the charge function and the other with the consume function.
  // The 6 is the chapter this veteran opens at, so it has to follow the fixture's progress.
  const HomeWay ways[] = {
      {"m_btnXiaKeXing", Raises(IXiaKeXingUI::ShowXiaKeXingMainUI)},
      {"m_btnPingLun", Raises(IPingLunActUI::ShowPingLunActUI)},
      {"m_btnBindAccount", Raises(IBindAccountActUI::ShowBindAccountActUI)},
      {"m_btnShare", Raises(IWeChatShareActUI::ShowWeChatShareActUI)},
      {"m_btnCustomBoss", Raises(ICustomBossUI::ShowCustomBossUI)},
      {"m_btnHoliday", Raises(IHolidayActUI::ShowHolidayActUI, HolidayActType::HolidayAct_FESTIVAL_EXCHANGE)},
      {"m_btnXianJunBaoKu", Raises(IWelfareUI::ShowXianJunBaoKuUI)},
      {"m_btnCellar", Raises(IFiveElementCellarUI::ShowFiveElementCellarUI)},
      {"m_btnGuardBlitz", Raises(IShouWeiShanJiUI::ShowShouWeiShanJiUI)},
      {"m_btnSignIn", Raises(IWelfareUI::ShowSignInUI, SignInType::SignInWelfare)},
      {"m_btnWelfare", Raises(IWelfareUI::ShowWelfareUI, WelfareType::Welfare_LimitTimeCharge)},
      {"m_btnRank", Raises(IPlayerRankUI::ShowPlayerRankUI, net::CSRankIDCommonList::RANKID_PLAYER_LEVEL, true)},
      {"m_btnMail", Raises(IMailUI::ShowMailUI)},
      {"m_btnTheme", Raises(IThemeActUI::ShowThemeActUI)},
      {"m_btnSuperValue", Raises(IWelfareUI::ShowWelfareUI, WelfareType::Welfare_DailySuperValueGiftGroup)},
      {"m_btnSuperVip", Raises(IWelfareUI::ShowSuperVipUI)},
      {"m_btnChargeSnatch", Raises(ISnatchTreasureUI::ShowSnatchTreasureUI, FUNC_CHAREG_SNATCH_TREASURE)},
      {"m_btnConsumeSnatch", Raises(ISnatchTreasureUI::ShowSnatchTreasureUI, FUNC_CONSUM_SNATCH_TREASURE)},
      {"m_btnStoreGift", Raises(IYYBActUI::ShowYYBActUI)},
      {"m_btnFirstCharge", Raises(IWelfareUI::ShowFirstChargeUI)},
      {"m_btnSecondCharge", Raises(IWelfareUI::ShowSecondChargeUI)},
      {"m_btnWheel", Raises(ILuckWheelUI::ShowLuckWheelUI)},
      {"m_btnFireworks", Raises(IFireworksUI::ShowFireworksUI)},
      {"m_btnZhaoCai", Raises(IWelfareUI::ShowZhaoCaiUI, true)},
      {"m_btnConsumeRank", Raises(IPlayerRankUI::ShowConsumptionRankUI, ConsumptionRankUIRankType::TYPE_SELF_SVR)},
      {"m_btnCrossConsumeRank",
       Raises(IPlayerRankUI::ShowConsumptionRankUI, ConsumptionRankUIRankType::type_CORSS_SVR)},
      {"m_btnChargeRank", Raises(IPlayerRankUI::ShowChargeRankUI, ChargeRankUIRankType::SELF_SVR)},
      {"m_btnCrossChargeRank", Raises(IPlayerRankUI::ShowChargeRankUI, ChargeRankUIRankType::CROSS_SVR)},
      {"m_btnFreeBuy", Raises(IWelfareUI::ShowFreeBuyUI)},
      {"m_btnPersonalDiy", Raises(IWelfareUI::ShowPersonalDiyUI)},
      {"m_btnSevenDay", Raises(IWelfareUI::ShowSevenDayHappyUI)},
      {"m_btnDiamondDiy", Raises(IWelfareUI::ShowDiamondDiyUI)},
      {"m_btnCelebration", Raises(IImmortalCelebrationUI::ShowImmortalCelebrationMainUI)},
      {"m_btnXianYuHuiKui", Raises(IWelfareUI::ShowXianYuHuiKuiUI)},
      {"m_btnDongFu", Raises(IDongFuXunBaoUI::ShowDongFuXunBaoUI)},
      {"m_btnLuckyGift", Raises(IWelfareUI::ShowTianJiangHongFuUI, TianJiangHongFuUIType::Type_Gift)},
      {"m_btnTimeLuck", Raises(ITimeLuckActUI::ShowTimeLuckActUI)},
      {"m_btnDiceBoard", Raises(ITreasureHuntTravelUI::ShowTreasureHuntTravelUI)},
      {"m_btnMysteryShop", Raises(IMysteryShopUI::ShowMysteryShopUI)},
      {"m_btnYongPan", Raises(IWelfareUI::ShowYongPanUI)},
      {"m_btnLevelGift", Raises(IWelfareUI::ShowTargetGiftUI, TARGET_GIFT_TYPE_ROLE_LEVEL)},
      {"m_btnChapterGift", Raises(IWelfareUI::ShowTargetGiftUI, TARGET_GIFT_TYPE_CHAPTER)},
      {"m_btnLoseChapterGift", Raises(IWelfareUI::ShowTargetGiftUI, TARGET_GIFT_TYPE_LOSE_CHAPTER)},
      {"m_btnSpring", Raises(ISpringActivityUI::ShowSpringActivityUI)},
      {"m_btnMysticalTreasure", Raises(IWelfareUI::ShowMysticalTreasureUI)},
      {"m_btnFullRice", Raises(IFullRiceUI::ShowFullRiceActUI)},
      {"m_btnDailyGift", Raises(IWelfareUI::ShowDailyGiftUI)},
      // The page's other ways, none of which the entries may cover.
      {"m_btnSelectChapter", Raises(ILevelUI::ShowSelectChapterUI, 6, ResDef::LevelDifficultType::DifficultNormal)},
      {"m_btnInfo", Raises(ILevelUI::ShowSelectChapterUI, 6, ResDef::LevelDifficultType::DifficultNormal)},
      {"m_btnIdleReward", Raises(ILevelUI::ShowGuaJiAwardUI)},
      {"m_btnXiaKeRoad", Raises(IXiaKeRoadUI::ShowXiaKeRoadUI)},
      {"m_btnTeamInvite", Raises(ITeamUI::ShowTeamInviteInfoUI)},
      {"m_btnAchieve", Raises(IAchieveUI::ShowAchieveUI)},
      {"m_itemRoleNode/m_btnClickIcon", Raises(IHeadSettingUI::ShowPersonSettingUI)},
      {"m_btnhomeChatMsg", Raises(IChatUI::ShowChatUI)},
      {"m_itemCurrency/CurrencyDisplayBlockItem[1]", Raises(IShopUI::ShowBuySTMAUI)},
      {"m_itemCurrency/m_itemGold", Raises(IShopUI::ShowQuickBuyUIGold)},
      {"m_itemCurrency/m_itemDiamond", Raises(IShopUI::ShowQuickBuyUI)},
  };
  // Comes first, since entries tied to an activity are not there to be tapped until it is
  // announced.
  RunEveryActivity();
  // The hidden entries are brought out before each tap, not once, because they hide again by the
  // clock and the main screen is rebuilt between ways.
  Walk(ways, [this] { BringOutTheRest(); });

  // Without an event: these call the host or the web view, or open only with their feature's data.
  for (const char* button : {"m_btnHostOffer", "m_btnForum", "m_btnWebGame", "m_btnQuestion"}) {
    BringOutTheRest();
    Tap(button);
    // Called whichever way the button went, so that an open web view does not cover the next
    // button.
    DWebView::CloseWebView();
  }
}

TEST_F(EveryHomeEntry, OfTheJiangHuPageLeadsToItsFeature) {
  // Two pairs share a feature here: m_itemQXL and m_itemJS open the same window on different
  // pages, which the argument checks. No activities are pushed, as these entries depend on
  // functions alone.
  const HomeWay ways[] = {
      {"m_itemWLMZ", Raises(IPvpUI::ShowPvpMainUI)},
      {"m_itemXYC", Raises(ILevelUI::ShowXiangYangMainUI)},
      {"m_itemSJG", Raises(IBattleUI::ShowWorldBossMainUI, true)},
      {"m_itemCT", Raises(IXianYuanMainUI::ShowXianYuanMainUI)},
      {"m_itemJJC", Raises(IBattleUI::ShowMiJingMainUI)},
      {"m_itemShop", Raises(IShopUI::ShowShopUI)},
      {"m_itemFriend", Raises(IFriendUI::ShowFriendUI, FriendUITabType::MyFriend)},
      {"m_itemQXL", Raises(IQunYingLuUI::ShowQunYingLuUI, QunYingLuType::eQunYingPage)},
      {"m_itemJS", Raises(IQunYingLuUI::ShowQunYingLuUI, QunYingLuType::eQunYingWine)},
      {"m_itemHY", Raises(IMenPaiUI::ShowXiaLvMainUI, XiaLvMainTabType::xialvType)},
  };
  // The rebuilt main screen does not stay on this page, so its tab is tapped before each way.
  Walk(ways, [this] { Tap("m_btnJiangHu"); });
}

// The pets' entry comes with the first pet.
TEST_F(EveryHomeEntry, OfTheRolePageLeadsToItsFeature) {
  // These entries are tapped by their captions, so a changed caption in the tables has to be
  // changed here as well.
  const HomeWay ways[] = {
      {"坐骑", Raises(IHorseUI::ShowHorseMainUI, EnumHorseMainUITabType::TYPE_BASE_INFO)},
      {"衣柜", Raises(IFashionUI::ShowFashionUI)},
      {"境界", Raises(IHeroStateUI::ShowHeroStateUI, true)},
      {"合成", Raises(IEquipUI::ShowStoneCompoundUI)},
      {"分解", Raises(IEquipUI::ShowEquipDecomposeUI, DecomposeTabType::Equip)},
      {"羽翼", Raises(IWingUI::ShowWingMainUI, EnumWingMainUITabType::TYPE_BASE_INFO)},
      {"天赋", Raises(ITianFuUI::ShowTianFuUI)},
      {"法宝", Raises(IFaBaoUI::ShowFaBaoUI)},
      {"经脉", Raises(IJingMaiUI::ShowJingMaiUI)},
      {"灵根", Raises(ILingGenUI::ShowLingGenSysUI)},
      {"变身", Raises(IBianShenUI::ShowBianShenUI)},
      {"元神", Raises(ISpiritUI::ShowSpiritUI)},
      {"龙魂", Raises(ILongHunUI::ShowLongHunUI)},
      {"五行令", Raises(IWuXingLingUI::ShowWuXingLingUI)},
      {"召唤", Raises(ISummonUI::ShowSummonUI, EnumSummonUITabType::TYPE_BASE_INFO)},
      {"天工", Raises(ITianGongUI::ShowTianGongUI)},
      {"灵器", Raises(ILingQiUI::ShowLingQiUI)},
  };
  Walk(ways, [this] { Tap("m_btnEquip"); });
}

// As the server runs by itself: whatever a player can tap opens something, or says why not.
TEST_F(PlayedVeteran, NoTapOnTheHomeScreenGoesUnanswered) {
  // Taps the buttons one by one, starting from the given page each time, and accepts any visible
  // answer: a tip, a text page, a new window or a change of home page. Names are passed instead of
  // objects, because the screen is rebuilt after every button.
  const auto tapEach = [this](const char* page, const std::vector<std::string>& buttons) {
    for (const std::string& button : buttons) {
      Tap(page);
      // Read after the page's own tap, so that reaching the page is not mistaken for the button's
      // answer.
      const auto before = HomePages::Current();
      Tap(button);
      // Asked before the clean-up below, which closes the web view that may be the answer.
      const bool isTold = !TakeTips().empty() || SceneObject::FindInScene("TextWebView") != nullptr;
      // The comparison of pages covers buttons that merely switch the home page: they leave
      // GameMainUI on top and give no tip.
      EXPECT_TRUE(isTold || TopWindow() != "GameMainUI" || HomePages::Current() != before) << button;
      DWebView::CloseWebView();
      UISys::Mgr().CloseAllWindow(CloseReason::Clear);
      ICommUI::ShowGameMainUI();
    }
  };
  std::vector<std::string> buttons = {"m_btnAchieve", "m_btnhomeChatMsg", "m_btnMenpai"};
  for (const char* row : {"m_tfEveryday", "m_tfShelf"}) {
    for (SceneObject* entry : Node("MainLevelPage").FindBelow(row)->Children()) {
      // Entries hidden at this moment are passed over, as a player could not tap them either. Here
      // nothing is brought out by hand and no activity is pushed.
      if (entry->IsActive()) buttons.push_back(entry->Name());
    }
  }
  tapEach("m_btnWorld", buttons);

  // The captions can be read only while their page is shown, so it is opened before they are
  // collected.
  Tap("m_btnEquip");
  buttons.clear();
  // The prefix keeps the search inside the list of entries: the caption 坐骑 becomes
  // m_itemEntries/坐骑 and can't match the same text elsewhere on the screen.
  for (const std::string& name : TextsOf("m_itemEntries/m_textName")) buttons.push_back("m_itemEntries/" + name);
  // With an empty list the taps below would pass without testing anything.
  EXPECT_FALSE(buttons.empty());
  tapEach("m_btnEquip", buttons);
  // The same ten places as in the walk of this page, but without opening the functions first, so a
  // locked one has to say why.
  tapEach("m_btnJiangHu", {"m_itemWLMZ", "m_itemXYC", "m_itemSJG", "m_itemCT", "m_itemJJC", "m_itemShop",
                           "m_itemFriend", "m_itemQXL", "m_itemJS", "m_itemHY"});
}

}  // namespace
}  // namespace TzGame
