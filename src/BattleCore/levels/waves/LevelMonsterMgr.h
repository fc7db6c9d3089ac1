// The waves of the ordinary stage and of the secret realm (MiJing).
#pragma once

#include "BattleCore/levels/waves/MiJingBossFury.h"
#include "BattleCore/levels/waves/MonsterWaves.h"

namespace BattleCore {

// One placement of a wave.
struct LevelMonsterData {
  MonsterData m_monsterData;
  int32_t m_spawnSamePosMonNum = 1;  // several come out one after another, the first after one interval
  FP m_spawnMonNumSamePosTime = 0;
  FP m_refreshTime = 0;  // seconds until the next wave; the wave's first placement decides
};

// The logic must have a grid.
class LevelMonsterMgr final : public MonsterWaves {
 public:
  explicit LevelMonsterMgr(BattleLevelLogic& logic) : MonsterWaves(logic), m_bossFury(logic) {}

  // False, with an error, unless the waves are numbered from 1 without gaps.
  bool Init(const std::vector<LevelMonsterData>& monsters);
  // Once a tick: true when every wave has come and is cleared. It also starts the wave after a cleared one.
  bool CheckAllkill();
  // Starts the next wave now, or the one that waits for the players.
  void StartSpawn();

  void OnActorCreate(ActorEntity* actor) override;
  void OnActorDie(ActorEntity* actor) override;
  // Kills score only in the secret realm.
  void OnActorkill(ActorEntity* killer, ActorEntity* victim);
  void DestroyAll() override;

 private:
  void BeginWave() override;
  void CheckSpawnMonster(const Placement& placement, size_t index) override;
  void SpawnMonster(const MonsterData& monster) override;
  void ReportWave(FP refreshTime) override;

  bool IsMiJing() const;
  bool IsMiJingBossWave() const;
  void CheckPlayerPos();
  void AnnounceMiJingMonster(ActorEntity* monster, uint32_t monsterId);
  void ReportRemainingMonsters();

  FTimer m_CheckPosTimer;
  MiJingBossFury m_bossFury;
};

}  // namespace BattleCore
