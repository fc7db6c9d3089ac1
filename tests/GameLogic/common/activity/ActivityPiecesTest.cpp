#include "GameLogic/common/activity/SampleFair.h"
#include "GameLogic/common/rank/RankBoard.h"
#include "GameLogic/events/IChatUI.h"
#include "GameProto/net/CSGetCumuChargeAwardReq.h"
#include "GameProto/net/CSGetCumuChargeAwardRes.h"
#include "GameProto/texts/SocialTexts.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Refusal.h"
#include "standin/Service.h"

namespace TzGame {
namespace {

using SampleFair::Tab;
using testing::ElementsAre;
using testing::StartsWith;

using ActivityPieces = PlayedGame;

TEST_F(ActivityPieces, RowsStandReadyOpenTakenAndOnlyTheReadyOnesTake) {
  SampleFair::Open(Tab::Closed);
  Await("ClaimRow");
  EXPECT_EQ(CountOf("DockTab"), 6);
  EXPECT_EQ(TextOf("ClaimRow[0]/m_textName"), "累计充值 328 元");
  EXPECT_EQ(TextOf("ClaimRow[3]/m_textName"), "累计充值 98 元");
  // Four taps lead to three requests and one tip; the tip tells that a goal hasn't been reached
  // yet.
  Tap("ClaimRow[0]/m_btnGet", "ClaimRow[1]/m_btnGo", "ClaimRow[2]/m_btnGo", "BoxMark[2]");
  EXPECT_THAT(TakeTips(), ElementsAre("尚未达成"));

  // These two boxes can't be claimed, so a tap opens the bubble with their contents, and a tap
  // elsewhere closes it. The list of requests is compared after the loop to show that they added
  // none.
  for (const char* box : {"BoxMark[0]", "BoxMark[3]"}) {
    Tap(box);
    EXPECT_EQ(CountOf("m_btnClosePanel"), 1);
    TapAt({20, 200});
    EXPECT_FALSE(IsShown("m_btnClosePanel"));
  }
  EXPECT_THAT(SampleFair::g_requests, ElementsAre("tier 328", "go", "box 328"));
  Tap("ClaimRow[0]/m_itemReward[1]");
  EXPECT_EQ(TopWindow(), "EquipPropertyTipsUI");
}

TEST_F(ActivityPieces, AGiftWantsItsLimitItsPriceAndARunningActivity) {
  SampleFair::Open(Tab::Gifts);
  Await("GiftRow");
  EXPECT_THAT(TextsOf("m_textLimit"), ElementsAre("剩余 1/1", "剩余 2/3", "已购 1/5", "剩余 0/2"));
  // Of these two gifts one is asked for and the other gives a tip instead.
  Tap("GiftRow[1]/m_btnBuy", "GiftRow[2]/m_btnBuy");
  EXPECT_EQ(TakeTips().size(), 1u);
  Tap("GiftRow[3]/m_btnBuy");
  EXPECT_THAT(TakeTips(), ElementsAre("购买次数已用完"));

  EXPECT_THAT(SampleFair::g_requests, ElementsAre("修行礼包"));
  Tap("GiftRow[0]/m_btnBuy");
  Wait(1);
  EXPECT_THAT(SampleFair::g_requests, ElementsAre("修行礼包", "每日赠礼"));

  // Clears the tips that the purchase may have left, so the next comparison sees just the new one.
  TakeTips();
  // An empty list of activities ends the running one while its window is open. The buttons stay,
  // but a tap now gives a tip and sends no request.
  ActivityDataMgr::Instance().OnActivityOpenConfig({});
  Tap("GiftRow[1]/m_btnBuy");
  EXPECT_THAT(TakeTips(), ElementsAre("活动已结束"));
  EXPECT_EQ(TextOf("m_itemTime"), "活动已结束");
  EXPECT_EQ(SampleFair::g_requests.size(), 2u);
}

TEST_F(ActivityPieces, TheCountdownRunsOnThroughTheGraceAndEndsOnce) {
  SampleFair::Window& window = SampleFair::Open(Tab::Empty);
  const auto now = static_cast<uint32_t>(TimeUtil::GetServerSeconds());
  // The activity ends in 3 seconds and then has 3 seconds of grace. After 4 seconds the grace text
  // shows, and after 8, past the 6 in all, it is over.
  ActivityDataMgr::Instance().OnActivityOpenConfig(
      {.ActivityList = {{1, static_cast<int>(SampleFair::kRunning), 0, now - 1, now + 3, 3}}});
  int endings = 0;
  window.Pages().GetChildPage<SampleFair::Page>()->m_itemBanner->CountDown(
      SampleFair::kRunning, {.grace = TextDefine::ID_LABEL_CONSU_RANK_END_TIP, .onOver = [&endings] { ++endings; }});
  EXPECT_THAT(TextOf("m_itemTime"), StartsWith("剩余 0天")) << "all units, also on the last day";
  Wait(4);
  EXPECT_THAT(TextOf("m_itemTime"), StartsWith("榜单公示"));
  EXPECT_EQ(endings, 0);
  Wait(4);
  EXPECT_EQ(TextOf("m_itemTime"), "活动已结束");
  // The ending is told once, and not already when the grace begins.
  EXPECT_EQ(endings, 1);
}

TEST_F(ActivityPieces, ADayIsTakenWhenReadyOrMissedAndElseShowsItsReward) {
  SampleFair::Open(Tab::Days);
  // Cells count from 0 and days from 1, so cell 3 asks for day 4 and cell 1 for day 2. Cell 4 asks
  // for nothing and opens the tip of its reward.
  Tap("DayCell[3]", "DayCell[1]", "DayCell[4]");
  EXPECT_THAT(SampleFair::g_requests, ElementsAre("day 4", "day 2"));
  EXPECT_EQ(TopWindow(), "EquipPropertyTipsUI");
}

TEST_F(ActivityPieces, ALongMonthOpensAtItsFirstDayThatIsNotTaken) {
  std::vector<DayReward> days;
  // Days 1 to 9 are taken, so day 10 is the first one left.
  for (int day = 1; day <= 32; ++day)
    days.push_back({day, SampleAwards(1), day <= 9 ? DayState::Taken : DayState::Later});
  FullWindow& window = *UISys::Mgr().ShowWindow<FullWindow>();
  const ActivityPage_tpl& page = *window.CreateWidgetByType<ActivityPage_tpl>(window.m_tfPages);
  // The page holds both the list and the days, and the test has to choose between them itself.
  page.m_itemList.show(false);
  page.m_itemDays.show(true);
  page.m_itemDays->Fill(days);
  Wait(1);
  EXPECT_NEAR(PlaceOf("第9天").y, PlaceOf("m_scrollDays").y - page.m_itemDays.rect()->Height() / 2 + 27, 5);
}

TEST_F(ActivityPieces, AClaimShowsItsRewardsOrWhyNot) {
  // The handler refuses every tier but 6, and the text of the refusal reaches the player as a tip.
  StandIn::Serve<net::CSGetCumuChargeAwardReq>(Server(), [](StandIn::Player&, const auto& request) {
    StandIn::Require(request.CumuMoney == 6, "尚未达成");
    return net::CSGetCumuChargeAwardRes{.BootyAwardList = SampleAwards(2)};
  });
  int shown = 0;
  // The callback runs for a successful claim alone, so two requests count as one.
  for (const int tier : {30, 6}) AskForAwards(net::CSGetCumuChargeAwardReq{tier}, [&shown] { ++shown; });
  Await("GetRewardUI");
  EXPECT_THAT(TakeTips(), ElementsAre("尚未达成"));
  EXPECT_EQ(shown, 1);
}

TEST_F(ActivityPieces, ARankedPlayerOpensHisDetailsAndAVacantPlaceNothing) {
  std::vector<uint64_t> opened;
  // The subscription is held in a variable so that it lasts until the end of the test.
  const EventSubscription listening = GameEvent::Subscribe(
      IChatUI::ShowPlayerDetail, [&](uint64_t roleId, uint32_t, const std::string&) { opened.push_back(roleId); });
  std::vector<RankEntry> entries;
  for (int place = 1; place <= 5; ++place) {
    entries.push_back({place, net::CSRoleBaseShowData{.RoleID = 100u + place, .RoleName = "侠客", .BodyType = 1}});
  }
  // Places 2 and 4 are vacant. The rows begin after the three best, so RankRow[0] is place 4 and
  // stays silent, while RankRow[1] is place 5 and opens role 105.
  entries[1].player = entries[3].player = std::nullopt;
  FullWindow& window = *UISys::Mgr().ShowWindow<FullWindow>();
  window.CreateWidgetByType<RankBoard>(window.m_tfContent)->Fill(entries, {});
  Tap("first", "second", "RankRow[0]", "RankRow[1]");
  EXPECT_THAT(opened, ElementsAre(101, 105));
  EXPECT_EQ(TextOf("m_itemSelf/m_textNoRank"), "未上榜");
}

TEST(BoxBars, FillTowardsTheirBoxes) {
  // Equal segments: a total of 7 fills the first up to 5 and two fifths of the way from 5 to 10,
  // hence 1.4 of 3. Weighted: a total of 5 gives .125 for the first box and half of the next .25.
  // From the first box: 30 has one of two segments full and the other half full, hence 0.75.
  // Linear: 20 of 80 is a quarter. A goal of 0 counts as reached at a total of 0, and equal goals
  // must not divide by zero.
  const struct {
    const char* fault;
    std::vector<int> goals;
    int total;
    BoxBarOptions options;
    float share;
  } kCases[] = {
      {"segments are equal", {5, 10, 20}, 7, {}, 1.4f / 3},
      {"beyond the last box it stays full", {5, 10, 20}, 21, {}, 1},
      {"weights", {3, 7, 15, 22, 30}, 5, {.weights = {.125f, .25f, .25f, .25f, .125f}}, 0.25f},
      {"too few weights", {3, 7, 15, 22}, 7, {.weights = {.5f}}, 0.5f},
      {"empty before a first box at the start", {10, 20, 40}, 9, {.fill = BarFill::FromFirstBox}, 0},
      {"after it", {10, 20, 40}, 30, {.fill = BarFill::FromFirstBox}, 0.75f},
      {"a lone first box", {10}, 5, {.fill = BarFill::FromFirstBox}, 0.5f},
      {"linear", {10, 20, 80}, 20, {.fill = BarFill::Linear}, 0.25f},
      {"a goal of 0, and twin goals", {0, 4, 4, 8}, 0, {}, 0.25f},
      {"no boxes", {}, 3, {}, 0},
  };
  for (const auto& test : kCases) {
    std::vector<RewardBox> boxes;
    for (const int goal : test.goals) boxes.push_back({.goal = goal});
    EXPECT_NEAR(BoxBarShare(test.total, boxes, test.options), test.share, 1e-5) << test.fault;
  }
}

}  // namespace

}  // namespace TzGame
