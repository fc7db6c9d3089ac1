// Vectors of floats. Space is left-handed: x points right, y up, z forward.
#pragma once

#include <algorithm>
#include <cmath>

namespace Engine {

struct Vector2 {
  float x = 0, y = 0;

  bool operator==(const Vector2&) const = default;
  constexpr Vector2 operator-() const { return {-x, -y}; }
  constexpr Vector2 operator+(Vector2 other) const { return {x + other.x, y + other.y}; }
  constexpr Vector2 operator-(Vector2 other) const { return {x - other.x, y - other.y}; }
  constexpr Vector2 operator*(float factor) const { return {x * factor, y * factor}; }
  constexpr Vector2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
  constexpr Vector2& operator+=(Vector2 other) { return *this = *this + other; }
  constexpr Vector2& operator-=(Vector2 other) { return *this = *this - other; }

  float Length() const { return std::sqrt(x * x + y * y); }
  // Zero stays zero.
  Vector2 Normalized() const;
};

struct Vector3 {
  float x = 0, y = 0, z = 0;

  static constexpr Vector3 One() { return {1, 1, 1}; }
  static constexpr Vector3 Right() { return {1, 0, 0}; }
  static constexpr Vector3 Up() { return {0, 1, 0}; }
  static constexpr Vector3 Forward() { return {0, 0, 1}; }

  bool operator==(const Vector3&) const = default;
  constexpr Vector3 operator-() const { return {-x, -y, -z}; }
  constexpr Vector3 operator+(Vector3 other) const { return {x + other.x, y + other.y, z + other.z}; }
  constexpr Vector3 operator-(Vector3 other) const { return {x - other.x, y - other.y, z - other.z}; }
  constexpr Vector3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
  constexpr Vector3 operator/(float divisor) const { return {x / divisor, y / divisor, z / divisor}; }
  constexpr Vector3& operator+=(Vector3 other) { return *this = *this + other; }
  constexpr Vector3& operator-=(Vector3 other) { return *this = *this - other; }

  constexpr Vector2 XY() const { return {x, y}; }
  constexpr float SquaredLength() const { return x * x + y * y + z * z; }
  float Length() const { return std::sqrt(SquaredLength()); }
  // Zero stays zero.
  Vector3 Normalized() const;
};

struct Vector4 {
  float x = 0, y = 0, z = 0, w = 0;

  constexpr Vector4 operator+(Vector4 b) const { return {x + b.x, y + b.y, z + b.z, w + b.w}; }
  constexpr Vector4 operator-(Vector4 b) const { return {x - b.x, y - b.y, z - b.z, w - b.w}; }
  constexpr Vector4 operator*(float factor) const { return {x * factor, y * factor, z * factor, w * factor}; }
  bool operator==(const Vector4&) const = default;
};

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

// Axis by axis; dividing by 0 gives 0.
constexpr Vector2 Scaled(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
constexpr Vector3 Scaled(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
constexpr Vector3 Unscaled(Vector3 a, Vector3 b) {
  return {b.x == 0 ? 0 : a.x / b.x, b.y == 0 ? 0 : a.y / b.y, b.z == 0 ? 0 : a.z / b.z};
}
constexpr Vector2 Lowest(Vector2 a, Vector2 b) { return {std::min(a.x, b.x), std::min(a.y, b.y)}; }
constexpr Vector2 Highest(Vector2 a, Vector2 b) { return {std::max(a.x, b.x), std::max(a.y, b.y)}; }
constexpr Vector3 Lowest(Vector3 a, Vector3 b) { return {std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)}; }
constexpr Vector3 Highest(Vector3 a, Vector3 b) { return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)}; }

// Below this length a vector has no direction.
inline constexpr float kShortestDirection = 1e-5f;

inline Vector2 Vector2::Normalized() const { return Length() > kShortestDirection ? *this / Length() : Vector2(); }
inline Vector3 Vector3::Normalized() const { return Length() > kShortestDirection ? *this / Length() : Vector3(); }

}  // namespace Engine
