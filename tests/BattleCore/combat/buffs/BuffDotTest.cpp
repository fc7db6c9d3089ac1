/*
 * Lets buffs that act at intervals run on one actor and compares its HP, MP, shield and stacks
 * with values worked out by hand. Rows are defined first, then Begin builds a fresh battle, the
 * buff is added and time is ticked on, 30 ticks to the second. The later tests cover when such a
 * buff ends and what happens when its own tick removes or adds buffs.
 */
#include "BuffFixture.h"

namespace BattleCore {
namespace {

using BuffDotTest = BuffFixture;

// A level that ticks once a second with a quarter of something, plus 8.
std::string Ticks(int32_t attrType, const char* tickFields = "", int32_t magicType = 0) {
  return Format(R"("DotDamageData": {{"AttrType": {0}, "MagicType": {2}, "Param1": 0.25, "Param2": 8, "Param3": 56}},
                   "DotTickConfig": {{{1}"TickTime": 1}})",
                attrType, tickFields, magicType);
}

constexpr const char* kOnceAtOnce = R"("TickWhenAdd": 1, "RemoveAfterDot": 1,)";

// The owner has an attack of 500, 500 of 1000 HP, a flat reduction of 3 and a healing bonus of 2; the caster has an
// attack of 200 and a fire attack of 40.
TEST_F(BuffDotTest, EachKindDeliversItsOwnValue) {
  // Kind 14 takes a quarter of the caster's attack, 200 / 4 + 8 = 58, and 11 subtracts the
  // reduction, 58 - 3 = 55. Kind 12 uses the fire attack, 40 / 4 + 8 = 18. Kind 3 goes by the
  // maximum HP, 1000 / 4 + 8 = 258, and needs no caster.
  const struct {
    int32_t attrType, withCaster, without;
  } hpChanges[] = {{1, -130, -5}, {2, -133, -8}, {14, -58, -8}, {3, -258, -258}, {4, 60, 10}, {5, 260, 260},
                   {7, 258, 258}, {11, -55, -5}, {12, -18, 0},  {13, -58, 0},    {6, 0, 0}};
  for (const auto& test : hpChanges) Define(test.attrType, kForEver, {Ticks(test.attrType)});

  for (const auto& test : hpChanges) {
    for (const bool hasCaster : {true, false}) {
      Begin();
      Data().m_baseData.BulletDamageReduce = 3;
      Data().m_baseData.RecoveryHpVal = 2;
      m_caster->Data->m_baseData.FireAtk = 40;
      // The base data was changed in place, so the derived attributes have to be marked for
      // recalculation.
      for (ActorEntity* actor : {m_owner, m_caster}) actor->Data->MarkBaseImpactDirty();
      Data().SetHP(500);
      Buffs().AddBuff(test.attrType, hasCaster ? m_caster : nullptr);
      m_battle->Tick(30);
      EXPECT_EQ(Data().HP() - 500, hasCaster ? test.withCaster : test.without) << test.attrType << " " << hasCaster;
    }
  }
}

TEST_F(BuffDotTest, GivesMpUpToTheMaximumAndRaisesAShield) {
  m_driver.SetParam(ResDef::FuncIdDef::ShieldFuncBuffId, 9);
  Define(8, kForEver, {Ticks(8)});
  Define(10, kForEver, {Ticks(10)});
  Define(9, kForEver);
  Begin();
  Buffs().AddBuff(8, nullptr);
  m_battle->Tick(60);
  // Each delivery gives 100 / 4 + 8 = 33; four would make 132, but MP stops at 100.
  EXPECT_EQ(Data().MP(), 66);
  m_battle->Tick(60);
  EXPECT_EQ(Data().MP(), 100);

  Buffs().AddBuff(10, nullptr, {.fromRandomSkill = true});
  EXPECT_EQ(Data().Shield(), 0);
  Buffs().RmvBuff(10);
  Buffs().AddBuff(10, nullptr);
  // The shield is a quarter of 1000 without the flat 8. It comes on adding, together with the
  // configured shield buff 9, but not from a random skill.
  EXPECT_EQ(std::pair(Data().Shield(), Stacks(9)), std::pair(250, 1));
}

TEST_F(BuffDotTest, AfterANewStackDefendedTicksLoseTheMagicRatioAndTheOthersEverything) {
  Define(1, kStacking, {Ticks(1, "", 1)});
  Define(2, kStacking, {Ticks(2, "", 1)});
  for (const auto& [id, secondTick] : {std::pair(1, 133), std::pair(2, 0)}) {
    Begin();
    m_caster->Data->m_baseData.MagicPoisonRatio = 2;
    m_caster->Data->MarkBaseImpactDirty();
    Buffs().AddBuff(id, m_caster);
    m_battle->Tick(30);
    // 500 / 4 + 8 = 133, doubled by the poison ratio of 2. The next delivery after a new stack is
    // the plain 133 for kind 1 and nothing for kind 2.
    EXPECT_EQ(Data().HP(), 1000 - 266);
    Buffs().AddBuff(id, m_caster);
    m_battle->Tick(30);
    EXPECT_EQ(Data().HP(), 1000 - 266 - secondTick);
  }
}

TEST_F(BuffDotTest, ASingleTickEndsItsBuffUnlessTheCasterIsDead) {
  Define(1, kForEver, {Ticks(3, kOnceAtOnce)});
  Begin();
  Buffs().AddBuff(1, m_caster);
  // The tick comes within AddBuff, 1000 - 258 = 742, but the buff itself stays until the next
  // battle tick.
  EXPECT_EQ(std::pair(Data().HP(), Stacks(1)), std::pair(742, 1));
  m_battle->Tick();
  EXPECT_EQ(Stacks(1), 0);

  // Keeps the dead caster in the battle, so that the buff still has a caster to look at.
  m_caster->ConfigData.m_diedDestroyTime = 10;
  m_battle->Hit(m_caster, 5000);
  Buffs().AddBuff(1, m_caster);
  m_battle->Tick(60);
  EXPECT_EQ(std::pair(Data().HP(), Stacks(1)), std::pair(742, 1));
}

TEST_F(BuffDotTest, ATickThatWakesTheSleeperDoesNotEndTheNextBuffInItsSlot) {
  Define(1, R"("TimeType": 1, "State": {"StateID": 7})", {Ticks(3, R"("RemoveAfterDot": 1,)")});
  Define(2, kForEver);
  Begin();
  Buffs().AddBuff(1, nullptr);
  // The damage wakes the owner, which removes the buff in the middle of its own tick. The removal
  // asked for by RemoveAfterDot must not stay pending for whichever buff comes next.
  m_battle->Tick(30);
  EXPECT_EQ(Stacks(1), 0);
  EXPECT_TRUE(Buffs().CanMove());
  Buffs().AddBuff(2, nullptr);
  m_battle->Tick(2);
  EXPECT_EQ(Stacks(2), 1);
}

TEST_F(BuffDotTest, ABuffThatAddsItselfWithEveryTickFaultsTheBattleInsteadOfTheStack) {
  Define(1, kForEver, {R"("FuncData": {"FuncId": 2, "FuncParam": [2]})"});
  Define(2, kForEver, {Ticks(5, R"("TickWhenAdd": 1,)")});
  // A second adder makes the nesting branch at every level.
  Define(3, kForEver, {R"("FuncData": {"FuncId": 2, "FuncParam": [2]})"});
  Define(4, kForEver);
  Begin();
  Buffs().AddBuff(1, nullptr);
  Buffs().AddBuff(3, nullptr);
  // The hit makes both adders add buff 2, whose immediate tick sets them off again. The battle has
  // to cut this short by marking itself faulted; buffs are still accepted afterwards.
  m_battle->Hit(m_owner, 1);
  EXPECT_TRUE(m_battle->Context().IsFaulted());
  EXPECT_EQ(Buffs().GetAllBuffItem().size(), 3u);
  EXPECT_TRUE(Buffs().AddBuff(4, nullptr));
}

}  // namespace
}  // namespace BattleCore
