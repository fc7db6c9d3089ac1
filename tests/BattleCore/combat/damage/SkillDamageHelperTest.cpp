/*
 * Checks the damage formulas by calling the damage helper directly, without a skill or a bullet. A
 * table lists attributes, a damage record and the expected result, and one test spawns a fresh
 * attacker and target for each row. Besides the amount it compares how many random numbers were
 * drawn, since a different count shifts the later draws of the battle. Two further tests cover an
 * invulnerable target and a bonus tied to one skill.
 */
#include "BattleCore/combat/damage/SkillDamageHelper.h"

#include <gtest/gtest.h>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "GameProto/BattleCore/BuffRows.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

using Id = ActorAttrDataType;
using Attributes = std::vector<std::pair<Id, FP>>;

// Both ids have to match the skill rows the fixture's constructor puts into the tables.
constexpr uint32_t kCostlySkill = 1;
constexpr uint32_t kSkillWithoutPressure = 2;
constexpr FP kSure = 2;  // a draw can reach 1

// For type 1, Param1 multiplies the attack and Param2 is added to it. Other types read them
// differently or ignore them, and Param3 carries the defence attribute that names the element.
SkillAttrDamageData Record(int32_t attrType, FP param1 = 1, FP param2 = 0, Id element = Id::None) {
  return {.AttrType = attrType, .Param1 = param1, .Param2 = param2, .Param3 = static_cast<int32_t>(element)};
}

// The attacker has an attack of 100 and the target 1000 HP.
struct DamageCase {
  const char* what;
  int32_t damage;
  // A full type 1 hit draws four times. A miss ends after the first draw and a head shot after the
  // second, while a boss skips the head shot draw and comes to three. Types 3, 12 and 13 draw
  // nothing.
  uint64_t draws;
  SkillAttrDamageData record = Record(1);
  Attributes attacker{};
  Attributes target{};
  uint32_t skillId = 0;
  SkillHitDamageType kind = SkillHitDamageType::Bullet;
  bool isBoss = false;
  FP ratio = 1;
};

// Some amounts worked out: 157 is 100 x 1.5 + 7.5 without its fraction. A critical hit gives 100 x
// 1.5 + 10. Defence, penetration and pressure give 100 x (1 - (0.5 - 0.25)) - (30 - 5) + (9 - 1) =
// 58. The share of the maximum is 1000 x 0.25 + 4, with Param1 ignored. All five elements give 5 x
// (2 x 10 + 4 - 3) = 105, and the one taken from the attack 0.5 x 100 + 1 - 6 = 45.
const DamageCase kCases[] = {
    {.what = "the flat amount is rounded down", .damage = 157, .draws = 4, .record = Record(1, FP(3) / 2, FP(15) / 2)},
    {.what = "a miss", .damage = 0, .draws = 1, .target = {{Id::DodgeRatio, kSure}, {Id::HurtAddRatio, 1}}},
    {.what = "hit against dodge",
     .damage = 100,
     .draws = 4,
     .attacker = {{Id::HitRatio, kSure}},
     .target = {{Id::DodgeRatio, kSure}}},
    {.what = "a head shot", .damage = 1000, .draws = 2, .attacker = {{Id::HeadShotRatio, kSure}}},
    {.what = "none on a boss", .damage = 100, .draws = 3, .attacker = {{Id::HeadShotRatio, kSure}}, .isBoss = true},
    {.what = "a critical hit raises the attack, not the flat amount",
     .damage = 160,
     .draws = 4,
     .record = Record(1, 1, 10),
     .attacker = {{Id::CritAtkRatio, kSure}, {Id::CritAtkMulti, FP::Half}}},
    {.what = "the skill bonus",
     .damage = 200,
     .draws = 4,
     .attacker = {{Id::SkillDamageAdd, 1}},
     .skillId = kCostlySkill},
    {.what = "only for skills with a cost",
     .damage = 100,
     .draws = 4,
     .attacker = {{Id::SkillDamageAdd, 1}},
     .skillId = kSkillWithoutPressure},
    {.what = "defence, penetration and pressure",
     .damage = 58,
     .draws = 4,
     .attacker = {{Id::HurtThrough, 5}, {Id::HurtThroughRatio, FP(1) / 4}, {Id::LevelPressure, 9}},
     .target = {{Id::DamageReduceRatio, FP::Half}, {Id::DamageReduce, 30}, {Id::LevelPressure, 1}}},
    {.what = "no pressure",
     .damage = 100,
     .draws = 4,
     .attacker = {{Id::LevelPressure, 9}},
     .skillId = kSkillWithoutPressure},
    {.what = "the minimum", .damage = 25, .draws = 4, .target = {{Id::BulletDamageReduce, 500}}},
    {.what = "a touch has its own terms",
     .damage = 103,
     .draws = 4,
     .attacker = {{Id::CollisionDamageAdd, 5}, {Id::BulletDamageAdd, 50}},
     .target = {{Id::CollisionDamageReduce, 2}, {Id::BulletDamageReduce, 20}},
     .kind = SkillHitDamageType::BodyCollider},
    {.what = "type 2 ignores defence and Param1",
     .damage = 100,
     .draws = 4,
     .record = Record(2, 9),
     .target = {{Id::DamageReduce, 30}}},
    {.what = "a full block leaves the elements",
     .damage = 7,
     .draws = 4,
     .attacker = {{Id::FireAtk, 10}},
     .target = {{Id::BlockDamageRatio, kSure}, {Id::BlockDamage, 2}, {Id::FireDef, 3}, {Id::WoodDef, 50}}},
    {.what = "more hurt", .damage = 150, .draws = 4, .target = {{Id::HurtAddRatio, FP::Half}}},
    {.what = "never less", .damage = 100, .draws = 4, .target = {{Id::HurtAddRatio, -FP::Half}}},
    {.what = "a magic ratio",
     .damage = 300,
     .draws = 4,
     .record = {.MagicType = 3, .AttrType = 1, .Param1 = 1, .Param2 = 0, .Param3 = 0},
     .attacker = {{Id::MagicFireRatio, 3}}},
    {.what = "a share of the maximum", .damage = 254, .draws = 0, .record = Record(3, 9, 4), .ratio = FP(1) / 4},
    {.what = "healing types do nothing", .damage = 0, .draws = 0, .record = Record(4)},
    {.what = "attack with an element",
     .damage = 114,
     .draws = 4,
     .record = Record(11, 1, 20, Id::WaterDef),
     .target = {{Id::WaterDef, 6}}},
    {.what = "all five against defence",
     .damage = 105,
     .draws = 0,
     .record = Record(12, 2, 4, Id::FiveEleDef),
     .attacker = {{Id::FiveEleAtk, 10}},
     .target = {{Id::FiveEleDef, 3}}},
    {.what = "the elements' minimum",
     .damage = 20,
     .draws = 0,
     .record = Record(12, 1, 0, Id::MetalDef),
     .attacker = {{Id::MetalAtk, 40}},
     .target = {{Id::MetalDef, 99}}},
    {.what = "an element from the attack",
     .damage = 45,
     .draws = 0,
     .record = Record(13, FP::Half, 1, Id::EarthDef),
     .target = {{Id::EarthDef, 6}}},
};

class SkillDamageHelperTest : public testing::Test {
 protected:
  SkillDamageHelperTest() {
    // The floor for ordinary damage: an attack of 100 against a reduction of 500 still does 25.
    m_driver.SetParam(ResDef::FuncIdDef::DamageMiniCheckRate, Fix("0.25"));
    // The floor for elements: 40 against a defence of 99 still does 20.
    m_driver.SetParam(ResDef::FuncIdDef::FiveElemDamageMiniCheckRate, FP::Half);
    // Skill 1 has a cost and so gets SkillDamageAdd; skill 2 has none and also leaves out the
    // level pressure.
    m_driver.tables.PutJson<SkillBaseConfg>(R"([{"SkillID": 1, "CostMP": 5}, {"SkillID": 2, "DisablePressure": 1}])");
  }

  // The callback holds the attributes by reference, so it must have run by the time this returns.
  ActorEntity* SpawnWith(const Attributes& attributes, bool isBoss = false) {
    return m_battle.Spawn({.isBoss = isBoss, .setUp = [&](ActorEntity& actor) {
                             for (const auto& [id, value] : attributes) actor.Data->m_baseData.SetAttr(id, value);
                           }});
  }

  // Calculates without applying anything: a target can be computed against again after a deadly
  // result and still have its full HP.
  DamageInfo Compute(const HitInfo& parties, const SkillAttrDamageData& record = Record(1), FP ratio = 1) {
    DamageInfo hit;
    m_battle.Context().damageHelper->CalWeaponDamage(parties, hit, ratio, record, 1);
    return hit;
  }

  uint64_t Draws() const { return m_battle.Context().random.DrawCount(); }

  // Declared before the battle, so that it is built first and destroyed last.
  TestDriver m_driver;
  TestBattle m_battle;
};

TEST_F(SkillDamageHelperTest, FormulasAndTheirDraws) {
  for (const DamageCase& test : kCases) {
    const HitInfo parties{test.skillId, SpawnWith(test.attacker), SpawnWith(test.target, test.isBoss), test.kind};
    // Read after both actors are spawned, so that draws made while spawning do not count.
    const uint64_t drawsBefore = Draws();
    EXPECT_EQ(Compute(parties, test.record, test.ratio).damage, test.damage) << test.what;
    EXPECT_EQ(Draws() - drawsBefore, test.draws) << test.what;
  }
}

TEST_F(SkillDamageHelperTest, AnInvulnerableTargetTakesNothingAndCostsNoDraw) {
  m_driver.tables.PutJson<BuffConfig>(R"([{"BuffID": 1, "State": {"StateID": 2}}])");
  m_driver.tables.PutJson<BuffAttrConfig>(R"([{"BuffID": 1, "StackNum": 1}])");
  const HitInfo parties{.sourceActor = SpawnWith({}), .targetActor = SpawnWith({})};
  parties.targetActor->BuffMgr->AddBuff(1, nullptr);
  // Type 1 would otherwise draw four times, so the count of zero below shows that invulnerability
  // is decided before the first draw. Types 3 and 13 go through formulas of their own and must
  // respect it too.
  for (const int32_t attrType : {1, 3, 13}) EXPECT_EQ(Compute(parties, Record(attrType)).damage, 0) << attrType;
  EXPECT_EQ(Draws(), 0u);
}

TEST_F(SkillDamageHelperTest, AZhaoShisBonusCountsInItsOwnHitsOnly) {
  PlayerCreateParam player;
  player.m_zhaoShiList[1] = {.m_id = 30, .m_level = 1, .m_skillID = kCostlySkill};
  // The bonus hangs on id 30, which the list above ties to the costly skill. A hit of that skill
  // does 100 + 900 = 1000, exactly the target's HP and therefore deadly, while the other skill
  // stays at 100.
  player.m_baseAttrData.AddZhaoShiAttr(30, static_cast<int32_t>(Id::Damage), 900);
  ActorEntity* hero = m_battle.Spawn({.type = ActorEntityType::eGamePlayer, .player = player});
  ActorEntity* target = SpawnWith({});

  const DamageInfo withBonus = Compute({kCostlySkill, hero, target});
  EXPECT_EQ(withBonus.damage, 1000);
  EXPECT_TRUE(withBonus.isDead);
  EXPECT_EQ(Compute({kSkillWithoutPressure, hero, target}).damage, 100);
}

}  // namespace
}  // namespace BattleCore
