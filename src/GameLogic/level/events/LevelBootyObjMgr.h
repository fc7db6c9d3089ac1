// The state of what happens in a stage.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "Engine/Math/Vector.h"
#include "GameLogic/app/Singleton.h"
#include "GameLogic/level/events/BootyObjData.h"

namespace BattleCore {
struct LevelDropParam;
}

namespace TzGame {

class LevelBootyObjMgr : public Singleton<LevelBootyObjMgr> {
 public:
  void DropSome(uint32_t /*modelId*/, BootyObjType, const Engine::Vector3& /*position*/, int /*count*/) {}
  void StartLevel() {}
  void OnLevelDrop(const BattleCore::LevelDropParam&) {}
  void OnFinStage() {}
  void LeaveLevel() {}
};

}  // namespace TzGame
