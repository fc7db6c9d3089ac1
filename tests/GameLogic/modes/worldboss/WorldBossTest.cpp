/*
 * Plays the world boss mode with a new role that is raised to level 11 and given the functions it
 * needs. The tests follow the fights left, the time limit, the buying of further fights and the
 * states of the boss. Some set the server's data for the player through Act, and one hands the
 * boss's state straight to the client.
 */
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/modes/worldboss/WorldBossDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class WorldBossPlay : public PlayedGame {
 protected:
  void SetUp() override {
    PlayedGame::SetUp();
    Play("gm setlevel 11; gm openfunc; restart; m_btnJiangHu m_itemSJG");
  }
};

TEST_F(WorldBossPlay, ANewRoleWoundsItAndTheWoundsOutlastARestart) {
  // He leaves after a short fight; the damage done until then must count all the same.
  Play("m_btnFight; gate; fight 12; m_btnBack; ButtonTipTitleConfirmUI/Confirm; await WorldBossResultUI");
  const std::string damage = TextOf("m_textCurrent");
  EXPECT_NE(damage, "0");
  Play("WorldBossResultUI/m_btnClose; await WorldBossMainUI; wait 0.1");
  // The news must stay at least 30 above the boss's name.
  EXPECT_LT(PlaceOf("GameWorldTip/TipPanel").y, PlaceOf("m_textBoss").y - 30) << "the news hide no name";
  EXPECT_THAT(TextOf("m_itemLeft/m_textLeftCnt"), HasSubstr("2/3"));
  EXPECT_THAT(TextsOf("WorldBossBattleInfo/m_textInfo"), ElementsAre(HasSubstr(damage)));

  Restart();
  // The list of wounds starts empty after a restart, so the rank is what shows that the damage was
  // kept.
  EXPECT_THAT(WorldBossDataMgr::Instance().BossEventDatas(), IsEmpty());
  Play("m_btnJiangHu m_itemSJG");
  Tap("m_btnAward");
  EXPECT_NE(TextOf("self/m_textRank"), "未上榜");
}

TEST_F(WorldBossPlay, HisTimeIsShownFromTheStartAndRunsAlsoAtAnOpenGate) {
  Play("m_btnFight; WorldBossLearnSkillUI/m_btnStart; wait 1");
  EXPECT_TRUE(LevelMgr::Instance().IsGateOpen());
  EXPECT_TRUE(IsShown("m_goTime"));
  // The gate is open and nobody goes through it, so the result can come only from the time running
  // out. The level's own limit serves as the longest wait.
  Await("WorldBossResultUI", BattleSys::Instance().GetCurLevelBaseCfg()->TimeLimit);
}

TEST_F(WorldBossPlay, WithoutAFightLeftItSellsOneOrShowsAnAdvert) {
  // Three fights are used up, which is the day's whole number, so the fight button has to offer
  // another one.
  Act([](StandIn::Player& player) { player.Synced<net::CSNotifyPlayerWorldBossData>().BattleCount = 3; });
  Gm("addmoney 3 100");
  Wait(0.3);
  const uint32_t diamonds = CurrentRole()->Diamond();
  Tap("m_btnFight", "ButtonTipTitleConfirmUI/Confirm");
  EXPECT_THAT(TextOf("m_itemLeft/m_textLeftCnt"), HasSubstr("1/4"));
  // The purchase costs 20 diamonds and raises the total, so the counter goes from 0/3 to 1/4.
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 20);
  // Cancel refuses the diamonds and leads to the advert, whose fight makes it 2/5.
  Tap("m_itemLeft/m_btnBuy", "ButtonTipTitleConfirmUI/Cancel");
  Await("the advert's fight", [this] { return TextOf("m_itemLeft/m_textLeftCnt").ends_with("2/5"); });

  // Both the purchases and the diamonds are used up here. The single tip proves that the number of
  // purchases is checked before the money.
  Act([](StandIn::Player& player) { player.Synced<net::CSNotifyPlayerWorldBossData>().BuyBattleNum = 5; });
  Gm(Format("addmoney 3 -{0}", CurrentRole()->Diamond()));
  TakeTips();
  Tap("m_itemLeft/m_btnBuy", "ButtonTipTitleConfirmUI/Confirm");
  EXPECT_THAT(TakeTips(), ElementsAre("今日购买次数已用完")) << "though adverts are left, and no offer of diamonds";
}

TEST_F(WorldBossPlay, ADeadOneIsLeftAloneAndASleepingOneShowsItsHours) {
  WorldBossState& boss = BattleSys::Instance().WorldBoss();
  // Goes into the client's state directly, so the boss is dead here without any fight on the
  // server.
  boss.HandWorldBossData({.BossID = 1, .Status = 4, .CurrStage = 1, .BossList = {{.BossStage = 1}}});
  Wait(0.1);
  TakeTips();
  Tap("m_btnFight");
  EXPECT_THAT(TakeTips(), ElementsAre("凶兽已被天下英雄诛灭，明日再战"));

  // Ending the activity puts the boss to sleep: the window then shows opening hours and hides the
  // fights left.
  Gm("endact 12");
  Await("the closed gate", [this] { return IsShown("m_goNoModel"); });
  EXPECT_FALSE(IsShown("m_itemLeft"));
  EXPECT_TRUE(IsShown("m_textWait")) << "nobody drums for a fight";
  EXPECT_THAT(TextOf("m_itemTime/m_textTime"), HasSubstr(" - "));
}

}  // namespace
}  // namespace TzGame
