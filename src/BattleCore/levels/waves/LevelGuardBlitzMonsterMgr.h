// The waves of the guard blitz, whose monsters must be stopped before they reach the near end of the map.
#pragma once

#include "BattleCore/levels/waves/MonsterWaves.h"

namespace BattleCore {

// Monsters of one wave that come out one after another, the first at once.
struct LevelGuardBlitzMonsterData {
  std::vector<MonsterData> m_monsterDatas;
  FP m_spawnMonNumSamePosTime = 0;
  FP m_refreshTime = 0;  // seconds until the next wave; the wave's first entry decides
};

// The logic must have a grid.
class LevelGuardBlitzMonsterMgr final : public MonsterWaves {
 public:
  using MonsterWaves::MonsterWaves;

  // False, with an error, unless the waves are numbered from 1 without gaps.
  bool Init(const std::vector<LevelGuardBlitzMonsterData>& monsters);
  // Once a tick: true when every wave has come and is cleared. It also starts the wave after a cleared one.
  bool CheckAllkill();
  // Some monster has reached the boundary at the map's near end.
  bool CheckGoIntoEndPos() const;
  void OnActorkill(ActorEntity* killer, ActorEntity* victim);

 private:
  void CheckSpawnMonster(const Placement& placement, size_t index) override;
  void SpawnMonster(const MonsterData& monster) override;
};

}  // namespace BattleCore
