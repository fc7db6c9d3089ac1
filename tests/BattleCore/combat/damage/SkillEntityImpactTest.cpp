/*
 * Follows a hit from its arrival at an actor to its consequences: lost HP and bars, death and
 * credit for it, knock back or pull, a world boss kept in step with its server, and damage by
 * touch. Hits are sent straight to the actor, so no skill or bullet is involved, and the battle is
 * ticked where time or movement matters. Actors start with 1000 HP unless a test says otherwise.
 */
#include <gmock/gmock.h>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/damage/ColliderDamageCmpt.h"
#include "BattleCore/combat/damage/SkillEntityImpactCmpt.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "GameProto/BattleCore/SkillAttrDamageData.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

using ResDef::FuncIdDef;

class SkillEntityImpactTest : public testing::Test {
 protected:
  SkillEntityImpactTest() {
    m_driver.SetParam(FuncIdDef::PlayerMinImpactDurTime, FP::Half);
    m_driver.SetParam(FuncIdDef::CheckMonsterColliderDurTime, FP::EN1);
    // Recorded damage is kept as a count of full 700s and a rest, so 800 becomes 1 and 100.
    m_driver.SetParam(FuncIdDef::RecordMaxDamage, 700);
  }

  // How far along x a hit with this impact moves an actor.
  float Pushed(const SkillImpactData& impact, const std::function<void(ActorEntity*)>& prepare = {}) {
    ActorEntity* actor = m_battle.Spawn();
    m_battle.Tick(30);
    if (prepare) prepare(actor);
    // The direction is deliberately not of unit length: distances must come from the impact data,
    // or from the 3 to the centre for a pull, and not from the 5.
    DamageInfo hit{.damage = 1, .impactDir = {5, 0, 0}, .damageToCenterDist = 3};
    ActorEntityEventHelper::SendSkillImpacted(actor, nullptr, hit, impact, nullptr);
    m_battle.Tick(60);
    return actor->Position().x.AsFloat();
  }

  TestDriver m_driver;
  TestBattle m_battle;
};

TEST_F(SkillEntityImpactTest, DamageRunsThroughTheBars) {
  // The bar count includes the current bar, which starts at 10 HP. Damage of 235 uses up those 10
  // and two full bars, then takes 25 from the next: 75 HP and 2 bars left of 5. Damage beyond the
  // last bar is not reported, so 300 becomes 10 + 100 = 110. With a maximum of 0 there is nothing
  // to refill from, and the actor dies despite its 3 bars.
  const struct {
    int32_t maxHp, bars, damage;
    int32_t hpLeft, barsLeft, reported;
  } cases[] = {{100, 2, 9, 1, 2, 9},   {100, 2, 10, 100, 1, 10}, {100, 2, 35, 75, 1, 35},   {100, 5, 235, 75, 2, 235},
               {100, 1, 10, 0, 0, 10}, {100, 2, 300, 0, 0, 110}, {100, 2, -30, 40, 2, -30}, {0, 3, 10, 0, 0, 10}};
  for (const auto& test : cases) {
    ActorEntity* actor = m_battle.Spawn({.maxHp = test.maxHp, .hpBars = test.bars});
    actor->Data->SetHP(10);
    const DamageInfo hit = m_battle.Hit(actor, test.damage);
    EXPECT_EQ(std::tuple(actor->Data->HP(), actor->Data->HpCount, hit.damage),
              std::tuple(test.hpLeft, test.barsLeft, test.reported));
    EXPECT_EQ(hit.isDead, test.barsLeft == 0);
    EXPECT_EQ(actor->IsDied(), test.barsLeft == 0);
  }
}

TEST_F(SkillEntityImpactTest, APlayerIsHurtOnceAnIntervalButHealedAnyTimeAndNeverHurtAfterTheEnd) {
  ActorEntity* player = m_battle.Spawn();
  player->GetCmpt<SkillEntityImpactCmpt>()->InitPlayer();
  m_battle.Tick(30);
  EXPECT_EQ(m_battle.Hit(player, 100).damage, 100);
  // The half second lasts 15 ticks, so this stops one short. The heal that follows must not
  // restart the interval, or the hit after the next tick would be refused.
  m_battle.Tick(14);
  EXPECT_EQ(m_battle.Hit(player, 100).damage, 0);
  EXPECT_EQ(m_battle.Hit(player, -10).damage, -10);
  m_battle.Tick();
  EXPECT_EQ(m_battle.Hit(player, 100).damage, 100);

  // Lets the interval pass, so that only the end of the battle can refuse the hit. 1000 - 100 + 10
  // - 100 + 10 leaves 820.
  m_battle.Tick(30);
  m_battle.Context().IsBattleFinish = true;
  m_battle.Hit(player, 100);
  m_battle.Hit(player, -10);
  EXPECT_EQ(player->Data->HP(), 820);
}

TEST_F(SkillEntityImpactTest, TheDeathIsAnnouncedBeforeTheKillWithEverybodyWhoHelped) {
  ActorEntity* victim = m_battle.Spawn();
  ActorEntity* helper = m_battle.Spawn();
  ActorEntity* killer = m_battle.Spawn();
  ActorList announced;
  m_battle.Actors().OnActorDieAction += [&](ActorEntity* dead) { announced.push_back(dead); };
  m_battle.Actors().OnActorKillAction += [&](ActorEntity* by, ActorEntity*, const ActorList& assists) {
    announced.push_back(by);
    announced.insert(announced.end(), assists.begin(), assists.end());
  };
  m_battle.Hit(victim, 100, helper);
  m_battle.Hit(victim, 100, helper);
  m_battle.Hit(victim, 5000, killer);
  m_battle.Hit(victim, 5000, helper);

  // The victim's death comes first, then the killer, then the assists, which list the helper once
  // despite two hits and include the killer. The last hit falls on a dead actor and adds nothing.
  // The killer is credited with the 800 HP that were left, not with 5000.
  EXPECT_THAT(announced, testing::ElementsAre(victim, killer, helper, killer));
  EXPECT_EQ(std::pair(helper->RealTotalDamageCnt(), helper->RealTotalDamage()), std::pair(0, 200));
  EXPECT_EQ(std::pair(killer->RealTotalDamageCnt(), killer->RealTotalDamage()), std::pair(1, 100));
}

TEST_F(SkillEntityImpactTest, KnockBacksAndPullsCoverTheirDistance) {
  SkillImpactData knock;
  knock.m_ImpactType = SkillImpactType::HIT_BACKOFF;
  knock.m_backOffDist = 2;
  knock.m_backOffTime = 1;
  const auto inADash = [](ActorEntity* actor) { actor->BuffMgr->SetTranslateState(true); };
  EXPECT_NEAR(Pushed(knock), 2, 0.01);
  EXPECT_EQ(Pushed(knock, inADash), 0);
  knock.m_backAccTime = FP::Half;
  EXPECT_NEAR(Pushed(knock), 2, 0.3);

  SkillImpactData pull;
  pull.m_ImpactType = SkillImpactType::HIT_MOVE;
  pull.m_moveData.m_moveAccTime = 0;
  // Unlike a knock back, a pull also moves an actor in a dash. It runs against the impact
  // direction, hence the minus.
  EXPECT_NEAR(Pushed(pull, inADash), -3, 0.01);
}

TEST_F(SkillEntityImpactTest, AWorldBossLosesWhatTheServerHasLostSinceItsLastReport) {
  // The boss has already lost 100 here, so a server report of 700 in the third bar means 300 lost
  // there and 600 left. A report of 50 takes 950, more than the 900 left: the bar breaks, but the
  // excess is not carried into the next, which stays at 1000.
  const struct {
    int32_t serverHp, serverBars;
    int32_t hp, bars;
  } cases[] = {{1000, 3, 900, 3}, {700, 3, 600, 3}, {950, 2, 850, 2}, {50, 3, 1000, 2}, {50, 1, 0, 0}, {500, 0, 0, 0}};
  for (const auto& test : cases) {
    ActorEntity* boss = m_battle.Spawn({.hpBars = 3, .isBoss = true});
    m_battle.Hit(boss, 100);
    // The same report twice must count once, since only the change since the last one is taken
    // off.
    for (int32_t repeat = 0; repeat < 2; ++repeat)
      ActorEntityEventHelper::SetWorldBossHp(boss, test.serverHp, test.serverBars);
    EXPECT_EQ(std::pair(boss->Data->HP(), boss->Data->HpCount), std::pair(test.hp, test.bars));
    EXPECT_EQ(boss->IsDied(), test.bars == 0);
  }
}

TEST_F(SkillEntityImpactTest, OnlyTheFirstTouchingEnemyHurtsAtEachCheck) {
  // The actors keep a pointer to this record, so it has to outlive the ticks below.
  const SkillAttrDamageData touch{.AttrType = 1, .Param1 = 1, .Param2 = 0, .Param3 = 0};
  const auto spawnEnemy = [&](const TSVector& position, FP attack, bool hurts) {
    m_battle.Spawn({.position = position, .attack = attack, .setUp = [&](ActorEntity& actor) {
                      actor.ConfigData.m_hasColliderDamage = hurts;
                      actor.ConfigData.m_colliderDamageAttr = &touch;
                    }});
  };
  ActorEntity* hero = m_battle.Spawn({.side = ActorEntitySide::SideAtk});
  hero->AddCmpt<ColliderDamageCmpt>();
  // The different attacks show who did the damage. The first enemy is barely out of reach, the
  // second does not hurt by touch, and the third touches because height is ignored. The fourth
  // touches as well but comes later. Two checks in 6 ticks take 2 x 30.
  spawnEnemy({1 + FP::EN3, 0, 0}, 1, true);
  spawnEnemy({}, 2, false);
  spawnEnemy({0, 9, 1}, 30, true);
  spawnEnemy({}, 400, true);
  m_battle.Tick(6);
  EXPECT_EQ(hero->Data->HP(), 940);
}

}  // namespace
}  // namespace BattleCore
