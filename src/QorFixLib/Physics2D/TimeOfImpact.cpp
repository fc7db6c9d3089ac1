#include "QorFixLib/Physics2D/TimeOfImpact.h"

#include "QorFixLib/Physics2D/Distance.h"

namespace BattleCore::Physics2D {

using namespace MathUtils;

namespace {

constexpr FP kTolerance = (FP::EN2 * 25) * Settings::LinearSlop;
constexpr int kMaxAdvances = 20;
constexpr int kMaxPushBacks = 64;
constexpr int kMaxRootSteps = 50;

// The gap between the circle's centre and the shape over time, along the axis of the feature nearest at one time.
class SeparationFunction {
 public:
  SeparationFunction(const CircleSweep& circle, const RestingShape& shape, const DistanceOutput& nearest, FP time)
      : m_circle(circle), m_shape(shape), m_isFace(nearest.vertexCount > 1) {
    const TSVector2 first = shape.vertices[nearest.vertex[0]];
    if (!m_isFace) {
      m_axis = (Mul(shape.pose.TransformAt(time), first) - circle.CenterAt(time)).normalized();
      return;
    }
    const TSVector2 second = shape.vertices[nearest.vertex[1]];
    m_axis = TurnRight(second - first).normalized();
    m_localPoint = Middle(first, second);
    if (Evaluate(time) < 0) m_axis = -m_axis;
  }

  // Also chooses the vertex that Evaluate measures to from now on.
  FP FindMinSeparation(FP time) {
    if (!m_isFace) {
      m_localPoint = m_shape.vertices[GetSupport(m_shape.vertices, MulT(m_shape.pose.TransformAt(time).q, -m_axis))];
    }
    return Evaluate(time);
  }

  FP Evaluate(FP time) const {
    const Transform xf = m_shape.pose.TransformAt(time);
    const TSVector2 onShape = Mul(xf, m_localPoint);
    const TSVector2 center = m_circle.CenterAt(time);
    return m_isFace ? Dot(center - onShape, Mul(xf.q, m_axis)) : Dot(onShape - center, m_axis);
  }

 private:
  const CircleSweep& m_circle;
  const RestingShape& m_shape;
  bool m_isFace;
  TSVector2 m_axis;  // A face's is in the shape's frame, a corner's in the world.
  TSVector2 m_localPoint;
};

struct Sample {
  FP time;
  FP gap;
};

// The time between two samples at which the gap is the target; bisection and false position take turns.
std::optional<FP> FindRoot(const SeparationFunction& separation, FP target, Sample apart, Sample deep) {
  for (int step = 0; step < kMaxRootSteps; ++step) {
    const FP time = step % 2 == 0
                        ? (apart.time + deep.time) * FP::Half
                        : apart.time + ((target - apart.gap) * (deep.time - apart.time)) / (deep.gap - apart.gap);
    const FP gap = separation.Evaluate(time);
    if (FP::Abs(gap - target) < kTolerance) return time;
    (gap > target ? apart : deep) = {time, gap};
  }
  return std::nullopt;
}

enum class Progress { Advanced, Touching, NoImpact };

// Moves `time` on as far as this axis allows.
Progress Advance(SeparationFunction separation, FP target, FP maxTime, FP& time) {
  FP end = maxTime;
  for (int pass = 0; pass < kMaxPushBacks; ++pass) {
    const FP endGap = separation.FindMinSeparation(end);
    if (endGap > target + kTolerance) return Progress::NoImpact;
    if (endGap > target - kTolerance) {
      time = end;
      break;
    }
    const FP gap = separation.Evaluate(time);
    if (gap < target - kTolerance) return Progress::NoImpact;
    if (gap <= target + kTolerance) return Progress::Touching;
    end = FindRoot(separation, target, {time, gap}, {end, endGap}).value_or(end);
  }
  return Progress::Advanced;
}

}  // namespace

std::optional<FP> CalculateTimeOfImpact(const CircleSweep& circle, const RestingShape& shape, FP maxTime) {
  const FP target = TSMath::Max(Settings::LinearSlop, circle.radius + shape.radius - 3 * Settings::LinearSlop);
  FP time = 0;
  for (int pass = 0; pass < kMaxAdvances; ++pass) {
    const DistanceOutput nearest = ComputeDistance(circle.CenterAt(time), shape.vertices, shape.pose.TransformAt(time));
    if (nearest.distance <= 0) return FP::Zero;
    if (nearest.distance < target + kTolerance) return time;

    const Progress progress = Advance({circle, shape, nearest, time}, target, maxTime, time);
    if (progress == Progress::Touching) return time;
    if (progress == Progress::NoImpact) break;
  }
  return std::nullopt;
}

}  // namespace BattleCore::Physics2D
