// A plain player of stages, for tests and pictures. He steers by the battle's commands; call him once in every frame.
#pragma once

#include <cstdint>

#include "Engine/Math/Vector.h"
#include "GameLogic/level/stage/LevelMapCreater.h"

namespace TzGame {

class StageBot {
 public:
  // Stands, and so attacks, for as long as that hurts somebody; otherwise goes to look for a foe.
  void Fight();
  static void WalkToGate(Gate gate = Gate::Centre);
  // Around what blocks.
  static void WalkTo(Engine::Vector3 place);
  static void Stand();

 private:
  int32_t m_damageDealt = 0;
  float m_standingSince = 0;  // in battle time
};

}  // namespace TzGame
