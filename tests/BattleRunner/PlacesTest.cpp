// Where the content puts heroes, monsters, traps and gates, walked map by map: each place can be stood on and reached,
// and whoever is born there comes to the fight.
#include <gmock/gmock.h>

#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"
#include "BattleCore/kernel/config/LevelCfgMgr.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "BattleCore/levels/LevelData.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "GameProto/BattleCore/GuardBlitzBornPosConfig.h"
#include "GameProto/BattleCore/GuardBlitzMonsterLibraryConfig.h"
#include "GameProto/BattleCore/MapConfig.h"
#include "GameProto/BattleCore/MapItemCfg.h"
#include "GameProto/BattleCore/MiJingBornPosConfig.h"
#include "GameProto/BattleCore/MiJingMonsterLibraryConfig.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "GameProto/BattleCore/PvpBornPosConfig.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/ResDef/LevelMapGroupConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"
#include "Support/BattleCore/GameActors.h"
#include "Support/Paths.h"
#include "battlerunner/ContentDriver.h"

namespace BattleRunner {
namespace {

using namespace BattleCore;
using ResDef::ChapterType;

// Passed to the battle as its frame rate, so the times measured below are battle time and don't
// depend on how fast the test runs.
constexpr int32_t kTicksPerSecond = 30;

// A map's grid, seen from where its hero begins.
struct Ground {
  // The hero begins in the middle column of the first row, rounded up: a width of 7 gives column
  // 4, and so does a width of 8. The layout is a copy that lives as long as the grid built from
  // it.
  explicit Ground(const MapConfig& map)
      : layout(*BattleLevelConfigMgr::Instance().LoadLevelData(map.LevelCfgPath)),
        start(FP::Ceiling(FP(static_cast<int32_t>(map.Width)) / 2), 1) {
    EXPECT_TRUE(grid.Init(map, layout)) << map.MapID;
  }

  // Two conditions must hold: the cell is in the grid's list of empty ones, and the path search
  // from the start finds a way to it. The start itself needs no way, so an empty one is accepted
  // there.
  bool IsReached(const TSVector2& cell) {
    std::vector<TSVector> way;
    grid.FindPath(grid.ConvGridPosToMapPos(start), grid.ConvGridPosToMapPos(cell), way);
    const std::vector<TSVector2>& free = grid.GetEmptyPosList();
    return std::ranges::find(free, cell) != free.end() && (cell == start || !way.empty());
  }

  LevelData layout;
  TSVector2 start;
  LevelLogicInfo grid;
};

class ContentPlaces : public testing::Test {
 protected:
  // Follows the tables from stage to chapter, whose type is the mode, and from the stage's group
  // to the maps it may be played on. Stages without a chapter are passed over. Maps shared by
  // several stages appear once, in rising order of id.
  static std::set<int32_t> MapsOf(ChapterType mode) {
    std::set<int32_t> maps;
    for (const ResDef::LevelBaseConfig& stage : Table<ResDef::LevelBaseConfig>()) {
      const auto chapters = Table<ResDef::ChapterConfig>().Where(&ResDef::ChapterConfig::ChapterID, stage.ChapterID);
      if (chapters.empty() || static_cast<ChapterType>(chapters.front()->ChapterType) != mode) continue;
      for (const auto* choice :
           Table<ResDef::LevelMapGroupConfig>().Where(&ResDef::LevelMapGroupConfig::GroupID, stage.LevelGroupID)) {
        maps.insert(choice->MapID);
      }
    }
    return maps;
  }
  static const MapConfig& Map(int32_t mapId) { return *LevelCfgMgr::Instance().GetMapCfg(mapId); }

  // Seconds until a monster that is born alone stands where a hero's blow finds it, or where it wanted to go. He stays
  // where his mode has him begin. More than a minute is never awaited.
  static double SecondsUntilMet(int32_t mapId, const TSVector2& heroCell, uint32_t monsterId, const TSVector2& cell) {
    // With a billion HP the hero can't fall before the monster has had its time, and with no
    // damage of his own he isn't set up to cut it down on the way.
    PlayerCreateParam role = NewHero();
    role.HP = role.m_baseAttrData.MaxHP = 1'000'000'000;
    role.m_baseAttrData.Damage = 0;
    TestBattleOptions options{.fps = kTicksPerSecond, .gameRules = true};
    options.start.m_mapID = mapId;
    options.start.m_progress = 1;
    options.start.m_playerCreateParam = {role};
    TestBattle battle(options);
    ActorEntity* hero = battle.Actors().GetPlayerEntityList().front();
    LevelLogicInfo& grid = *battle.Context().logic->GetLogicInfo();
    hero->SetPosition(grid.ConvGridPosToMapPos(heroCell));
    const ActorEntity* monster = SpawnMonster(battle, monsterId, grid.ConvGridPosToMapPos(cell));
    // The height of the first row, where a monster that marches past the hero arrives. One unit of
    // tolerance is granted below.
    const FP line = grid.ConvGridPosToMapPos({1, 1}).z;
    // Any of three signs is enough: the hero has dealt damage, he has lost HP, or the monster has
    // come down to the line.
    const auto isMet = [&] {
      return hero->RealTotalDamage() > 0 || hero->Data->HP() < role.HP || monster->Position().z <= line + 1;
    };
    while (!isMet() && battle.Context().time < 61) battle.Tick();
    // The loop gives up at 61 s while callers allow 60, so a monster that never met anything
    // returns a time above their limit.
    return battle.Context().time.AsFloat();
  }

  ContentDriver m_driver{TestPaths::Content(), TestPaths::PackedTables()};
  TestTables m_tables;
};

TEST_F(ContentPlaces, MonstersTrapsAndGatesOfEveryMapAreFreeAndReached) {
  for (const MapConfig& map : Table<MapConfig>()) {
    Ground ground(map);
    // The gate is checked at the last row of the hero's own column, so the map must be passable
    // from bottom to top.
    const TSVector2 doorstep(ground.start.x, FP(static_cast<int32_t>(map.Height)));
    EXPECT_TRUE(ground.IsReached(doorstep)) << "the gate of map " << map.MapID;
    for (const MonsterData& monster : ground.layout.m_Monsters) {
      // Monsters that ignore boxes aren't bound to free cells, so where they stand proves nothing
      // about the map.
      if (MonsterCfgMgr::Instance().GetMonsterCfg(monster.m_Id)->IgnoreBox) continue;
      EXPECT_TRUE(ground.IsReached(monster.m_Position))
          << Format("map {0}, monster {1} at {2}, {3}", map.MapID, monster.m_Id, monster.m_Position.x.AsInt(),
                    monster.m_Position.y.AsInt());
    }
    for (const ObstacleData& item : ground.layout.m_Obstacles) {
      // Only items with a buff count as traps that must be reached; others may stand in the way or
      // out of reach.
      if (MonsterCfgMgr::Instance().GetSceneItemCfg(item.m_Id)->BuffId == 0) continue;
      EXPECT_TRUE(ground.IsReached(item.m_Position)) << Format("map {0}, trap {1} at {2}, {3}", map.MapID, item.m_Id,
                                                               item.m_Position.x.AsInt(), item.m_Position.y.AsInt());
    }
  }
}

TEST_F(ContentPlaces, TheModesBornPlacesAreFreeAndReached) {
  // Born places belong to a mode and not to a map, so every row is tried on each map of the mode.
  // The tables name their columns differently, which is why the caller supplies the step from row
  // to cell.
  const auto check = [](ChapterType mode, const auto& rows, auto cellOf) {
    const std::set<int32_t> maps = MapsOf(mode);
    // Without maps the loop would run zero times and the check would pass without having looked at
    // anything.
    EXPECT_FALSE(maps.empty());
    for (const int32_t mapId : maps) {
      Ground ground(Map(mapId));
      for (const auto& row : rows) {
        const TSVector2 cell = cellOf(row);
        EXPECT_TRUE(ground.IsReached(cell)) << Format("map {0}, cell {1}, {2}", mapId, cell.x.AsInt(), cell.y.AsInt());
      }
    }
  };
  const auto columnAndRow = [](const auto& row) { return TSVector2(row.Column, row.Row); };
  check(ChapterType::CHAPTER_TYPE_GUARD_BLITZ, Table<GuardBlitzBornPosConfig>(), columnAndRow);
  check(ChapterType::CHAPTER_TYPE_MIJING, Table<MiJingBornPosConfig>(), columnAndRow);
  check(ChapterType::CHAPTER_TYPE_PVP, Table<PvpBornPosConfig>(),
        [](const PvpBornPosConfig& row) { return TSVector2(row.PosX, row.PosY); });
}

TEST_F(ContentPlaces, EveryMonsterOfTheScoreModesMeetsTheHeroOrReachesItsGoalWithinAMinute) {
  const auto check = [](ChapterType mode, const auto& places, const std::set<uint32_t>& monsters, int32_t placeType) {
    // One map stands for the mode, the one with the lowest id. The mode must have a map, since the
    // first of an empty set can't be read.
    const int32_t mapId = *MapsOf(mode).begin();
    TSVector2 hero;
    for (const auto& place : places) {
      const TSVector2 cell(place.Column, place.Row);
      // The hero's place is picked up while walking the table, so its row, type 1, has to stand
      // before the rows it is used for. Otherwise those would be measured with a hero at the
      // default cell.
      if (place.PosType == 1) hero = cell;
      if (place.PosType != placeType) continue;
      for (const uint32_t monster : monsters) {
        EXPECT_LE(SecondsUntilMet(mapId, hero, monster, cell), 60)
            << Format("monster {0} from {1}, {2} of map {3}", monster, cell.x.AsInt(), cell.y.AsInt(), mapId);
      }
    }
  };
  std::set<uint32_t> marchers;
  for (const auto& row : Table<GuardBlitzMonsterLibraryConfig>()) {
    // Monsters that don't move are left out, as they would never come to the hero or the line. The
    // set keeps each id once however often the library lists it, which saves whole simulated
    // battles.
    if (!MonsterCfgMgr::Instance().GetMonsterCfg(row.MonsterID)->NoMove) marchers.insert(row.MonsterID);
  }
  check(ChapterType::CHAPTER_TYPE_GUARD_BLITZ, Table<GuardBlitzBornPosConfig>(), marchers, 2);

  std::set<uint32_t> monsters, bosses;
  for (const auto& row : Table<MiJingMonsterLibraryConfig>()) {
    (MonsterCfgMgr::Instance().GetMonsterCfg(row.MonsterID)->IsBoss ? bosses : monsters).insert(row.MonsterID);
  }
  check(ChapterType::CHAPTER_TYPE_MIJING, Table<MiJingBornPosConfig>(), monsters, 2);
  check(ChapterType::CHAPTER_TYPE_MIJING, Table<MiJingBornPosConfig>(), bosses, 3);
}

}  // namespace
}  // namespace BattleRunner
