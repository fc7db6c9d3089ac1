// A walled level strewn with colliders of every kind, and casts through it, all made from a seed.
#pragma once

#include "QorFixLib/Physics2D/PhyWorld.h"
#include "QorFixLib/TSRandom.h"

namespace BattleCore {

class ObstacleField {
 public:
  static constexpr int32_t kAllLayers = -1;
  static constexpr int32_t kChainLayer = 1;

  struct Start {
    TSVector2 position;
    TSVector2 direction;
  };

  ObstacleField(int32_t seed, int obstacleCount);

  Start NextStart();

  Physics2D::PhyWorld world{0};

 private:
  void AddObstacle(int number);

  TSRandom m_random;
};

}  // namespace BattleCore
