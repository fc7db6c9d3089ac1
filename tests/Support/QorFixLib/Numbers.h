// Fixed-point numbers in tests: written as decimals, printed readably, compared with a tolerance.
#pragma once

#include <gmock/gmock.h>

#include <ostream>

#include "QorFixLib/TSVector2.h"

namespace BattleCore {

// A raw literal operator gets the digits as spelled, so 0.1_fp reaches Parse as the text "0.1" and
// never passes through a double.
inline FP operator""_fp(const char* decimal) { return FP::Parse(decimal).value(); }

// GoogleTest finds PrintTo by the argument's namespace, so it has to stay in BattleCore. The
// closing std::dec matters because std::hex sticks to the stream.
inline void PrintTo(FP value, std::ostream* out) {
  *out << value.ToString() << " (raw " << std::hex << value.RawValue() << std::dec << ")";
}
inline void PrintTo(const TSVector& v, std::ostream* out) {
  *out << "(" << v.x.ToString() << ", " << v.y.ToString() << ", " << v.z.ToString() << ")";
}
inline void PrintTo(TSVector2 v, std::ostream* out) { *out << "(" << v.x.ToString() << ", " << v.y.ToString() << ")"; }

inline FP GapBetween(FP a, FP b) { return FP::Abs(a - b); }
inline FP GapBetween(TSVector2 a, TSVector2 b) { return (a - b).magnitude(); }
inline FP GapBetween(const TSVector& a, const TSVector& b) { return (a - b).magnitude(); }

// The argument's type picks the GapBetween overload. A gap equal to the tolerance still matches.
MATCHER_P2(IsNear, expected, tolerance, "") { return GapBetween(arg, expected) <= tolerance; }

template <class Value>
auto IsNear(Value expected) {
  return IsNear(expected, FP::EN3);
}

}  // namespace BattleCore
