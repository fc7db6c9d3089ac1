// The machine behind every mode's monsters: numbered waves, of which the next comes when its time is up or the last is
// cleared.
#pragma once

#include <map>
#include <vector>

#include "BattleCore/kernel/battle/FTimer.h"
#include "BattleCore/levels/LevelData.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;
class BattleLevelLogic;
struct ActorEntityCreateData;
struct MonsterCfg;

class MonsterWaves {
 public:
  explicit MonsterWaves(BattleLevelLogic& logic) : m_ownLogic(logic) {}
  MonsterWaves(const MonsterWaves&) = delete;
  MonsterWaves& operator=(const MonsterWaves&) = delete;
  virtual ~MonsterWaves() = default;

  // The level logic passes these on from the actor manager. Every monster holds the stage, whoever made it.
  virtual void OnActorCreate(ActorEntity* actor);
  virtual void OnActorDie(ActorEntity* actor);

  // Stops all timers.
  virtual void DestroyAll();

 protected:
  // Monsters that come out one after another.
  struct Placement {
    std::vector<MonsterData> monsters;  // not empty; gone through again and again until `count` have come
    int32_t count = 1;
    FP interval;
    FP refreshTime;  // of its wave, if it is the wave's first placement
  };

  // False, with an error, unless the waves are numbered from 1 without gaps.
  bool SetPlacements(std::vector<Placement> placements);

  void SpawnMonsterByWave();
  void SpawnMonsters();
  // A placement's timer is known by the placement's index, so that of a later wave replaces that of an earlier one.
  void StartReleasing(const Placement& placement, size_t index, int32_t alreadyOut);
  void StopReleasing(size_t index);

  // Creates the monster and puts it at its cell, facing the players; null on failure.
  ActorEntity* CreateMonster(const ActorEntityCreateData& createData, const MonsterCfg& cfg, const TSVector2& gridPos);
  // Monsters of a stage with several waves come in under these buffs.
  void AddEntranceBuffs(ActorEntity& monster) const;

  bool IsWaveCleared() const;
  int32_t WaveCount() const { return static_cast<int32_t>(m_waves.size()); }
  // The wave that a monster came with; for one that does not know, the present.
  int32_t WaveOf(const ActorEntity& monster) const;
  bool WaveHas(int32_t wave, uint32_t monsterId) const;
  void AddKillScore(ActorEntity* scorer, int32_t score, FP rate);
  BattleContext& Context() const;

  // A new wave has its turn.
  virtual void BeginWave() { SpawnMonsters(); }
  virtual void CheckSpawnMonster(const Placement& placement, size_t index) = 0;
  virtual void SpawnMonster(const MonsterData& monster) = 0;
  virtual void ReportWave(FP /*refreshTime*/) {}

  BattleLevelLogic& m_ownLogic;
  std::vector<ActorEntity*> m_monsters;  // the living ones, in order of creation
  int32_t m_waveIndex = 0;               // 0 before the first wave; it moves on past the last

 private:
  struct Release {
    const Placement* placement = nullptr;
    int32_t outCount = 0;
    FTimer timer;
  };

  void ReleaseNext(Release& release);
  void TriggerStartBattle();
  void CheckNextWave();

  std::vector<std::vector<Placement>> m_waves;
  std::map<size_t, Release> m_releases;
  FTimer m_freshTimer;
  bool m_haveSpawned = true;  // of the present wave; so the first check finds "wave 0" cleared and starts wave 1
  bool m_hasSendStartBattleEvent = false;
};

}  // namespace BattleCore
