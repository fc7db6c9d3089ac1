// What slain monsters leave behind: coins, beads, hearts and goods scatter, lie on the ground and fly to the hero.
// They are only a show; what he owns is counted when the battle reports the drop.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "Engine/Math/Vector.h"
#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/level/events/BootyObjData.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {
struct LevelDropParam;
}

namespace TzGame {

class LevelBootyObjMgr : public Singleton<LevelBootyObjMgr> {
 public:
  LevelBootyObjMgr();
  ~LevelBootyObjMgr();

  void StartLevel();
  // Ends every object at once.
  void LeaveLevel();
  // A boss's item is held back until the server has accepted the stage.
  void OnLevelDrop(const BattleCore::LevelDropParam& drop);
  void OnFinStage();

  // One after the other.
  void DropSome(uint32_t modelId, BootyObjType type, const Engine::Vector3& position, int count);
  // How many lie on the ground.
  int DroppedObjCount() const;
  // All that have not reached the hero yet.
  int CountOf(BootyObjType type) const;

 private:
  enum class Phase { Delayed, Dropping, Resting, Flying, PickedUp };
  struct Object;

  void ProcessLevelDrop(const BattleCore::LevelDropParam& drop);
  void DropBeadsAndCoins(Engine::Vector3 position);
  Object& Add(uint32_t modelId, BootyObjType type, Engine::Vector3 origin);
  int CountIn(Phase phase) const;

  void TimerCheck();
  void FlyToHero(Object& object);

  std::vector<Object> m_objects;
  std::vector<BattleCore::LevelDropParam> m_bossDropParamList;
  GameTimer m_frameTimer;
  uint64_t m_idCount = 0;
  int m_droppedBeadCount = 0;
  bool m_isLevelClear = false;
  bool m_hasPlayedPickUpSound = false;
};

}  // namespace TzGame
