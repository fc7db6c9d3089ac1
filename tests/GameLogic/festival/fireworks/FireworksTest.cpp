// The fireworks, by their rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/festival/fireworks/FireworksDataMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;

FireworksDataMgr& Fireworks() { return FireworksDataMgr::Instance(); }

TEST(FireworksRules, AStageWantsBothCountsAndStaysTaken) {
  Fireworks().UpdateFireworksActCfg({.StageBootyCfgList = {{100, 5}, {200, 10}}});
  Fireworks().UpdateTotalItemCnt(150);
  Fireworks().UpdatePlayerItemCnt(4);
  EXPECT_FALSE(Fireworks().CheckCanGetReward());
  Fireworks().UpdatePlayerItemCnt(50);
  using enum FireworksRewardState;
  for (const auto& [stage, state] : {std::pair(0u, NotReached), {1u, NotGet}, {2u, NotReached}, {3u, NotReached}}) {
    EXPECT_EQ(Fireworks().GetStageRewardState(stage), state) << stage;
  }
  Fireworks().UpdatePlayerBootyRecord({.StageList = {1}});
  Fireworks().UpdatePlayerBootyRecord({.StageList = {2}});
  Fireworks().UpdateTotalItemCnt(0);
  EXPECT_EQ(Fireworks().GetStageRewardState(1), HasGet);
  EXPECT_EQ(Fireworks().GetStageRewardState(2), HasGet);
  Fireworks().UpdatePlayerBootyRecord({});
  EXPECT_EQ(Fireworks().GetStageRewardState(1), NotReached);
}

TEST(FireworksRules, ThePoolStandsInThreeLines) {
  const auto sizesWith = [](uint32_t count) {
    net::CSNotifyYanHuaActCfg config;
    for (uint32_t id = 1; id <= count; ++id) config.YanHuaActCellList.push_back({.CellID = id});
    Fireworks().UpdateFireworksActCfg(config);
    std::vector<size_t> sizes;
    for (int line = 0; line < 3; ++line) sizes.push_back(Fireworks().GetYanHuaCfgListByIndex(line).size());
    return sizes;
  };
  EXPECT_THAT(sizesWith(0), testing::ElementsAre(0, 0, 0));
  EXPECT_THAT(sizesWith(3), testing::ElementsAre(2, 1, 0));
  EXPECT_THAT(sizesWith(7), testing::ElementsAre(2, 3, 2));
}

TEST(FireworksRules, APushOfProgressKeepsTheKindsThatItLeavesOut) {
  Fireworks().UpdateFireworksItemConData({.YanHuaGetItemList = {{1, 20}, {2, 1}}});
  Fireworks().UpdateFireworksItemConData({.YanHuaGetItemList = {{2, 4}}});
  EXPECT_EQ(Fireworks().GetItemHasFinishCnt(1), 20u);
  EXPECT_EQ(Fireworks().GetItemHasFinishCnt(2), 4u);
  Fireworks().UpdateFireworksItemConData({});
  EXPECT_EQ(Fireworks().GetItemHasFinishCnt(1), 0u);
}

struct FireworksPlayed : PlayedGame {
  void SetUp() override {
    PlayedGame::SetUp();
    Play("gm setlevel 20; restart; m_btnFireworks");
  }
};

TEST_F(FireworksPlayed, ANewRoleEarnsOrBuysThemAndSetsThemOff) {
  Tap("m_btnPlayOne");
  EXPECT_THAT(TakeTips(), Contains(Tr(TextDefine::ID_LABEL_FIREWORKS_ITEM_NOT_ENOUGH)));
  Gm("addmoney 1 100");
  Gm("addmoney 3 1000");
  Tap("m_btnGetFire", "m_btnQuickGet");
  EXPECT_THAT(TakeTips(), Contains(Tr(TextDefine::ID_LABEL_FIREWORKS_NO_REWARD_TO_GET)));
  Act([](StandIn::Player& player) { player.Pay(ResDef::CurrencyType::CURRENCY_STMA, 65); });
  Wait(0.5);
  Tap("m_btnQuickGet");
  TapAt({20, 20});
  EXPECT_EQ(Fireworks().GetHasFireworkdCnt(), 6u);
  EXPECT_EQ(Fireworks().GetItemHasFinishCnt(1), 5u);
  Tap("集市采买", "GiftRow[1]/m_btnBuy");
  TapAt({20, 20});
  EXPECT_EQ(Fireworks().GetHasFireworkdCnt(), 11u);

  Tap("FireworksGetGoodsUI/m_btnClose", "m_btnPlayTen");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  EXPECT_EQ(Fireworks().GetPlayerItemCnt(), 10u);
  EXPECT_EQ(TextOf("m_textTotalFireNum"), "1");

  Tap("m_itemBoxes/m_goRed");
  TapAt({20, 20});
  EXPECT_EQ(Fireworks().GetStageRewardState(1), FireworksRewardState::HasGet);
  Restart();
  EXPECT_EQ(Fireworks().GetStageRewardState(1), FireworksRewardState::HasGet);
  EXPECT_EQ(Fireworks().GetPlayerItemCnt(), 10u);
}

TEST_F(FireworksPlayed, ABoxThatIsNotReadyIsChosenAndShowsItsGoals) {
  Tap("BoxMark[2]");
  TapAt({20, 20});
  EXPECT_THAT(TextOf("m_textPerson"), testing::EndsWith("/35"));
  EXPECT_TRUE(IsShown("BoxMark[2]/m_goCanGet"));
}

TEST_F(FireworksPlayed, AfterTheEndOnlyTheBoxesCanBeTaken) {
  Give("火树银花×10");
  Tap("m_btnPlayTen");
  Await("GetRewardUI");
  TapAt({20, 20});
  Gm("endact 17");
  Wait(0.5);
  EXPECT_EQ(TextOf("m_textTime"), Tr(TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END));
  TakeTips();
  Tap("m_btnPlayOne", "m_btnGetFire");
  EXPECT_THAT(TakeTips(), testing::Each(Tr(TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_FINISH)));
  Tap("m_itemBoxes/m_goRed");
  EXPECT_TRUE(IsShown("GetRewardUI"));
}

}  // namespace
}  // namespace TzGame
