// The state of one reward object that has dropped in a level; the level's drop manager owns and moves it.
#pragma once

#include <cstdint>

#include "Engine/Math/Vector.h"

namespace TzGame {

enum class BootyObjType { TYPE_GOLD, TYPE_RECOVER_ITEM, TYPE_GOODS, TYPE_EXP };

struct BootyObjData {
  uint64_t Id = 0;
  uint64_t EffectId = 0;
  BootyObjType ObjType{};
  Engine::Vector3 originPos;
  Engine::Vector3 targetPos;
  // Seconds of game time.
  float beginTime = 0;
  float endTime = 0;
  uint32_t modelId = 0;
};

}  // namespace TzGame
