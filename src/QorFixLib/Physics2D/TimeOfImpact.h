// When a moving circle first touches a resting convex shape, by conservative advancement.
#pragma once

#include <optional>
#include <span>

#include "QorFixLib/Physics2D/Geometry.h"

namespace BattleCore::Physics2D {

// A circle whose centre moves from `from` at time 0 to `to` at time 1.
struct CircleSweep {
  TSVector2 from;
  TSVector2 to;
  FP radius;

  TSVector2 CenterAt(FP time) const { return MathUtils::Blend(from, to, time); }
};

// Where a shape rests during a sweep. The server blends it over time like a moving one, which can lower it by one
// raw step between the times 0 and 1; so its transform must not be computed once for all times.
struct RestingPose {
  TSVector2 position;
  FP angle;

  Transform TransformAt(FP time) const {
    return {MathUtils::Blend(position, position, time), Rot::FromAngle((1 - time) * angle + time * angle)};
  }
};

struct RestingShape {
  std::span<const TSVector2> vertices;
  FP radius;
  RestingPose pose;
};

// The time, up to maxTime, at which the two sink into each other by three slops; 0 when they overlap at the start.
// Nothing when they stay apart or the search does not settle.
std::optional<FP> CalculateTimeOfImpact(const CircleSweep& circle, const RestingShape& shape, FP maxTime);

}  // namespace BattleCore::Physics2D
