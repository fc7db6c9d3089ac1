// Ways from one value to another, for numbers, vectors and colours alike.
#pragma once

#include <algorithm>

#include "Engine/Math/Vector.h"

namespace Engine {

constexpr float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }

template <class T>
constexpr T LerpUnclamped(T from, T to, float share) {
  return from + (to - from) * share;
}

template <class T>
constexpr T Lerp(T from, T to, float share) {
  return LerpUnclamped(from, to, Clamp01(share));
}

// One step of a critically damped spring that arrives in about `smoothSeconds`; the caller keeps `velocity`.
template <class T>
T SmoothDamp(T current, T target, T& velocity, float smoothSeconds, float deltaSeconds) {
  const float stiffness = 2 / std::max(smoothSeconds, 1e-4f);
  const float decay = std::exp(-stiffness * deltaSeconds);
  const T offset = current - target;
  const T drift = (velocity + offset * stiffness) * deltaSeconds;
  velocity = (velocity - drift * stiffness) * decay;
  return target + (offset + drift) * decay;
}

}  // namespace Engine
