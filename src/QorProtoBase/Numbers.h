// Conversions from fractions to integers that are defined for every value.
#pragma once

#include <cmath>
#include <concepts>
#include <limits>

// Cuts towards zero; what does not fit gives the nearest limit, and NaN gives 0.
template <std::integral Integer>
constexpr Integer Saturate(double value) {
  using Limits = std::numeric_limits<Integer>;
  if (value != value) return 0;
  if (value <= static_cast<double>(Limits::min())) return Limits::min();
  if (value >= static_cast<double>(Limits::max())) return Limits::max();
  return static_cast<Integer>(value);
}

// 2.5 gives 2 and 3.5 gives 4.
inline double RoundHalfEven(double value) { return std::nearbyint(value); }
