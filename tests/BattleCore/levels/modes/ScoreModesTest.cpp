/*
 * Plays the two modes in which kills earn score, score raises the level and a new level brings an
 * offer. For each mode one test checks the plan of waves by itself, while others run battles to
 * their end or to a refused start. ScoreModeFixture gives the hero a pet with his own attributes,
 * and the two fixtures derived from it add the tables of their mode. Tables and options must stand
 * before Begin, so a test with a second case changes them and begins again.
 */
#include "BattleCore/kernel/config/GuardBlitzConfigMgr.h"
#include "BattleCore/kernel/config/MiJingConfigMgr.h"
#include "BattleCore/levels/modes/ModeFixture.h"
#include "BattleCore/levels/modes/SpawnPlans.h"
#include "GameProto/BattleCore/PetBaseConfig.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

class ScoreModeFixture : public ModeFixture {
 protected:
  explicit ScoreModeFixture(LevelLogicType mode) : ModeFixture(mode) {
    m_driver.tables.PutJson<PetBaseConfig>(R"([{"PetID": 1, "ModelID": 2, "AITaskID": 1}])");
    PetCreateParam& pet = Hero().m_petList.emplace_back();
    pet.m_petID = 1;
    pet.m_attrData = Hero().m_baseAttrData;
  }

  PlayerCreateParam& Hero() { return m_options.start.m_playerCreateParam.front(); }
  const ActorList& Party() const { return m_battle->Actors().GetAllActorsBySide(ActorEntitySide::SideAtk); }

  void ExpectNoStart(std::string_view reason) {
    // The log is opened before Begin, so that it catches the reason written during the start.
    const BattleLog log;
    EXPECT_FALSE(Begin());
    EXPECT_TRUE(log.Has(reason)) << log.Text();
  }
};

class MiJingLevel : public ScoreModeFixture {
 protected:
  MiJingLevel() : ScoreModeFixture(LevelLogicType::MiJingLevelType) {
    TestTables& tables = m_driver.tables;
    tables.PutJson<MiJingParamConfig>(R"([{"MiJingFuncID": 5, "FuncVal": 1}])");
    // Positions are given as row and column, while cells are x and y: row 3, column 4 is cell (4,
    // 3).
    tables.PutJson<MiJingBornPosConfig>(
        R"([{"PosType": 1, "Row": 3, "Column": 4}, {"PosType": 2, "Row": 15, "Column": 5},
                                            {"PosType": 3, "Row": 18, "Column": 6}])");
    tables.PutJson<MiJingLevelUpConfig>(R"([{"Lv": 1, "Score": 5}, {"Lv": 2, "Score": 5}, {"Lv": 3, "Score": 500}])");
    // A kill of monster 1 in wave 1 scores 7 times the rate 2 = 14; monster 2 has no KillScore and
    // adds nothing.
    tables.PutJson<MiJingMonsterLibraryConfig>(
        R"([{"MonsterLibraryID": 1, "MonsterID": 1, "RefreshNum": 2, "KillScore": 7},
        {"MonsterLibraryID": 1, "MonsterID": 2, "RefreshNum": 1}, {"MonsterLibraryID": 2, "MonsterID": 2, "RefreshNum": 1}])");
    tables.PutJson<MiJingMonsterConfig>(R"([
        {"WaveID": 1, "WaveTime": 2, "RefreshPointNum": 5, "RefreshMoneterNum": 1, "MonsterLibraryID": 1, "KillScoreRate": 2},
        {"WaveID": 2, "IsBoss": 1, "WaveTime": 60, "RefreshPointNum": 1, "MonsterLibraryID": 2, "FuriousStartTime": 60}])");
  }
};

// Wave 1 needs five monsters. RefreshNum gives 1, 1 and 2, then the library is used up and its
// first entry fills the last two places. The sixth is the boss of wave 2.
TEST_F(MiJingLevel, ThePlanUsesALibraryInTurnAndThenOnlyItsFirstEntry) {
  TestBattle battle;
  std::vector<uint32_t> monsters;
  const auto plan = PlanMiJingWaves(battle.Context());
  for (const LevelMonsterData& entry : plan.value()) monsters.push_back(entry.m_monsterData.m_Id);
  EXPECT_THAT(monsters, ElementsAre(1, 1, 2, 1, 1, 2));
  EXPECT_EQ(plan->back().m_monsterData.m_Position, TSVector2(6, 18));
  EXPECT_EQ(battle.Context().random.DrawCount(), 7u);
}

TEST_F(MiJingLevel, AfterTheCountDownKillsScoreAndLevelUpUntilTheBossFalls) {
  ASSERT_TRUE(Begin());
  EXPECT_EQ(CellOf(Player()), TSVector2(4, 3));
  EXPECT_EQ(Party().size(), 1u);
  m_battle->Tick(29);
  EXPECT_TRUE(Monsters().empty());
  m_battle->Tick(2);
  ASSERT_EQ(Monsters().size(), 5u);

  // 14 points pay for two levels of 5 at once and leave 4, so the level goes from 1 to 3, though a
  // single offer has been shown by then.
  Kill(Monsters().front(), Player());
  EXPECT_EQ(Logic().GetBattleLogicData().m_battleMiJingLevelData->Level, 3);
  EXPECT_EQ(Offers().size(), 1u);
  KillMonsters(Player());
  // 65 ticks outlast the wave time of 2 seconds, so the boss is out, and the battle goes on until
  // he falls.
  m_battle->Tick(65);
  EXPECT_FALSE(Context().IsBattleFinish);
  KillMonsters(Player());
  m_battle->Tick();
  EXPECT_TRUE(WasShown(EntityVisualEvent::LEVEL_ALL_KILLED));
  // Four kills at 14 make 56; monster 2 and the boss add nothing.
  EXPECT_EQ(std::pair(Result().m_mijingScore, Result().m_mijingWave), std::pair(56, 2));
}

TEST_F(MiJingLevel, ADeadPlayerIsAskedAndOnlyTheTimeLimitEndsHisRun) {
  m_driver.SetParam(ResDef::FuncIdDef::PlayerMinImpactDurTime, 0);  // he dies before the first tick
  // Neither this nor the automatic finish may act here: the player stays dead, and his death does
  // not end the run.
  Hero().AutoReliveNum = 1;
  m_options.start.m_isAutoFinish = true;
  Begin();
  Kill(Player());
  EXPECT_TRUE(WasShown(EntityVisualEvent::LEVEL_SHOW_RELIVE));
  // With the tick in WasShown this makes 296, short of the 300 in ten seconds; the 5 further ticks
  // go past them.
  m_battle->Tick(295);
  EXPECT_TRUE(Player()->IsDied() && !Context().IsBattleFinish);
  m_battle->Tick(5);
  EXPECT_TRUE(Context().IsBattleFinish);
}

TEST_F(MiJingLevel, DoesNotStartWithoutItsLibrary) {
  m_driver.tables.PutJson<MiJingMonsterLibraryConfig>("[]");
  ExpectNoStart("MiJing wave 1 lacks");
}

TEST_F(MiJingLevel, DoesNotStartWithoutItsLevelOrItsPlayer) {
  m_options.start.m_levelID = 404;
  ExpectNoStart("level 404 has no row");
  // The level is put back first, or the start would fail there before it came to the weapon.
  m_options.start.m_levelID = 1;
  Hero().weaponID = 404;
  ExpectNoStart("create actor failed");
}

class GuardBlitzLevel : public ScoreModeFixture {
 protected:
  GuardBlitzLevel() : ScoreModeFixture(LevelLogicType::GuardBlitzLevelType) {
    TestTables& tables = m_driver.tables;
    tables.PutJson<GuardBlitzParamConfig>(R"([{"FuncID": 102, "FuncValue": 1}])");
    tables.PutJson<GuardBlitzBornPosConfig>(
        R"([{"PosType": 1, "Row": 8, "Column": 4}, {"PosType": 2, "Row": 15, "Column": 5}])");
    tables.PutJson<GuardBlitzLevelUpConfig>(
        R"([{"Difficult": 1, "Lv": 1, "Score": 6}, {"Difficult": 1, "Lv": 2, "Score": 99}])");
    // Monster 2 has no weight, so the draw falls on monster 1: 4 points a kill in wave 1, and 4
    // times 2 = 8 in wave 2.
    tables.PutJson<GuardBlitzMonsterLibraryConfig>(R"([{"MonsterLibraryID": 1, "MonsterID": 2},
        {"MonsterLibraryID": 1, "MonsterID": 1, "RefreshWeight": 5, "KillScore": 4}])");
    tables.PutJson<GuardBlitzMonsterConfig>(R"([
        {"Difficult": 1, "WaveID": 1, "WaveTime": 5, "RefreshMoneterNum": 2, "MonsterLibraryID": 1, "KillScoreRate": 1},
        {"Difficult": 1, "WaveID": 2, "WaveTime": 5, "RefreshMoneterNum": 1, "MonsterLibraryID": 1, "KillScoreRate": 2}])");
    m_driver.AddBox({0, -13}, {20, 1});
  }
};

TEST_F(GuardBlitzLevel, MonstersOfOneWaveAndPlaceShareAnEntryOfThePlan) {
  TestBattle battle;
  const auto plan = PlanGuardBlitzWaves(battle.Context());
  ASSERT_EQ(plan.value().size(), 2u);
  EXPECT_EQ(plan->front().m_monsterDatas.size(), 2u);
  EXPECT_EQ(plan->front().m_spawnMonNumSamePosTime, 1);
  EXPECT_EQ(plan->back().m_monsterDatas.front().m_Id, 1u);
  EXPECT_EQ(battle.Context().random.DrawCount(), 6u);
}

TEST_F(GuardBlitzLevel, ThePetsKillsScoreTooAndTheEndIsNotAnnounced) {
  ASSERT_TRUE(Begin());
  ASSERT_EQ(Party().size(), 2u);
  // Both monsters of wave 1 are out by now. Their 8 points pass the 6 of level 1, and the offer
  // goes to the pet's owner. The kill in wave 2 adds 8 more, 16 in all.
  m_battle->Tick(35);
  KillMonsters(Party().back());
  const std::vector<LevelEventParam> offers = Offers();
  ASSERT_EQ(offers.size(), 1u);
  EXPECT_EQ(offers.front().RoleId, Hero().roleId);
  KillMonsters(Player());
  m_battle->Tick();
  EXPECT_TRUE(Context().IsBattleFinish);
  EXPECT_EQ(Result().m_guardBlitzExtraData.GuardBlitzTotalScore, 16);
  EXPECT_FALSE(WasShown(EntityVisualEvent::LEVEL_ALL_KILLED));
}

TEST_F(GuardBlitzLevel, AMonsterAtTheLowerEndEndsTheRunButNotWhileThePlayerIsDead) {
  Begin();
  m_battle->Tick();
  Kill(Player());
  // A dead player holds the end back even though the monster stands at the lower edge; once he is
  // revived, the next tick ends the run.
  Place(Monsters().front(), {5, 1});
  m_battle->Tick();
  EXPECT_FALSE(Context().IsBattleFinish);
  Logic().RelivePlayer(Player(), FP::One, /*cmdReliveType=*/0);
  m_battle->Tick();
  EXPECT_TRUE(Context().IsBattleFinish);
  EXPECT_TRUE(WasShown(EntityVisualEvent::LEVEL_MONSTER_GOTO_END_POS));
}

TEST_F(GuardBlitzLevel, ADifficultyWithoutWavesStartsOnlyToFinishAtOnce) {
  m_options.start.m_guardBlitzParam = {.Difficult = 2};
  ExpectNoStart("no waves of difficulty 2");
  // With the automatic finish, a lack of waves no longer prevents the start; the first tick then
  // ends the battle.
  m_options.start.m_isAutoFinish = true;
  ASSERT_TRUE(Begin());
  m_battle->Tick();
  EXPECT_TRUE(Context().IsBattleFinish);
}

}  // namespace
}  // namespace BattleCore
