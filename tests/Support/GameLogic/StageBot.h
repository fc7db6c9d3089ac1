// A plain player of stages, for tests and pictures. He steers with a game pad; call him once in every frame.
#pragma once

#include <cstdint>

#include "Engine/Math/Vector.h"
#include "GameLogic/level/stage/LevelMapCreater.h"
#include "battlerunner/Dodger.h"

namespace TzGame {

class StageBot {
 public:
  void Fight();
  static void WalkToGate(Gate gate = Gate::Centre);
  // Around what blocks.
  static void WalkTo(Engine::Vector3 place);
  // Until he is told otherwise, or the next stage starts.
  static void Steer(Engine::Vector2 way);
  static void Stand() { Steer({}); }

 private:
  BattleRunner::Dodger m_pilot;
  uint32_t m_lastTick = 0;
};

}  // namespace TzGame
