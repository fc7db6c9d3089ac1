// Everyday mathematics on fixed-point numbers.
#pragma once

#include "QorFixLib/FP.h"

namespace BattleCore::TSMath {

// These constants and the functions that forward to FP hold no logic of their own, so a result is
// the same whichever name is called. Angles are in radians; multiply degrees by Deg2Rad first.
inline constexpr FP Pi = FP::Pi;
inline constexpr FP PiOver2 = FP::PiOver2;
inline constexpr FP Epsilon = FP::Epsilon;
inline constexpr FP Deg2Rad = FP::Deg2Rad;
inline constexpr FP Rad2Deg = FP::Rad2Deg;
// This is bound to FP::MaxValue, while the tangent table ends in FP::PositiveInfinity; do not
// assume that the two compare equal.
inline constexpr FP Infinity = FP::MaxValue;

inline FP Sqrt(FP value) { return FP::Sqrt(value); }
inline FP Sin(FP radians) { return FP::Sin(radians); }
inline FP Cos(FP radians) { return FP::Cos(radians); }
inline FP Atan2(FP y, FP x) { return FP::Atan2(y, x); }
constexpr FP Floor(FP value) { return FP::Floor(value); }
constexpr FP Ceiling(FP value) { return FP::Ceiling(value); }
constexpr FP Round(FP value) { return FP::Round(value); }
constexpr FP Abs(FP value) { return FP::Abs(value); }

constexpr FP Max(FP a, FP b) { return a > b ? a : b; }
constexpr FP Min(FP a, FP b) { return a < b ? a : b; }

// The lower bound wins when the bounds cross.
constexpr FP Clamp(FP value, FP min, FP max) { return value < min ? min : Min(value, max); }
// Lerp relies on this to stay between its ends: an amount of 1.5 becomes 1, and -0.25 becomes 0.
constexpr FP Clamp01(FP value) { return Clamp(value, FP::Zero, FP::One); }

// Clamps the amount, unlike TSVector::Lerp.
constexpr FP Lerp(FP from, FP to, FP amount) { return from + (to - from) * Clamp01(amount); }

}  // namespace BattleCore::TSMath
