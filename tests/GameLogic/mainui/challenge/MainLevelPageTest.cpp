/*
 * Plays the home screen's challenge page: which entries show as activities come and go, how the
 * page makes room for them, and the way from the start button through the first chapter. Activity
 * lists are pushed from the server's player to the client, while most other steps are taps and
 * commands. ChallengePage opens the functions beforehand; tests on PlayedGame keep a new role,
 * whose page is nearly bare.
 */
#include "Engine/Host/ScriptedHost.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/ScrollView.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CSNotifyXianJieActSignData.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"
#include "startup/host/QorSdkListener.h"

namespace TzGame {
namespace {

using namespace std::string_literals;
using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::Le;
using testing::SizeIs;

class ChallengePage : public PlayedVeteran {
 protected:
  // Functions are opened by command, followed by a restart, so that in these tests an entry's
  // absence is not due to a locked function.
  void SetUp() override {
    PlayedVeteran::SetUp();
    Play("gm openfunc; restart");
  }

  // The list pushed is the complete one: what it leaves out no longer runs, and an empty list ends
  // everything.
  void RunActivities(std::initializer_list<net::CSActivityOpenEntry> activities) {
    Act([=](StandIn::Player& player) { player.Push(net::CSNotifyActivityOpenConfig{.ActivityList = activities}); });
  }
};

// Each activity lasts ten hours and has two hours of grace. An end 11 hours ahead means it begins
// in an hour; 1 hour ahead, it is running; an hour ago, it is within the grace; three hours ago,
// the grace is over too. Some entries go at the end, some after the grace, and some stay as long
// as the activity is listed.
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
      {"m_btnCelebration", ACTIVITY_TYPE_XIANJIE_ACT, true, false},
      {"m_btnChargeRank", ACTIVITY_TYPE_CHARGE_RANK, true, true},
      {"m_btnTheme", ACTIVITY_TYPE_THEME_ACT, true, true},
      {"m_btnConsumeSnatch", ACTIVITY_TYPE_SNATCH_TREASURE, true, true, 2},
  };
  // This period lasts until a day after the start, so it does not run out during the cases.
  Act([](StandIn::Player& player) {
    player.Push(net::CSNotifyXianJieActSignData{.ActOpenTime = 1, .ActEndTime = kStartTime + 86'400});
  });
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
    // The snatch activity with parameter 2 belongs to m_btnConsumeSnatch alone and must not bring
    // up this button as well.
    EXPECT_FALSE(IsShown("m_btnChargeSnatch"));
  }
}

TEST_F(ChallengePage, TheFreeBuyIsRedUntilTapped) {
  // Without any times the activity counts as running, so its entry shows.
  RunActivities({{.ActivityType = static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_FREE_BUY)}});
  EXPECT_TRUE(IsShown("m_btnFreeBuy/m_goRedPoint"));
  Tap("m_btnFreeBuy");
  EXPECT_FALSE(IsShown("m_btnFreeBuy/m_goRedPoint"));
}

// Running activities are not enough for these two buttons: the offer also needs a message from the
// host, and the forum needs the right channel name.
TEST_F(ChallengePage, TheHostDecidesOnItsOfferAndItsForum) {
  const auto host = ScriptedHost::Install();
  const auto library = host->Activity()->AnswerObject("GetQorLib");
  // The host's answers have to be in place before the listener is initialised and starts to call
  // it.
  library->Answer("IsSDKVersion", true);
  const auto sdk = host->Class("com.qorwin.platform.PlatformInterface");
  for (const char* method : {"SetListener", "DealMessage"}) sdk->Answer(method);
  sdk->AnswerObject("GetPlatformObj");
  sdk->Answer("GetQorSdkCfg", ""s);
  sdk->Answer("getChannelName", "other"s);
  const auto forum = host->Class("com.qorwin.thirdPlatform.ThirdPlatform");
  forum->Answer("DoGetForumUrl");
  QorSdkListener::Init();
  const auto runBoth = [this] {
    RunActivities({{.ActivityType = static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_DA_WANG_KA)},
                   {.ActivityType = static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_OPPO_FORUM)}});
  };
  // Takes the road of a real message from the host, then gives the page a moment to react.
  const auto notify = [this](const char* text) {
    HostBridge::PostMessage(QorSdkListener::kObjectName, "ShowAct", text);
    Wait(0.1);
  };

  runBoth();
  EXPECT_FALSE(IsShown("m_btnHostOffer"));
  EXPECT_FALSE(IsShown("m_btnForum"));

  notify(R"({"show":1})");
  Tap("m_btnHostOffer");
  EXPECT_THAT(sdk->CallsOf("DealMessage"),
              ElementsAre(HostArguments{1000, R"({"CustomDataType":"openGameWelfareActivity"})"s}));
  notify(R"({"show":0})");
  EXPECT_FALSE(IsShown("m_btnHostOffer"));

  // The list is pushed again after the channel's name has changed, so that the page decides anew.
  sdk->Answer("getChannelName", "oppo"s);
  runBoth();
  Tap("m_btnForum");
  EXPECT_EQ(forum->CallsOf("DoGetForumUrl").size(), 1u);
}

// Checks three states: the usual entries shrink the isle but fit, no activities give it back its
// full size, and all entries at once make the shelf scroll.
TEST_F(ChallengePage, TheIsleShrinksForThreeRowsOfEntriesAndMoreOfThemScroll) {
  const auto isleScale = [this] { return Node("m_btnSelectChapter").GetTransform().LocalScale().x; };
  const auto scrolls = [this] { return Node("m_rectShelf").Get<ScrollView>()->ScrollRange(Axis::Vertical) > 0; };
  EXPECT_LT(isleScale(), 1);
  EXPECT_FALSE(scrolls());
  RunActivities({});
  Wait(0.1);
  EXPECT_EQ(isleScale(), 1);
  for (Engine::SceneObject* entry : Node("m_tfShelf").Children()) entry->SetActive(true);
  Wait(0.1);
  EXPECT_TRUE(scrolls());
  // The shelf grows no further than 6 + 4 * 92 + 31 = 405, which is four whole rows and the fifth
  // down to the middle of its icons.
  constexpr float kRow = 92, kUpperPad = 6, kMiddleOfIcon = 31;
  EXPECT_EQ(Engine::UiRect::Of(&Node("m_rectShelf"))->Height(), kUpperPad + 4 * kRow + kMiddleOfIcon);
}

// The restarts show that the tap is remembered for the day, and that only the new day brings the
// mark back.
TEST_F(ChallengePage, TheXiaKeRoadIsRedUntilTheFirstTapOfEachDay) {
  EXPECT_TRUE(IsShown("m_goXiaKeRoadRed"));
  Play("m_btnXiaKeRoad; restart");
  EXPECT_FALSE(IsShown("m_goXiaKeRoadRed"));
  Play("skip 1d; restart");
  EXPECT_TRUE(IsShown("m_goXiaKeRoadRed"));
}

// The two labels are two costs, the second ten times the first. Two taps reach the last step,
// where the button offers the reset; the third returns both to the start.
TEST_F(ChallengePage, HellDoublesUpToItsLastStepAndThenResets) {
  Tap("m_btnInfo", "m_itemHell", "m_btnSelect");
  // Choosing hell takes away the ordinary ways to begin.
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

// Follows the server's own calendar for 28 days instead of pushing lists. The names are collected,
// not just counted, so that a failure tells which entries were there.
TEST_F(PlayedVeteran, OnEachDayTheCalendarLeavesRoomForEveryEntry) {
  const auto entriesOf = [this](const char* row) {
    std::vector<std::string> shown;
    for (Engine::SceneObject* entry : Node("MainLevelPage").FindBelow(row)->Children()) {
      if (entry->IsActive()) shown.push_back(entry->Name());
    }
    return shown;
  };
  for (int day = 1; day <= 28; ++day) {
    EXPECT_THAT(entriesOf("m_tfShelf"), SizeIs(AllOf(Ge(16), Le(32)))) << "on day " << day;
    Skip(86'400);
    // Gives the new day's activities time to arrive before the next count.
    Wait(1.5);
  }
}

TEST_F(PlayedGame, ANewRoleSeesNoPlateWithoutEntries) {
  // Makes sure that the page itself is up, or the missing plate would prove nothing.
  EXPECT_TRUE(IsShown("m_btnEnter"));
  EXPECT_FALSE(IsShown("m_goShelfPlate"));
}

// A start costs 5 stamina: with 4 the purchase is offered and nothing is sent, with 5 the battle
// begins and 0 is left.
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
  // One win for each of the six stages counted in "0/6".
  for (int stage = 0; stage < 6; ++stage) Play("win; gate");
  Await("BattleResultUI");
  // The condition also acts: as long as another window is on top, it taps that window's close
  // button or, if there is none, a spot near the upper edge. Once home is on top it taps no more
  // and only waits for the name of chapter two.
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
  // Opening the choice of chapters and closing it again is what puts the hint away.
  Play("wait 6; m_btnSelectChapter m_btnClose");
  EXPECT_FALSE(IsShown("m_goUnlockNewChapterTip"));
}

}  // namespace
}  // namespace TzGame
