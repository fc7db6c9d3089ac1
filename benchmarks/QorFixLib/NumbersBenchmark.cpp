// Fixed-point operations beside their double counterparts, and casts in a level of 200 obstacles.
#include <benchmark/benchmark.h>

#include <cmath>
#include <vector>

#include "Support/QorFixLib/ObstacleField.h"

namespace BattleCore {
namespace {

constexpr size_t kInputCount = 1024;
constexpr FP kOneStep = FP::EN1 * 2;

template <class Number, class Operation>
void RunOperation(benchmark::State& state, Operation operation) {
  // The fixed seed gives every operation the same inputs, and the double variants get the same
  // numbers converted.
  TSRandom random(1);
  std::vector<Number> inputs;
  // Draws one number more than kInputCount, because each operation takes a neighbouring pair: the
  // last pair is 1023 and 1024.
  for (size_t i = 0; i <= kInputCount; ++i) {
    // The lower bound is above zero, so no division has a zero divisor.
    const FP value = random.Next(FP::EN1, FP(100));
    if constexpr (std::is_same_v<Number, FP>) {
      inputs.push_back(value);
    } else {
      inputs.push_back(value.AsFloat());
    }
  }
  size_t next = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(operation(inputs[next], inputs[next + 1]));
    // Goes from 1023 back to 0, never to 1024, which serves only as a second operand.
    next = (next + 1) % kInputCount;
  }
}

void Fixed(benchmark::State& state, auto operation) { RunOperation<FP>(state, operation); }
void Double(benchmark::State& state, auto operation) { RunOperation<double>(state, operation); }

BENCHMARK_CAPTURE(Fixed, Multiply, std::multiplies{});
BENCHMARK_CAPTURE(Double, Multiply, std::multiplies{});
BENCHMARK_CAPTURE(Fixed, Divide, std::divides{});
BENCHMARK_CAPTURE(Double, Divide, std::divides{});
// RunOperation passes two operands to every operation, so those that need one ignore the second.
BENCHMARK_CAPTURE(Fixed, Root, [](FP a, FP) { return FP::Sqrt(a); });
BENCHMARK_CAPTURE(Double, Root, [](double a, double) { return std::sqrt(a); });
BENCHMARK_CAPTURE(Fixed, Sine, [](FP a, FP) { return FP::Sin(a); });
BENCHMARK_CAPTURE(Fixed, Atan2, [](FP a, FP b) { return FP::Atan2(a, b); });

// A radius of 0 casts a ray.
void Cast(benchmark::State& state, FP radius, FP distance) {
  ObstacleField field(1, 200);
  std::vector<ObstacleField::Start> starts;
  // The starts are drawn before the timing, so that the loop measures casts and not the choice of
  // a start.
  for (size_t i = 0; i < kInputCount; ++i) starts.push_back(field.NextStart());
  size_t next = 0;
  PhyHitInfo hit;
  for (auto _ : state) {
    // The counter itself keeps growing and only its remainder picks a start, so the 1024 starts
    // come round in the same order.
    const auto& [position, direction] = starts[next++ % kInputCount];
    // Both kinds of cast get the same start, distance and layers, so ray and circle results differ
    // by the shape alone. The choice between them is made in every iteration and is part of the
    // time.
    benchmark::DoNotOptimize(
        radius == 0 ? field.world.Raycast(position, 0, direction, distance, ObstacleField::kAllLayers, hit)
                    : field.world.CircleCast(position, 0, radius, direction, distance, ObstacleField::kAllLayers, hit));
  }
}

BENCHMARK_CAPTURE(Cast, RayOverOneStep, 0, kOneStep);
BENCHMARK_CAPTURE(Cast, RayOverTenUnits, 0, 10);
BENCHMARK_CAPTURE(Cast, CircleOverOneStep, FP::Half, kOneStep);
BENCHMARK_CAPTURE(Cast, CircleOverTenUnits, FP::Half, 10);

}  // namespace
}  // namespace BattleCore
