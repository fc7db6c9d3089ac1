#include "BattleCore/combat/buffs/BufferItem.h"
#include "BattleCore/levels/rewards/LevelExpCalc.h"
#include "BattleCore/levels/waves/LevelGuardBlitzMonsterMgr.h"
#include "BattleCore/levels/waves/LevelMonsterMgr.h"
#include "GameProto/BattleCore/GuardBlitzMonsterConfig.h"
#include "GameProto/BattleCore/GuardBlitzMonsterLibraryConfig.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"
#include "GameProto/BattleCore/MiJingMonsterConfig.h"
#include "GameProto/BattleCore/MiJingMonsterLibraryConfig.h"
#include "StageFixture.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

// Nothing but waves and their score.
template <class Waves, LevelLogicType Type>
struct WavesLogic final : GridLevelLogic {
  explicit WavesLogic(BattleContext& context) : GridLevelLogic(context, Type) {}

  bool OnStart() override {
    GetBattleLogicData().m_battleMiJingLevelData.emplace();
    ActorEntityMgr& actors = *Context().actorMgr;
    actors.OnActorCreate += [this](ActorEntity* actor) { waves.OnActorCreate(actor); };
    actors.OnActorDieAction += [this](ActorEntity* actor) { waves.OnActorDie(actor); };
    actors.OnActorKillAction +=
        [this](ActorEntity* by, ActorEntity* victim, const ActorList&) { waves.OnActorkill(by, victim); };
    return LoadMap();
  }

  LevelExpCalc* GetExpCalc() override { return &experience; }
  BattleMiJingPlayerInfo& Run() { return *GetBattleLogicData().m_battleMiJingLevelData; }

  Waves waves{*this};
  LevelExpCalc experience{*this, [](ActorEntity*, const ExpParam&) {}};
};

using MiJingWaves = WavesLogic<LevelMonsterMgr, LevelLogicType::MiJingLevelType>;
using GuardBlitzWaves = WavesLogic<LevelGuardBlitzMonsterMgr, LevelLogicType::GuardBlitzLevelType>;

class MonsterWavesTest : public StageFixture {
 protected:
  MonsterWavesTest() {
    m_driver.tables.PutJson<MiJingMonsterConfig>(R"([
        {"WaveID": 1, "MonsterLibraryID": 7, "HpRate": 3, "AtkRate": 1, "KillScoreRate": 1.5},
        {"WaveID": 2, "IsBoss": 1, "FuriousStartTime": 1, "FuriousBuffID": [1, 2, 3], "FuriousBuffGap": [5, 10, 10]}])");
    m_driver.tables.PutJson<MiJingMonsterLibraryConfig>(R"([{"MonsterLibraryID": 7, "MonsterID": 1, "KillScore": 5}])");
  }

  // How many monsters there are now, and after each of so many seconds.
  std::vector<size_t> CountEverySecond(int32_t seconds) {
    std::vector<size_t> counts = {Monsters().size()};
    for (int32_t i = 0; i < seconds; ++i) {
      m_battle->Tick(30);
      counts.push_back(Monsters().size());
    }
    return counts;
  }
};

TEST_F(MonsterWavesTest, ASecretRealmWaveComesOutOneByOneAndOnlyItsTimeBringsTheNext) {
  MiJingWaves& logic = BeginWith<MiJingWaves>();
  ActorEntity* hero = SpawnHero(*m_battle);
  logic.waves.Init({{{1, {2, 15}, 1}, 3, 1, 10}, {{2, {2, 15}, 2}, 3, 1, 10}});
  logic.waves.StartSpawn();
  EXPECT_THAT(CountEverySecond(5), ElementsAre(0, 1, 2, 3, 3, 3));
  EXPECT_EQ(Monsters()[0]->Data->HP(), 300);

  m_battle->Hit(Monsters()[0], 5000,
                m_battle->Spawn({.type = ActorEntityType::ePet, .side = ActorEntitySide::SideAtk}));
  KillMonsters(hero);
  EXPECT_EQ(logic.Run().TotalExp, 14) << "two kills by the hero, each rounded down";
  EXPECT_FALSE(logic.waves.CheckAllkill());
  m_battle->Tick();
  EXPECT_THAT(CountEverySecond(7), ElementsAre(0, 0, 0, 0, 0, 1, 1, 1)) << "a boss comes once";
  EXPECT_EQ(logic.Run().MaxWave, 2);
  KillMonsters();
  EXPECT_TRUE(logic.waves.CheckAllkill());
}

TEST_F(MonsterWavesTest, ABossGetsEachFuriousBuffThreeTimes) {
  m_driver.tables.PutJson<BuffConfig>(R"([{"BuffID": 1, "TimeType": 1, "ReplaceType": 3},
      {"BuffID": 2, "TimeType": 1, "ReplaceType": 3}, {"BuffID": 3, "TimeType": 1, "ReplaceType": 3}])");
  m_driver.tables.PutJson<BuffAttrConfig>(
      R"([{"BuffID": 1, "StackNum": 1}, {"BuffID": 2, "StackNum": 1}, {"BuffID": 3, "StackNum": 1}])");
  MiJingWaves& logic = BeginWith<MiJingWaves>();
  logic.waves.Init({{{404, {}, 1}}, {{2, {2, 15}, 2}}});
  logic.waves.StartSpawn();
  logic.waves.StartSpawn();

  std::map<int32_t, std::vector<int32_t>> secondsOfAdding;
  for (int32_t second = 0; second < 40; ++second) {
    m_battle->Tick(30);
    for (const BufferItem* buff : Monsters().at(0)->BuffMgr->GetAllBuffItem()) {
      secondsOfAdding[buff->BuffID].resize(buff->BuffStackNum, second);
    }
  }
  EXPECT_THAT(secondsOfAdding[1], ElementsAre(0, 5, 10));
  EXPECT_THAT(secondsOfAdding[2], ElementsAre(0, 11, 21));
  EXPECT_THAT(secondsOfAdding[3], ElementsAre(0, 10, 20));
}

TEST_F(MonsterWavesTest, GuardBlitzMonstersComeInTheirOrderScoreAndReachTheEnd) {
  m_driver.tables.PutJson<GuardBlitzMonsterConfig>(
      R"([{"Difficult": 1, "WaveID": 1, "MonsterLibraryID": 7, "KillScoreRate": 2}])");
  m_driver.tables.PutJson<GuardBlitzMonsterLibraryConfig>(
      R"([{"MonsterLibraryID": 7, "MonsterID": 2, "KillScore": 5}])");
  m_driver.AddBox({0, -14}, {40, 2});
  GuardBlitzWaves& logic = BeginWith<GuardBlitzWaves>();
  logic.waves.Init({{}, {{{1, {2, 15}, 1}, {2, {4, 15}, 1}, {1, {6, 15}, 1}}, 1, 100}});
  EXPECT_FALSE(logic.waves.CheckAllkill());
  EXPECT_THAT(CountEverySecond(4), ElementsAre(1, 2, 3, 3, 3));
  EXPECT_EQ(Monsters()[1]->Data->HP(), 200);

  Place(Monsters()[2], {6, 3});
  EXPECT_FALSE(logic.waves.CheckGoIntoEndPos());
  Place(Monsters()[2], {6, 1});
  EXPECT_TRUE(logic.waves.CheckGoIntoEndPos());

  KillMonsters(SpawnHero(*m_battle));
  EXPECT_EQ(logic.Run().TotalExp, 10);
  EXPECT_TRUE(logic.waves.CheckAllkill());
}

TEST_F(MonsterWavesTest, AStartThatFailsForLackOfWavesGivesItsItemsVisualsBack) {
  m_driver.tables.PutJson<LevelBaseConfig>(R"([{"LevelID": 1}])");
  m_driver.tables.PutJson<GuardBlitzMonsterConfig>("[]");
  m_layout.m_Obstacles = {{1, {2, 2}}};
  m_options.start.LevelType = LevelLogicType::GuardBlitzLevelType;
  m_options.start.m_levelID = 1;
  RecordingVisual obstacle;
  m_options.prepare = [&](BattleContext& context) {
    context.visualFactory.RegVisualFactory(
        EntityTypeDefine::EntityMapItem, [&](EntityTypeDefine, Entity&) { return &obstacle; },
        [&](EntityTypeDefine, IEntityVisual*) { obstacle.freed = true; });
  };
  EXPECT_FALSE(TestBattle(m_options).Core().IsStartBattle());
  EXPECT_TRUE(obstacle.freed);
}

}  // namespace
}  // namespace BattleCore
