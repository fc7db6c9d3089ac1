/*
 * Plays boss stages and reads the boss's bar from the HUD's nodes: its layers, buff icons, glow
 * and the world boss's figures. The bar and the hero's level item take turns, so the tests use the
 * item being hidden as the sign that the bar is shown. Heroes are made very strong, kept alive or
 * weakened so that a fight lasts long enough to be watched; the HUD is read between short
 * stretches of play.
 */
#include "BattleCore/combat/buffs/BuffManger.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/battle/hud/HudFixture.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/Server.h"
#include "standin/services/level/ChapterRun.h"

namespace TzGame {
namespace {

using BattleCore::PlayerCreateParam;
using testing::ElementsAre;

class BossBar : public Hud {};

TEST_F(BossBar, ComesBackForTheSecondOfTwoBosses) {
  const auto strengthen = [](PlayerCreateParam& hero) {
    // Both the current HP and the limit are raised, so he starts with a full bar and survives the
    // whole stage.
    hero.HP = hero.m_baseAttrData.MaxHP = 10'000'000;
    hero.m_baseAttrData.Damage = BattleCore::FP(400);
  };
  StagePlay::EnterOwnStage(*this, 4, strengthen, 3);
  std::vector<bool> barShown;
  for (int step = 0; step < 4000 && !BattleCoreSys::Instance().IsCurrBattleFinish(); ++step) {
    StagePlay::Fight(*this, 0.03);
    const bool isShown = !IsShown("m_itemHeroLv");
    // Records changes rather than steps: two bosses give shown, hidden, shown, hidden, however
    // long each phase lasts. The step limit ends the loop if the battle never does.
    if (barShown.empty() || barShown.back() != isShown) barShown.push_back(isShown);
  }
  EXPECT_THAT(barShown, ElementsAre(true, false, true, false));
}

TEST_F(BossBar, ShowsThoseOfHisBuffsThatHaveAnIcon) {
  EnterStalemate(5);
  Await("a target", [] { return alive(Hero().Target()); });
  BattleCore::ActorEntity& boss = *Hero().Target();
  // Three buffs are added but two icons appear; the one without an icon takes no place in the row.
  for (const int buffId : {111, 132, 112}) boss.BuffMgr->AddBuff(buffId, &Hero());
  Wait(0.1);
  EXPECT_EQ(CountOf("m_imgBuffIcon"), 2);
  Await("the end of fire and ice", [this] { return CountOf("m_imgBuffIcon") == 0; });
}

TEST_F(BossBar, GlowsInHellOnceTheBossIsNearlyBeaten) {
  // Must be in place before Play, as it alters the battle data the server sends when the stage is
  // entered.
  StandIn::OnBattleData(Server(), [](const StandIn::Player&, net::CSBattleLevelPlayData& hero) {
    hero.AttrData.Damage /= 20;  // the boss outlives his first hit
  });
  Play("chapter 1 3; stage 4");
  // The comma operator answers a pending event on each try and then tests for the target.
  Await("a target", [this] { return StagePlay::AnswerEvent(*this), alive(Hero().Target()); });
  const BattleCore::ActorEntity& boss = *Hero().Target();
  const auto isGlowing = [this] { return !Node("m_tfBossHpBarEffect").Children().empty(); };
  const auto awaitHit = [&](float below) {
    const auto isHit = [&] {
      Hero().Data->SetHP(Hero().Data->AttrData().MaxHP);  // he stands still, and would fall first
      return FillOf("m_imgBossHp") < below;
    };
    Await("a hit", isHit, 20);
  };
  awaitHit(1);
  EXPECT_FALSE(isGlowing() || IsShown("m_itemHeroLv"));
  // Exactly a fifth is not yet below 0.2, so one more hit has to land before the glow is checked.
  boss.Data->SetHP(boss.Data->AttrData().MaxHP / 5);
  awaitHit(0.2f);
  EXPECT_TRUE(isGlowing());
}

TEST_F(BossBar, LosesItsLayersAndGivesWayToTheBeads) {
  const auto strengthen = [](PlayerCreateParam& hero) {
    hero.HP = hero.m_baseAttrData.MaxHP = 10'000'000;
    hero.m_baseAttrData.Damage = BattleCore::FP(300);
  };
  StagePlay::EnterOwnStage(*this, 7, strengthen, 2);
  EXPECT_FALSE(IsShown("m_itemHeroLv"));
  EXPECT_EQ(TextOf("m_goBossHpNode/m_textName"), "牛魔王");
  std::vector<std::string> layers;
  for (int step = 0; step < 2000 && !IsShown("m_itemHeroLv"); ++step) {
    StagePlay::Fight(*this, 0.1);
    // On the last layer the count is hidden, so the layer is named by its sprite alone.
    const std::string count = IsShown("m_textBossHpCount") ? TextOf("m_textBossHpCount") : "";
    const std::string layer = SpriteOf("m_imgBossHp") + count;
    // A full or an empty bar is skipped; what is recorded is a layer that is partly used up.
    const bool isHurt = FillOf("m_imgBossHp") > 0 && FillOf("m_imgBossHp") < 1;
    if (isHurt && (layers.empty() || layers.back() != layer)) layers.push_back(layer);
  }
  EXPECT_THAT(layers,
              ElementsAre("zd_progressbar_bossbloodx2", "zd_progressbar_bossbloodhsx1", "zd_progressbar_bossbloodzs"));
  EXPECT_EQ(FillOf("m_imgBossHp"), 0);
  Wait(1);
  // The empty bar fades out instead of vanishing, hence the wait before its alpha is read.
  EXPECT_EQ(UiRect::Of(&Node("m_goBossHpNode"))->Alpha(), 0);
}

TEST_F(BossBar, ShowsWhatTheServerSaysOfTheWorldBossAndAddsUpTheDamage) {
  EnterStalemate(5, [](PlayerCreateParam& hero) { hero.m_baseAttrData.Damage = BattleCore::FP(10); });
  net::CSNotifyWorldBossData world;
  for (int stage = 1; stage <= 5; ++stage) {
    world.BossList.push_back(
        {.BossStage = stage, .BossHpMaxRecordCnt = 4, .BossHp = 250, .BossMaxHpMaxRecordCnt = 5, .BossMaxHp = 1000});
  }
  BattleSys& battle = BattleSys::Instance();
  // The boss data, the earlier damage and the time limit are all set before the HUD is shown, so
  // it opens with them.
  battle.WorldBoss().HandWorldBossData(world);
  battle.m_curLevelFightBossAtkValue = 5000;
  // Its time counts from the stage's start on the server's clock, which this stage lacks.
  const_cast<ResDef::LevelBaseConfig*>(battle.GetCurLevelBaseCfg())->TimeLimit = kStartTime + 600;
  ShowHudOf(ResDef::ChapterType::CHAPTER_TYPE_WORLD_BOSS);
  IBattleLogic::ShowBossHpBar(true, true);
  EXPECT_EQ(FillOf("m_imgBossHp"), 0.25f);
  EXPECT_EQ(TextOf("m_textBossHpCount"), "x3");
  // The limit is 600 seconds after the start, so slightly less than ten minutes remain.
  EXPECT_THAT(TextOf("m_goTime/m_textTime"), testing::StartsWith("09 : "));

  StagePlay::Fight(*this, 8);
  // Without any damage the sum below would match even if the fight were never added.
  ASSERT_GT(Hero().RealTotalDamage(), 0);
  EXPECT_EQ(TextOf("m_textToBossAtk"), std::to_string(5000 + Hero().RealTotalDamage()));
}

}  // namespace
}  // namespace TzGame
