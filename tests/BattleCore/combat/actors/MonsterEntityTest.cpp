/*
 * Checks how a monster's attributes grow from its table row through level, spawn and game mode,
 * how its share of HP switches skills, AI and buffs, and how a world boss takes its HP from the
 * server. The fixture offers a plain monster and a boss, two AI tasks and three levels. Start
 * options are handed over when a battle is constructed, so tables and options come first, and
 * cases with other options get a battle of their own.
 */
#include "BattleCore/combat/buffs/BuffManger.h"
#include "GameProto/BattleCore/AITaskConfig.h"
#include "GameProto/BattleCore/GuardBlitzMonsterAttrLibraryConfig.h"
#include "GameProto/BattleCore/GuardBlitzMonsterConfig.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"
#include "GameProto/BattleCore/MonsterTransformConfig.h"
#include "GameProto/BattleCore/MonsterWuXingAddAttrConfig.h"
#include "GameProto/BattleCore/XianYuanRankConfig.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/GameActors.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

class Monster : public testing::Test {
 protected:
  Monster() {
    // FireAtk must come out as 8, from AddAttr. The 1000 in DefaultAttr is there to show at once
    // if that list were counted despite its empty first entry. Monster 2 has neither list and so
    // no FireAtk.
    driver.tables.PutJson<MonsterCfg>(R"([
        {"MonsterID": 1, "ModelID": 2, "Hp": 1000, "HpCount": 1, "Atk": 10, "MoveSpeed": 2, "AITaskID": 1, "Skills": [7],
         "DefaultAttr": [{}, {"DataType": "FireAtk", "AddType": 1, "Value": 1000}],
         "AddAttr": [{}, {"DataType": "FireAtk", "AddType": 1, "Value": 8}]},
        {"MonsterID": 2, "ModelID": 2, "Hp": 1000, "HpCount": 1, "Atk": 10, "AITaskID": 1, "IsWorldBoss": 1, "IsXianYuanBoss": 1}])");
    driver.tables.PutJson<AITaskConfig>(R"([{"ID": 1, "Type": 15}, {"ID": 2, "Type": 14, "Param": [0, 5]}])");
    driver.tables.PutJson<LevelBaseConfig>(R"([{"LevelID": 1}, {"LevelID": 2, "HpAddRate": 0.5, "AttackAddRate": 0.25},
                                               {"LevelID": 3, "Difficult": "DifficultHell"}])");
    options.start.m_levelID = 1;
  }

  TestDriver driver;
  TestBattleOptions options;
};

TEST_F(Monster, LevelSpawnAndModeScaleItsRow) {
  // This rank adds half of MaxHp, which takes monster 2 from 1000 to 1500.
  driver.tables.PutJson<XianYuanRankConfig>(
      R"([{"XianYuanID": 4, "XianYuanRank": 2, "EnhanceValList": [{"ID": "MaxHp", "percent": 0.5}]}])");
  // In hell this row adds 5 to the monster's own 8, hence 13. It is found by level and WuXingType,
  // so both must agree with the case below.
  driver.tables.PutJson<MonsterWuXingAddAttrConfig>(
      R"([{"LevelID": 3, "WuXingType": 2, "ImpactData": {"DataType": "FireAtk", "AddType": 1, "Value": 5}}])");
  // Difficulty and wave lead to library 9, whose 30 comes on top of the 8 and makes 38.
  driver.tables.PutJson<GuardBlitzMonsterConfig>(R"([{"Difficult": 2, "WaveID": 6, "MonsterAttrLibraryID": 9}])");
  driver.tables.PutJson<GuardBlitzMonsterAttrLibraryConfig>(
      R"([{"MonsterAttrLibraryID": 9, "ImpactData": [{"DataType": "FireAtk", "AddType": 1, "Value": 30}]}])");
  // These take the place of the row's HP and damage, while AddAttr still contributes its 8.
  ActorAttrData bossAttrs;
  bossAttrs.MaxHP = 77;
  bossAttrs.Damage = 7;

  using Change = std::function<void(TestBattleOptions&, MonsterCreateParam&)>;
  // The unchanged row gives 1000, 10 and 8. Level 2 makes 1000 * 1.5 = 1500 and 10 * 1.25 = 12.5.
  // The spawn's rates of 2 and 1.25 make 2000 and 12, since 12.5 is rounded down there. Weakening
  // by 0.25 leaves 750, and a ratio of 1.5 is ignored.
  const struct {
    const char* what;
    Change change;
    int32_t maxHp;
    FP damage;
    FP fireAtk;
  } cases[] = {
      {"only AddAttr survives an empty first entry", [](auto&, auto&) {}, 1000, 10, 8},
      {"the level's rates add", [](auto& o, auto&) { o.start.m_levelID = 2; }, 1500, 12.5_fp, 8},
      {"the spawn's multiply and round down", [](auto&, auto& s) { s.m_hpAddRate = 2, s.m_atkAddRate = 1.25_fp; }, 2000,
       12, 8},
      {"one of them alone does nothing", [](auto&, auto& s) { s.m_hpAddRate = 2; }, 1000, 10, 8},
      {"the spawn's five-element rate", [](auto&, auto& s) { s.m_fiveDamageRate = 3; }, 1000, 10, 24},
      {"weakening", [](auto& o, auto&) { o.monsterWeakHpRatio = 0.25_fp; }, 750, 10, 8},
      {"weakening out of range", [](auto& o, auto&) { o.monsterWeakHpRatio = 1.5_fp; }, 1000, 10, 8},
      {"a five-element boss", [&](auto& o, auto&) { o.start.m_wuxingBossParam = WuXingBossParam{{}, {bossAttrs}}; }, 77,
       7, 8},
      {"a XianYuan rank",
       [](auto& o, auto& s) { s.m_monsterID = 2, o.start.m_xianYuanStartParam = XianYuanStartParam{4, 2}; }, 1500, 10,
       0},
      {"hell",
       [](auto& o, auto&) { o.start.m_levelID = 3, o.start.m_hellMonsterExtAddParam = HellMonsterExtAddParam{3, 2}; },
       3000, 10, 13},
      {"a guard blitz wave",
       [](auto& o, auto& s) {
         // The wave belongs to the spawn and the difficulty to the start, and the level type
         // selects the mode. The row is found only when they all fit.
         s.m_wave = 6;
         o.start.LevelType = LevelLogicType::GuardBlitzLevelType;
         o.start.m_guardBlitzParam = GuardBlitzStartParam{2};
       },
       1000, 10, 38},
  };
  for (const auto& c : cases) {
    // Options and spawn are made anew for each case, so that no change leaks into the next.
    TestBattleOptions changed = options;
    // The five-element rate multiplies, so 1 is neutral: 8 stays 8, and the case with 3 gives 24.
    MonsterCreateParam spawn{.m_monsterID = 1, .m_fiveDamageRate = 1};
    c.change(changed, spawn);
    TestBattle battle(changed);
    const ActorData& data =
        *battle.Actors()
             .CreateActorEntity(ActorEntityCreateData::CreateMonsterCreateData(spawn, ActorEntitySide::SideDef))
             ->Data;
    EXPECT_EQ(data.HP(), c.maxHp) << c.what;
    EXPECT_EQ(data.AttrData().Damage, c.damage) << c.what;
    EXPECT_EQ(data.AttrData().FireAtk, c.fireAtk) << c.what;
  }
}

TEST_F(Monster, EnteringABandOfHpChangesItsSkillsAiAndBuffsOnce) {
  // The bands leave a gap from 0.5 up to 0.9. Full HP is 1.0 and lies in the second one, so skill
  // 9 replaces the row's 7 from the start.
  driver.tables.PutJson<MonsterTransformConfig>(R"([
      {"MonsterID": 1, "MinHPPercent": 0, "MaxHPPercent": 0.5, "MonsterAI": 2, "Skills": [8], "Buffs": [0, 3]},
      {"MonsterID": 1, "MinHPPercent": 0.9, "MaxHPPercent": 2, "MonsterAI": 2, "Skills": [9], "Buffs": [4]}])");
  const BattleLog log;
  TestBattle battle(options);
  MonsterEntity* monster = SpawnMonster(battle, 1);
  // 500 of 1000 is exactly 0.5, which belongs to neither band, and the skills stay as they were.
  // One more point of damage gives 0.499 and enters the lower band.
  battle.Hit(monster, 500);
  EXPECT_EQ(monster->GetSkillByIdx(0), 9u) << "the band of its first HP; the upper bound of the next is excluded";
  EXPECT_EQ(monster->CurrState(), ActorStateID::Idle);

  battle.Hit(monster, 1);
  EXPECT_EQ(monster->GetSkillByIdx(0), 8u);
  EXPECT_EQ(monster->CurrState(), ActorStateID::Move);
  ASSERT_NE(monster->BuffMgr->FindBuff(3), nullptr);
  // With the buff taken away, another hit within the same band shows whether the change is made
  // again.
  monster->BuffMgr->RmvBuff(3);
  battle.Hit(monster, 1);
  EXPECT_EQ(monster->BuffMgr->FindBuff(3), nullptr);

  EXPECT_EQ(monster->GetSkillByIdx(4), 0u);
  EXPECT_TRUE(log.Has("Invalid skill index: 4"));
  EXPECT_EQ(SpawnMonster(battle, 404), nullptr);
}

// The server's 3 bars and MaxHP of 90 replace the row's 1 and 1000. A boss that arrives with 0 HP
// is still alive after its creation and dies in the first tick.
TEST_F(Monster, AWorldBossTakesTheServersHpAndDiesATickLaterWithoutAny) {
  for (const int32_t serverHp : {40, 0}) {
    options.start.m_worldBossParam = WorldBossParam{.m_currHP = serverHp, .m_curHPCount = 3};
    options.start.m_worldBossParam->m_attrData.MaxHP = 90;
    TestBattle battle(options);
    MonsterEntity* boss = SpawnMonster(battle, 2);
    // Nothing has hit the boss yet, so this report stems from its entry.
    EXPECT_EQ(boss->LastHpReport()->hp, serverHp);
    EXPECT_EQ(boss->Data->HpCount, 3);
    EXPECT_EQ(boss->Data->AttrData().MaxHP, 90);
    EXPECT_FALSE(boss->IsDied());
    battle.Tick();
    EXPECT_EQ(boss->IsDied(), serverHp == 0);
  }
}

}  // namespace
}  // namespace BattleCore
