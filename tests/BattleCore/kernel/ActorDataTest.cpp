/*
 * Checks how an actor's data follows changes to its limits, attribute sets, HP, MP, rage and timed
 * skills. Attributes are derived values: a test changes a base value or a registered set, marks it
 * dirty and reads the outcome through AttrData or HP. The timed parts advance only with the
 * battle, at 30 ticks to the second, so Tick(60) lets 2 seconds pass.
 */
#include <gmock/gmock.h>

#include "GameProto/BattleCore/LingQiParamConfig.h"
#include "GameProto/BattleCore/LongHunSkillConfig.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

using enum ActorAttrAddType;

class ActorDataTest : public testing::Test {
 protected:
  ActorDataTest() { m_driver.tables.PutJson<LingQiParamConfig>(R"([{"FuncID": 4, "FuncVal": 60}])"); }

  TestDriver m_driver;
  // Members are destroyed in reverse order, so both sets outlive the battle, whose actors may
  // still have them registered.
  ActorAttrImpactMgr m_baseSet;
  ActorAttrImpactMgr m_runtimeSet;
  TestBattle m_battle{{.prepare = RecordVisuals}};
};

TEST_F(ActorDataTest, HpFollowsARisingMaximumAndAFallingOneOnlyAsFarAsItMust) {
  // The maximum starts at 1000. A rise is added to HP in full, while a fall only cuts off what
  // lies above the new maximum: 900 becomes 800, but 500 stays.
  const struct {
    int32_t hp, change, expected;
  } cases[] = {{1000, 200, 1200}, {500, 200, 700}, {1000, -200, 800}, {900, -200, 800}, {500, -200, 500}};
  for (const auto& test : cases) {
    ActorData& data = *m_battle.Spawn()->Data;
    data.SetHP(test.hp);
    data.m_baseData.MaxHP += test.change;
    data.MarkBaseImpactDirty();
    EXPECT_EQ(data.HP(), test.expected) << test.hp << " " << test.change;
  }
}

TEST_F(ActorDataTest, RuntimeSetsCompoundOnBaseSetsAndLostHpOnBoth) {
  ActorEntity* actor = m_battle.Spawn({.attack = 25});
  ActorData& data = *actor->Data;
  data.RegRuntimgAttrImpact(m_runtimeSet);
  data.RegAttrImpact(m_baseSet);
  m_runtimeSet.AddAttrImpact(ActorAttrDataType::Damage, ABSOLUTE_VAL, 1);
  m_runtimeSet.AddAttrImpact(ActorAttrDataType::HPPercentAddAtkDamage, ABSOLUTE_VAL, 1);
  m_baseSet.AddAttrImpact(ActorAttrDataType::Damage, SUM_PERCENT_VAL, 3);
  m_baseSet.SetDirty();
  // The base set applies first although it was registered last: 25 * (1 + 3) + 1 = 101, where the
  // other order would give 104. With half the HP lost this becomes 101 * 1.5 = 151.5, cut to 151.
  EXPECT_EQ(data.AttrData().Damage, 101);
  data.SetHP(500);
  EXPECT_EQ(data.AttrData().Damage, 151);

  m_battle.Actors().DestroyActor(actor);
  m_baseSet.ClearImpact();
  m_baseSet.SetDirty();
  EXPECT_EQ(data.AttrData().Damage, 151) << "a set must not reach a destroyed actor";
}

TEST_F(ActorDataTest, TheReductionForLostHpAloneWaitsForAnotherRefresh) {
  ActorData& data = *m_battle.Spawn()->Data;
  data.m_baseData.HPPercentAddDamageReduceRatio = 1;
  data.MarkBaseImpactDirty();
  data.SetHP(250);
  // 750 of 1000 HP are lost, but without HPPercentAddAtkDamage, which the test above sets, the
  // change of HP refreshes nothing. The ratio 1 * 0.75 shows only after the runtime values are
  // marked dirty.
  EXPECT_EQ(data.AttrData().BulletDamageReduceRatio, 0);
  data.MarkRuntimeImpactDirty();
  EXPECT_EQ(data.AttrData().BulletDamageReduceRatio, Fix("0.75"));
}

TEST_F(ActorDataTest, MpIsClampedButItsEventsGoByTheRequest) {
  ActorEntity* actor = m_battle.Spawn();
  std::vector<int32_t> stored;
  for (const int32_t request : {150, 150, 100, -5}) {
    actor->Data->SetMP(request);
    stored.push_back(actor->Data->MP());
    m_battle.Tick();
  }
  // The second 150 raises an event though the stored 100 does not change, because the request
  // differs from it. The request for 100 equals the stored value and raises none, which leaves
  // three events for four requests.
  EXPECT_THAT(stored, testing::ElementsAre(100, 100, 100, 0));
  EXPECT_THAT(VisualOf(*actor).ParamsOf<bool>(), testing::ElementsAre(false, false, true));

  actor->Data->SetRage(99);
  EXPECT_EQ(actor->Data->Rage(), 60);
}

TEST_F(ActorDataTest, DragonSoulSkillsAreUsedInTurnAfterTheirCooldown) {
  m_driver.tables.PutJson<LongHunSkillConfig>(R"([{"SkillID": 7, "SkillLv": 1, "SkillCoolTime": 2}])");
  ActorData& data = *m_battle.Spawn()->Data;
  data.LongHunSkillEntrys[0] = data.LongHunSkillEntrys[1] = {7, 1};
  data.UseLongHunSkill();
  // This second use falls into the cooldown and is refused, so the index stays at 1 and the full
  // cooldown remains.
  data.UseLongHunSkill();
  EXPECT_EQ(data.CurLongHunSkillIndex, 1);
  EXPECT_EQ(data.GetLongHunSkillCDPercent(), FP::One);
  for (int32_t i = 0; i < 2; ++i) {
    m_battle.Tick(60);
    data.UseLongHunSkill();
    EXPECT_EQ(data.CurLongHunSkillIndex, 2);
  }
}

TEST_F(ActorDataTest, ARestoredSummonRunsOutItsRemainingTime) {
  ActorData& data = *m_battle.Spawn()->Data;
  data.CurSummonIndex = 1;
  data.SetSummonTime(10, 12);
  // 10 of 12 seconds are already used, so 2 are left and the 30 passed here has no effect. Once
  // they have run out, the same call starts a new summon with the full 30. The summoning index is
  // one less than CurSummonIndex, and -1 means none.
  data.PlayerSummon(30);
  EXPECT_EQ(data.GetSummonLeftTime(), 2);
  EXPECT_EQ(data.GetCurSummoningIndex(), 0);
  m_battle.Tick(60);
  EXPECT_EQ(data.GetCurSummoningIndex(), -1);
  EXPECT_EQ(data.GetSummonUseTime(), 12);
  data.PlayerSummon(30);
  EXPECT_EQ(data.GetSummonLeftTime(), 30);
  EXPECT_EQ(data.GetCurSummonID(), 0u);
}

}  // namespace
}  // namespace BattleCore
