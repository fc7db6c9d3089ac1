// A stage that never ends, for measuring and comparing: a hero runs, stands and shoots among boxes, while bandits
// chase him along paths or wander and throw darts. Nobody has few enough HP to die.
#pragma once

#include "BattleCore/kernel/move/FindPath.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {

class Skirmish {
 public:
  struct Cast {
    int chasers = 0;
    int throwers = 0;
    int bosses = 0;
  };

  explicit Skirmish(Cast cast);

  void Tick();
  BattleContext& Context() const { return m_battle->Context(); }

 private:
  void PutTables();
  void BuildWalls();
  void FindWay(const TSVector& start, const TSVector& end, std::vector<TSVector>& way);
  TSVector AnyFreePlace();

  TestDriver m_driver;
  PathFinding::FindPath m_grid;
  std::optional<TestBattle> m_battle;
  TSRandom m_script{1};
  PlayerEntity* m_hero = nullptr;
  int m_tick = 0;
};

}  // namespace BattleCore
