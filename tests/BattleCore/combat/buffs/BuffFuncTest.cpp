/*
 * Tests the functions a buff can carry by triggering them with hits, events, HP or MP changes and
 * time. Most tests use BeginWith, which gives the owner one buff with the function under test and
 * defines a second, stacking buff whose stacks show how often the function fired. Ratios in the
 * parameters are in ten-thousandths, so 5000 is a half.
 */
#include "BattleCore/combat/buffs/BuffFuncFactory.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContextGlobalAttr.h"
#include "BuffFixture.h"

namespace BattleCore {
namespace {

using enum BuffFuncType;

class BuffFuncTest : public BuffFixture {
 protected:
  static constexpr int32_t kFuncBuff = 1;
  static constexpr int32_t kCounter = 2;  // its stacks count how often it was added

  static std::string Func(BuffFuncType type, const char* params = "") {
    // Doubled braces come out of Format as single ones, while {0} and {1} are filled in.
    return Format(R"("DurTime": 100, "FuncData": {{"FuncId": {0}, "FuncParam": [{1}]}})", type, params);
  }

  // Both rows are defined before the battle begins and the function's buff is added last, so a
  // test starts with the function in force.
  void BeginWith(BuffFuncType type, const char* params, const std::string& fields = "") {
    Define(kFuncBuff, fields, {Func(type, params)});
    Define(kCounter, kStacking);
    Begin();
    Buffs().AddBuff(kFuncBuff, nullptr);
  }

  void UseSkill(bool isZhaoShi) {
    // Sends just the event of a skill's use and plays no skill, so cooldowns and costs stay out of
    // the count.
    ActorEntityEventHelper::SendUseActiveSkill(m_owner, 1, {.isZhaoShi = isZhaoShi, .destPos = {}});
  }
};

TEST_F(BuffFuncTest, TheAttackBonusDrawsOnlyAgainstAWeakenedTarget) {
  BeginWith(FuncTargetHpBelowAddAtkPercent, "5000, 20000, 2500, 7");
  EXPECT_EQ(Buffs().ProcessAtkVal(m_caster), 0);
  m_caster->Data->SetHP(500);
  // Exactly half of the HP counts as weakened. The bonus is a quarter of the owner's attack plus
  // 7, 500 * 0.25 + 7 = 132, and this is the one call of the three that draws.
  EXPECT_EQ(Buffs().ProcessAtkVal(m_caster), 132);
  Buffs().RmvBuff(kFuncBuff);
  EXPECT_EQ(Buffs().ProcessAtkVal(m_caster), 0);
  EXPECT_EQ(m_battle->Context().random.DrawCount(), 1u);
}

TEST_F(BuffFuncTest, ACriticalHitIsSureAgainstAWeakenedTarget) {
  BeginWith(FuncTargetHpBelowAddCript, "5000");
  m_caster->Data->SetHP(501);
  EXPECT_EQ(Buffs().ProcessCritRatio(m_caster), 0);
  m_caster->Data->SetHP(500);
  EXPECT_EQ(Buffs().ProcessCritRatio(m_caster), 1);
}

TEST_F(BuffFuncTest, TheHitThatEndsASleepBuffStillReachesItsFunction) {
  BeginWith(FuncHittdAddBuff, "2", R"("State": {"StateID": 7})");
  // A hit without damage is enough to wake the owner. The function must hear of it although its
  // buff goes with the same hit; the second hit finds no function left.
  m_battle->Hit(m_owner, 0);
  EXPECT_EQ(std::pair(Stacks(kFuncBuff), Stacks(kCounter)), std::pair(0, 1));
  m_battle->Tick();
  m_battle->Hit(m_owner, 0);
  EXPECT_EQ(Stacks(kCounter), 1);
}

TEST_F(BuffFuncTest, LowHpAddsABuffOnceAnInterval) {
  BeginWith(FuncHpBelowTriggeAddBuff, "5000, 3, 2");
  Data().SetHP(500);
  // The first check comes after a full second, at tick 30, and the next buff 3 seconds later, at
  // tick 120. So tick 90 still shows one stack, and tick 120 two.
  m_battle->Tick(29);
  EXPECT_EQ(Stacks(kCounter), 0);
  m_battle->Tick(61);
  EXPECT_EQ(Stacks(kCounter), 1);
  m_battle->Tick(30);
  EXPECT_EQ(Stacks(kCounter), 2);
  Data().SetHP(501);
  m_battle->Tick(300);
  EXPECT_EQ(Stacks(kCounter), 2);
}

TEST_F(BuffFuncTest, SlowedBulletsOutlastTheBuff) {
  BeginWith(FuncDecMonsterBulletSpeed, "2500");
  // The slowdown of 2500 / 10000 = 0.25 belongs to the battle and is not taken back with the buff.
  Buffs().RmvBuff(kFuncBuff);
  m_battle->Tick();
  EXPECT_EQ(m_battle->Context().globalAttr->AttrData().m_bulletDecSpeed, Fix("0.25"));
}

TEST_F(BuffFuncTest, AShieldAndThenAKeepAliveChargeAreSpentAndTheirBuffsGo) {
  m_driver.SetParam(ResDef::FuncIdDef::ShieldFuncBuffId, 6);
  m_driver.SetParam(ResDef::FuncIdDef::NoDeathFuncBuffId, 5);
  Define(6, kForEver, {Func(FuncShieldDamage)});
  Define(5, kForEver, {Func(FuncKeepNoDeath)});
  Begin();
  // Replaces the owner from Begin with one whose shield and charge are set during its creation.
  m_owner = m_battle->Spawn({.setUp = [](ActorEntity& actor) {
    actor.Data->SetShield(70);
    actor.Data->SetNoDeathCount(1);
  }});
  m_battle->Tick();

  EXPECT_EQ(m_battle->Hit(m_owner, 20).damage, 0);
  // The first hit left 70 - 20 = 50 of the shield. Of 1050, 1000 get through, which would kill;
  // the charge keeps 1 HP, so the damage is 999.
  const DamageInfo lethal = m_battle->Hit(m_owner, 1050);
  EXPECT_EQ(std::tuple(lethal.damage, lethal.m_runtimeOption.m_hitShield, lethal.m_runtimeOption.m_noDeathBlock),
            std::tuple(999, 50, 1));
  m_battle->Tick();
  EXPECT_THAT(Buffs().GetAllBuffItem(), testing::IsEmpty());
  EXPECT_TRUE(m_battle->Hit(m_owner, 1).isDead);
}

TEST_F(BuffFuncTest, ADodgedBulletIsAnsweredOnceACooldown) {
  BeginWith(FuncMissAntiJury, "1000, 5, 1");
  const auto miss = [&](DamageSourceType source) {
    DamageInfo hit{.isMiss = true, .sourceType = source};
    ActorEntityEventHelper::SendSkillImpacted(m_owner, m_caster, hit, {}, nullptr);
  };
  m_battle->Tick(30);
  // Neither a hit that lands nor a miss from another source than a bullet is answered.
  m_battle->Hit(m_owner, 1, m_caster);
  miss(DamageSourceType::SourceShootPoint);
  EXPECT_EQ(m_caster->Data->HP(), 1000);
  miss(DamageSourceType::SourceBullet);
  miss(DamageSourceType::SourceBullet);
  // One answer costs 500 * 0.1 + 5 = 55; the second miss falls into the cooldown of 1 second.
  EXPECT_EQ(m_caster->Data->HP(), 945);
}

TEST_F(BuffFuncTest, StandingGathersABuffThatMovingRemoves) {
  BeginWith(FuncIdleAddBuf, "1, 2");
  // Stacks come at ticks 30 and 60, with 15 ticks left over. Moving discards those too, so the
  // next stack needs 30 ticks again.
  m_battle->Tick(75);
  EXPECT_EQ(Stacks(kCounter), 2);
  ActorEntityEventHelper::SendStateEvent(m_owner, ActorStateEvent::Actor_Move);
  ActorEntityEventHelper::SendStateEvent(m_owner, ActorStateEvent::Actor_StopMove);
  m_battle->Tick(29);
  EXPECT_EQ(Stacks(kCounter), 0);
  m_battle->Tick();
  EXPECT_EQ(Stacks(kCounter), 1);
}

TEST_F(BuffFuncTest, TheMpRangeKnowsOnlyFullAndNotFull) {
  BeginWith(FuncMpRangeActiveBuff, "5000, 10000, 2");
  std::vector<int32_t> stacks;
  for (const int32_t mp : {60, 100, 150, 10}) {
    Data().SetMP(mp);
    stacks.push_back(Stacks(kCounter));
  }
  // 60 lies within the configured half to full but adds nothing. Reaching or passing 100 adds a
  // stack each time, and falling to 10 removes none.
  EXPECT_THAT(stacks, testing::ElementsAre(0, 1, 2, 2));
}

TEST_F(BuffFuncTest, ZhaoShiEarnUsesOfASpentTransformationUpToALimit) {
  Define(kFuncBuff, "", {Func(FuncAddBianShenNum, "2, 1, 7, 2")});
  Begin();
  // The entry must be in place before the buff is added, and the reference is used later to read
  // and spend its uses.
  BianShenEntry& entry = Data().BianShenEntrys[1];
  entry = {.m_bianShenType = 7, .m_allSkillIdList = {1}};
  Buffs().AddBuff(kFuncBuff, nullptr);

  std::vector<int32_t> earned;
  for (int32_t round = 0; round < 3; ++round) {
    UseSkill(/*isZhaoShi=*/false);
    UseSkill(/*isZhaoShi=*/true);
    earned.push_back(entry.m_leftBianShenCount);
    // The first of these is the second ZhaoShi of the round and earns the use. The other two do
    // not count while that use is unspent, or the round would end with more than one.
    for (int32_t i = 0; i < 3; ++i) UseSkill(/*isZhaoShi=*/true);
    earned.push_back(std::exchange(entry.m_leftBianShenCount, 0));
  }
  // Two rounds earn one use each, which reaches the limit of 2, so the third earns none.
  EXPECT_THAT(earned, testing::ElementsAre(0, 1, 0, 1, 0, 0));
}

TEST_F(BuffFuncTest, OnlyAZhaoShiGivesMp) {
  BeginWith(BuffUseSkillAddMpFunc, "30");
  UseSkill(/*isZhaoShi=*/false);
  UseSkill(/*isZhaoShi=*/true);
  EXPECT_EQ(Data().MP(), 30);
}

}  // namespace
}  // namespace BattleCore
