// Realms and pills by taps: practice, breakthroughs, cooking and eating.
#include <gmock/gmock.h>

#include "Engine/Ui/Handles.h"
#include "GameLogic/cultivation/danyao/DanYaoDataMgr.h"
#include "GameLogic/cultivation/danyao/HeroStateDanYaoPage.h"
#include "GameLogic/cultivation/herostate/BreakthroughChoice.h"
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/herostate/HeroStateUI.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/RealmRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSActorAttrData.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(BreakthroughChoice, OneKeyUsesTheWeakestFirstAndNeverOvershoots) {
  struct Case {
    const char* name;
    float baseRate;
    std::vector<ResDef::JingJieTupoCfgEntry> offered;  // an item's id is also how many are held
    std::vector<int> counts;
    float rate;
  };
  const Case cases[] = {{"a third would be too much", 0.5f, {{5, 0.2f}}, {2}, 0.9f},
                        {"exactly certain", 0.5f, {{5, 0.25f}}, {2}, 1},
                        {"the stronger would overshoot", 0.5f, {{9, 0.3f}, {3, 0.1f}}, {0, 3}, 0.8f},
                        {"the stronger fills the gap", 0.5f, {{9, 0.2f}, {0, 0}, {3, 0.1f}}, {1, 3}, 1},
                        {"more than certain already", 1.5f, {{5, 0.2f}}, {0}, 1},
                        {"too weak to count", 0.5f, {{5, 0.0001f}}, {0}, 0.5f}};
  for (const Case& tried : cases) {
    BreakthroughChoice choice(tried.baseRate, tried.offered);
    choice.AutoSelect([](uint32_t itemId) { return static_cast<int>(itemId); });
    std::vector<int> counts;
    for (const auto& goods : choice.AllGoods()) counts.push_back(goods.count);
    EXPECT_EQ(counts, tried.counts) << tried.name;
    EXPECT_FLOAT_EQ(choice.Rate(), tried.rate) << tried.name;
  }
}

TEST(BreakthroughChoice, WhatTheBagHasLostCanStillBeTakenBack) {
  const ResDef::JingJieTupoCfgEntry offered[] = {{7, 0.1f}};
  BreakthroughChoice choice(0.5f, offered);
  choice.AutoSelect([](uint32_t) { return 3; });
  choice.Change(7, -1, /*heldCount=*/0);
  EXPECT_EQ(choice.AllGoods()[0].count, 2);
}

struct Cultivator : PlayedGame {
  void OpenRealm(std::string_view steps) {
    Play(steps);
    Play("gm openfunc 2 203; restart; m_btnEquip 境界; wait 1");
    TakeTips();
  }
  float Bar() { return Engine::SliderHandle(&Node("m_sliderExperience")).value(); }
  const net::CSJingJieDataNotify& Realm() { return HeroSateData::Instance().Data(); }
};

TEST_F(Cultivator, PracticeGoesAsFarAsXiuWeiPaysAndStopsAtABottleneck) {
  OpenRealm("gm setlevel 4; gm setrealm 1 20; gm addmoney 6 9");
  const int health = CurrentRole()->AttrData().MaxHP;
  Tap("m_btnAutoPractive");
  EXPECT_THAT(TakeTips(), ElementsAre("修为不足"));
  EXPECT_FALSE(HeroSateData::Instance().NeedRed());
  Gm("addmoney 6 1");
  EXPECT_TRUE(IsShown("m_btnAutoPractive/m_goRed"));
  Tap("m_btnAutoPractive");
  EXPECT_EQ(TextOf("m_textExperienceValue"), "30/40");
  EXPECT_FLOAT_EQ(Bar(), 0.5f) << "the bar waits for the light";
  Wait(1.5);
  EXPECT_FLOAT_EQ(Bar(), 0.75f);

  Play("gm addmoney 6 500; m_btnAutoPractive");
  Await("the full bar", [this] { return Bar() > 0.95f; });
  Await("its second round", [this] { return Bar() < 0.5f; });
  EXPECT_EQ(TextOf("m_textExperienceValue"), "60/60");
  EXPECT_GE(Realm().XiuWei, 430u);
  EXPECT_TRUE(IsShown("m_btnBreak"));
  EXPECT_FALSE(IsShown("m_btnPractive"));
  Restart();
  EXPECT_EQ(Realm().Level, 2u);
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, health + 22);
}

TEST_F(Cultivator, TheWindowMayBeLeftWhileTheLightFliesOrTheBarMoves) {
  OpenRealm("gm setlevel 4; gm addmoney 6 500");
  for (const double seconds : {0.0, 0.6}) {
    Play("gm setrealm 1 30; wait 1.5; m_btnPractive");
    Wait(seconds);
    IHeroStateUI::ShowHeroStateUI(false);
    Play("境界; wait 1.5");
    EXPECT_EQ(TextOf("m_textExperienceValue"), "0/60") << seconds;
    EXPECT_EQ(Bar(), 0) << seconds;
  }
}

TEST_F(Cultivator, ARealmThatTheTablesLackIsReportedAndOffersNothing) {
  OpenRealm("gm setlevel 4; gm addmoney 6 500");
  const net::CSJingJieDataNotify sound = Realm();
  for (const net::CSJingJieDataNotify& push : {net::CSJingJieDataNotify{.XiuWei = 500, .State = 1, .Level = 999},
                                               net::CSJingJieDataNotify{.XiuWei = 500, .State = 9, .Level = 1}}) {
    HeroSateData::Instance().UpHeroStateData(push);
    Wait(0.2);
    EXPECT_THAT(TakeProblems(), testing::Contains(HasSubstr("JingJie")));
    EXPECT_FALSE(IsShown("m_btnPractive") || HeroSateData::Instance().NeedRed());
    HeroSateData::Instance().UpHeroStateData(sound);
    Await("m_btnPractive");
  }
}

TEST_F(Cultivator, RealmAndPillsAreForgottenAtLogout) {
  OpenRealm("gm setlevel 19; gm addmoney 6 500; gm additem 18081 1");
  Tap("丹药", "培元丹");
  ASSERT_EQ(DanYaoDataMgr::Instance().GetDanYaoUseCnt(18081), 1u);
  Start(Begin::LoginScreen);
  EXPECT_EQ(HeroSateData::Instance().Current(), nullptr);
  EXPECT_EQ(Realm().XiuWei, 0u);
  EXPECT_EQ(DanYaoDataMgr::Instance().GetDanYaoUseCnt(18081), 0u);
}

TEST_F(Cultivator, IdleHoursBringXiuWeiAndHerbs) {
  Play("gm finchapter 1; gm setlevel 7; restart; gm idle 12; m_btnIdleReward m_btnRecieve; wait 1");
  EXPECT_GE(Realm().XiuWei, 100u);
  EXPECT_GT(CurrentRole()->GetItemNum(18052), 0u);
}

TEST_F(Cultivator, AnAdvertBringsXiuWei) {
  OpenRealm("gm setlevel 4; gm openfunc 107");
  Tap("m_btnADAddBtn", "m_btnAD");
  Await("the XiuWei", [this] { return Realm().XiuWei >= 200; });
}

TEST_F(Cultivator, GoodsMakeABreakthroughCertain) {
  OpenRealm("gm setlevel 4; gm setrealm 2 60; gm additem 18062 1; gm additem 18063 2");
  Tap("m_btnBreak", "DuJieGoodsItem[0]/m_btnDiscount", "DuJieGoodsItem[0]/m_itemIcon", "DuJieGoodsItem[0]/m_itemIcon");
  EXPECT_EQ(TextOf("m_textSuccessValue"), "85.00%");
  Tap("DuJieGoodsItem[0]/m_btnDiscount", "DuJieGoodsItem[1]/m_itemIcon", "DuJieGoodsItem[1]/m_itemIcon");
  EXPECT_THAT(TakeTips(), ElementsAre("已是万无一失，不必再添"));
  EXPECT_THAT(TextsOf("m_textNum"), ElementsAre("0/1", "1/2"));
  Tap("m_btnDuJie");
  EXPECT_THAT(TextOf("m_textResult"), HasSubstr("\n自此踏入炼气三层！"));
  EXPECT_EQ(CurrentRole()->GetItemNum(18063), 1u);
  Tap("m_btnExit");
  EXPECT_EQ(TextOf("m_textExperienceValue"), "0/80");
  EXPECT_EQ(Bar(), 0);
}

TEST_F(Cultivator, AMajorBreakthroughWaitsForItsChapterAndAFailureCostsExperience) {
  OpenRealm("gm setlevel 4; gm setrealm 4 100");
  EXPECT_EQ(TextOf("m_textTip"), "通关「青竹山道」后方可突破");
  EXPECT_FALSE(HeroSateData::Instance().NeedRed());
  Tap("m_btnChallenge");
  EXPECT_FALSE(IsShown("HeroStateUI"));
  EXPECT_EQ(HomePages::Current(), GameMainButton::BtnChallenge);

  OpenRealm("gm finchapter 1");
  std::set<std::pair<uint32_t, uint32_t>> ends;
  for (int tries = 0; tries < 30 && ends.size() < 2; ++tries) {
    Play("gm setrealm 4 100; m_btnBreak m_btnDuJie");
    EXPECT_THAT(TextOf("m_textResult"), HasSubstr(Realm().Level == 5 ? "筑基一层" : "折损40点"));
    ends.insert({Realm().Level, Realm().Exp});
    Tap("m_btnExit");
  }
  EXPECT_THAT(ends, ElementsAre(std::pair(4u, 60u), std::pair(5u, 0u)));
}

TEST_F(Cultivator, ALowRoleLevelGreysTheButtonsUntilItIsReachedAndTheTopOffersNothing) {
  OpenRealm("gm setlevel 4; gm setrealm 5; gm addmoney 6 500");
  Tap("m_btnPractive", "丹药");
  EXPECT_THAT(TakeTips(), ElementsAre("角色需达5级", "达到7级后开启"));
  EXPECT_FALSE(IsShown("m_goCostNode"));
  EXPECT_TRUE(Engine::UiRect::Of(&Node("m_btnPractive"))->IsGrey());
  Gm("setlevel 5");
  Wait(0.5);
  EXPECT_FALSE(Engine::UiRect::Of(&Node("m_btnPractive"))->IsGrey());

  OpenRealm("gm setlevel 50; gm setrealm 31");  // whose row names level 58
  EXPECT_TRUE(IsShown("m_goMostTip"));
  EXPECT_FALSE(IsShown("m_textTip"));
  EXPECT_FALSE(IsShown("m_btnPractive") || IsShown("m_btnBreak") || IsShown("m_btnChallenge"));
  EXPECT_EQ(HeroSateData::Instance().GetNextJingJieName(), "");
}

TEST_F(Cultivator, PillsAreEatenUpToTheLimitOfTheRolesLevelAndRiseInTiers) {
  OpenRealm("gm setlevel 19; gm additem 18081 25");
  const int health = CurrentRole()->AttrData().MaxHP;
  Tap("丹药", "培元丹");
  EXPECT_EQ(CurrentRole()->GetItemNum(18081), 15u);
  EXPECT_EQ(TextOf("m_textProgress"), "10/10");
  EXPECT_EQ(TextOf("m_textDes"), "服满20颗，药力提升25%");
  EXPECT_THAT(TextsOf("HeroStateDanYaoItem[0]/m_textAttrVal"), ElementsAre("生命 +150", "药力提升10%"));
  EXPECT_EQ(TextOf("m_itemTotal/m_textValue"), "165");
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, health + 165);
  Tap("培元丹");
  EXPECT_TRUE(IsShown("EquipPropertyTipsUI"));

  OpenRealm("gm setlevel 20; gm additem 18083 2");
  Tap("丹药", "m_btnEatAll");
  EXPECT_THAT(TextsOf("m_itemTotal/m_textValue"), ElementsAre("405", "2")) << "each full list replaces the one before";
  EXPECT_FALSE(IsShown("m_btnEatAll/m_goRed"));
}

TEST_F(Cultivator, ACardThatIsUsedAgainKeepsNoLinesOfItsFormerPill) {
  OpenRealm("gm setlevel 19");
  auto* window = UISys::Mgr().GetWindow<HeroStateUI>();
  auto* card = window->CreateWidgetByType<HeroStateDanYaoItem>(window->m_tfContent);
  card->Init(*Table<ResDef::DanYaoConfig>().Get(18081));
  EXPECT_EQ(CountOf("m_textAttrVal"), 2);
  card->Init({.DanYaoItemID = 18082});
  EXPECT_EQ(CountOf("m_textAttrVal"), 0);
}

TEST_F(Cultivator, APlainPillIsCollectedAtOnceAndATimedOneIsDeliveredWhenItIsDue) {
  for (const uint32_t pill : {18081, 18086}) {
    for (const auto& herb : Table<ResDef::DanYaoConfig>().Get(pill)->DanYaoComposeItemList)
      Gm(Format("additem {0} {1}", herb.ItemID, herb.ItemCnt));
  }
  const char* const toFurnace = "gm setlevel 7; gm openfunc 2; restart; m_btnEquip 合成 丹药";
  Play(toFurnace);
  Tap("CompoundBagEquipItem[0]", "m_btnCompound");
  Await("GetRewardUI");
  EXPECT_EQ(CurrentRole()->GetItemNum(18081), 1u);

  Play(toFurnace);
  Tap("CompoundBagEquipItem[5]", "m_btnCompound");
  Restart();
  EXPECT_EQ(DanYaoDataMgr::Instance().GetCookingState(18086), DanYaoCookingState::CookingNotFinish);
  EXPECT_EQ(CurrentRole()->GetItemNum(18071), 0u);
  Skip(60);
  Await("the pill", [] { return CurrentRole()->GetItemNum(18086) == 1; });
  Wait(0.5);
  EXPECT_EQ(DanYaoDataMgr::Instance().GetCookingState(18086), DanYaoCookingState::NotCookingHasTime);
}

}  // namespace
}  // namespace TzGame
