// Chooses the points and directions that AI tasks go for, clear of the scene's colliders.
#pragma once

#include <cstdint>
#include <optional>

#include "QorFixLib/TSVector.h"

namespace BattleCore {

class BattleContext;

// Limits for a random distance or yaw.
struct AIRandomChoice {
  FP min;
  FP max;
  // How far the way must be free of walls.
  FP freeDistance;
  // Kept within 1 to 4.
  int32_t tries = 1;

  // Equal limits get a single try.
  static AIRandomChoice FromParams(FP min, FP max, FP freeDistance, FP tries) {
    return {min, max, freeDistance, min == max ? 1 : tries.AsInt()};
  }
};

namespace AIHelper {

enum class Spot { Anywhere, ValidForTheLevel };

// A point at a random distance and angle. A negative free distance asks for none; with exactly 0 no try succeeds.
std::optional<TSVector> GetRandomValidPos(BattleContext& context, const TSVector& startPos, AIRandomChoice distance,
                                          Spot spot);

std::optional<TSVector> GetRandomForward(BattleContext& context, const TSVector& startPos, const AIRandomChoice& yaw);

// In degrees from the world's forward direction, whichever way the actor faces.
TSVector DirectionOfYaw(FP yaw);

struct StraightWalk {
  TSVector end;
  // The direction as the wall at the end reflects it; unchanged without one.
  TSVector rebound;
};

// Goes along the direction, and stops half a unit off the first wall.
StraightWalk GetMovePosByDir(BattleContext& context, const TSVector& startPos, const TSVector& dir, FP maxDistance);

}  // namespace AIHelper

}  // namespace BattleCore
