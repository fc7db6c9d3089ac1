// Float helpers of the game logic, and its small two-dimensional vector.
#pragma once

#include <string>

namespace TzGame {

namespace QorMath {

constexpr float Clamp(float value, float min, float max) {
  if (value < min) return min;
  return value > max ? max : value;
}

constexpr float Clamp01(float value) { return Clamp(value, 0, 1); }
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }

// Values beyond the range of an int give the nearest limit.
int CeilToInt(float value);
int FloorToInt(float value);
// Halves go to the even neighbour.
int RoundToInt(float value);

// Rounds to three decimal places.
float NormalizeFloatVal(float value);

}  // namespace QorMath

struct QorVector2 {
  float x = 0;
  float y = 0;

  void Set(float newX, float newY) { *this = {newX, newY}; }
  void SetZero() { *this = {}; }
  void Div(float divisor) { Set(x / divisor, y / divisor); }

  bool IsZero() const;
  float sqrMagnitude() const;
  float magnitude() const;
  // Leaves a vector without a direction as it is.
  void Normalize();
  std::string ToString() const;
};

}  // namespace TzGame
