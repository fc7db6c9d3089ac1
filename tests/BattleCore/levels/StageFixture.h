// A map of 10 by 20 cells for a test to lay out, on which nobody acts by himself.
#pragma once

#include <gmock/gmock.h>

#include "BattleCore/levels/GridLevelLogic.h"
#include "GameProto/BattleCore/AITaskConfig.h"
#include "GameProto/BattleCore/BuffRows.h"
#include "GameProto/BattleCore/MapConfig.h"
#include "GameProto/BattleCore/MapItemCfg.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {

// Holds the tables, the layout and the options that a level starts from. Derived tests change
// these and then emplace m_battle. The accessors below need a running battle, as they read through
// m_battle without checking it.
class StageFixture : public testing::Test {
 protected:
  StageFixture() {
    TestTables& tables = m_driver.tables;
    tables.PutJson<MapConfig>(R"([{"MapID": 1, "LevelCfgPath": "Yard", "Width": 10, "Height": 20, "RefreshTime": 5}])");
    tables.PutJson<MapItemCfg>(R"([{"ItemID": 1, "Width": 2, "Height": 3, "Type": 3}, {"ItemID": 2, "Type": 1}])");
    tables.PutJson<MonsterCfg>(
        R"([{"MonsterID": 1, "ModelID": 2, "ModelScale": 2, "Hp": 100, "HpCount": 1, "AITaskID": 1},
                                   {"MonsterID": 2, "ModelID": 2, "Hp": 200, "HpCount": 1, "AITaskID": 1}])");
    tables.PutJson<AITaskConfig>(R"([{"ID": 1, "Type": 15}])");
    m_options.start.m_mapID = 1;
    m_options.start.m_progress = 1;
  }

  // Starts the level under a logic of the test's own.
  template <class Logic>
  Logic& BeginWith() {
    // This replaces the default prepare step, so it has to call RecordVisuals itself or Shown
    // would find no recorder. The level type is copied now; changing it later needs another call.
    m_options.prepare = [type = m_options.start.LevelType](BattleContext& context) {
      RecordVisuals(context);
      context.kinds.RegisterLevelLogic<Logic>(type);
    };
    m_battle.emplace(m_options);
    return dynamic_cast<Logic&>(*Context().logic);
  }

  BattleContext& Context() const { return m_battle->Context(); }
  LevelLogicInfo& Grid() const { return *Context().logic->GetLogicInfo(); }
  RecordingVisual& Shown() const { return VisualOf(*Context().logic); }
  void Place(ActorEntity* actor, TSVector2 cell) const { actor->SetPosition(Grid().ConvGridPosToMapPos(cell)); }
  const ActorList& Monsters() const { return m_battle->Actors().GetAllActorsBySide(ActorEntitySide::SideDef); }

  void KillMonsters(ActorEntity* killer = nullptr) {
    // Goes through a copy, so the loop holds even if a death changes the list.
    for (ActorEntity* monster : ActorList(Monsters())) m_battle->Hit(monster, 1'000'000, killer);
  }

  TestDriver m_driver;
  // Indexing creates the entry, under the name that the map's LevelCfgPath gives. The reference
  // lasts as long as the entry stays in levels.
  LevelData& m_layout = m_driver.levels["Yard"];
  TestBattleOptions m_options{.gameRules = true, .prepare = RecordVisuals};
  // Comes last, so it is destroyed before the driver and the options that it was built from.
  std::optional<TestBattle> m_battle;
};

}  // namespace BattleCore
