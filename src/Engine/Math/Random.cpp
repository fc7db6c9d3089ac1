#include "Engine/Math/Random.h"

#include <random>

namespace Engine::Random {
namespace {

std::mt19937& Generator() {
  static std::mt19937 generator;
  return generator;
}

}  // namespace

void Seed(uint32_t seed) { Generator().seed(seed); }

int Range(int min, int max) { return max <= min ? min : std::uniform_int_distribution<int>(min, max - 1)(Generator()); }

float Range(float min, float max) {
  const double share = static_cast<double>(Generator()()) / std::mt19937::max();
  return static_cast<float>(min + (static_cast<double>(max) - min) * share);
}

Vector2 InsideUnitDisc() {
  for (;;) {
    const Vector2 point{Range(-1.0f, 1.0f), Range(-1.0f, 1.0f)};
    if (Dot(point, point) <= 1) return point;
  }
}

}  // namespace Engine::Random
