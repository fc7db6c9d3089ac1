// Chance that gives the same numbers for a seed on every platform, so that a stage looks alike everywhere.
#pragma once

#include <cstdint>

#include "Engine/Math/Vector.h"

namespace Engine {

class Dice {
 public:
  explicit Dice(uint32_t seed) : m_state(seed * 2654435761u + 12345) {}

  // From 0 to 1.
  float Share() {
    m_state = m_state * 747796405u + 2891336453u;
    const uint32_t mixed = (m_state ^ m_state >> 15) * 2246822519u;
    return static_cast<float>((mixed ^ mixed >> 13) >> 8) / (1 << 24);
  }
  float Signed() { return Share() * 2 - 1; }
  float Between(Vector2 range) { return range.x + (range.y - range.x) * Share(); }
  Vector3 Within(Vector3 reach) { return {reach.x * Signed(), reach.y * Signed(), reach.z * Signed()}; }

 private:
  uint32_t m_state;
};

}  // namespace Engine
