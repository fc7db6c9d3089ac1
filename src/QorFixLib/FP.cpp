#include "QorFixLib/FP.h"

#include <cmath>

#include "QorFixLib/TrigTables.h"
#include "QorProtoBase/GameError.h"

namespace BattleCore {
namespace {

// The largest root whose square does not exceed the value. The floating-point estimate only saves steps: it is
// corrected in integers, so the result does not depend on it.
uint64_t IntegerRoot(__uint128_t value, double estimate) {
  auto root = static_cast<uint64_t>(static_cast<int64_t>(estimate));
  while (static_cast<__uint128_t>(root) * root > value) --root;
  while (static_cast<__uint128_t>(root + 1) * (root + 1) <= value) ++root;
  return root;
}

// The server takes the root digit by digit in two halves of 32 bits, and loses a quarter of a step when the first
// half's remainder does not fit into them.
bool FirstHalfOverflows(uint64_t raw, double estimate) {
  if (raw < uint64_t{1} << 62) return false;
  const uint64_t root = IntegerRoot(raw, estimate);
  return raw - root * root > UINT32_MAX;
}

}  // namespace

FP FP::Sqrt(FP value) {
  if (value < Zero) throw GameError("Negative value passed to Sqrt");
  const double estimate = std::sqrt(static_cast<double>(value.m_raw));
  __uint128_t scaled = static_cast<__uint128_t>(value.Bits()) << kFractionBits;
  if (FirstHalfOverflows(value.Bits(), estimate)) scaled -= uint64_t{1} << 30;
  const uint64_t root = IntegerRoot(scaled, estimate * 0x1p16);
  const bool roundsUp = scaled - static_cast<__uint128_t>(root) * root > root;
  return FromBits(root + roundsUp);
}

FP::ClampedAngle FP::ClampSinValue(FP radians) {
  int64_t angle = radians.m_raw % PiTimes2.m_raw;
  if (radians < Zero) angle += PiTimes2.m_raw;
  const bool flipVertical = angle >= Pi.m_raw;
  angle %= Pi.m_raw;
  const bool flipHorizontal = angle >= PiOver2.m_raw;
  if (flipHorizontal) angle -= PiOver2.m_raw;
  return {FromRaw(angle), flipHorizontal, flipVertical};
}

FP FP::Sin(FP radians) {
  const auto [angle, flipHorizontal, flipVertical] = ClampSinValue(radians);
  const int step = Round(angle * LutInterval).AsInt();
  const FP sine = SineOfStep(flipHorizontal ? kSineSteps - step : step);
  return flipVertical ? -sine : sine;
}

FP FP::Cos(FP radians) { return Sin(radians > Zero ? radians - Pi - PiOver2 : radians + PiOver2); }

// Euler's series.
FP FP::Atan(FP value) {
  constexpr int kMaxTerms = 28;
  if (value == Zero) return Zero;
  FP z = Abs(value);
  const bool inverted = z > One;
  if (inverted) z = One / z;

  const FP square = z * z;
  const FP squarePlusOne = square + One;
  FP dividend = square * 2;
  FP divisor = squarePlusOne * 3;
  FP sum = One;
  FP term = One;
  for (int i = 0; i < kMaxTerms && term != Zero; ++i) {
    term *= dividend / divisor;
    sum += term;
    dividend += square * 2;
    divisor += squarePlusOne * 2;
  }

  FP angle = (sum * z) / squarePlusOne;
  if (inverted) angle = PiOver2 - angle;
  return value < Zero ? -angle : angle;
}

FP FP::Atan2(FP y, FP x) {
  constexpr FP kCurve = EN2 * 28;
  if (x == Zero) return PiOver2 * Sign(y);
  const FP z = y / x;
  const FP divisor = One + (kCurve * z) * z;
  if (divisor == MaxValue) return y < Zero ? -PiOver2 : PiOver2;

  if (Abs(z) < One) {
    const FP angle = z / divisor;
    if (x > Zero) return angle;
    return y < Zero ? angle - Pi : angle + Pi;
  }
  const FP angle = PiOver2 - z / (z * z + kCurve);
  return y < Zero ? angle - Pi : angle;
}

FP FP::Acos(FP value) {
  if (value == Zero) return PiOver2;
  if (value > One) value = One;
  if (value < -One) value = -One;
  const FP angle = Atan(Sqrt(One - value * value) / value);
  return value < Zero ? angle + Pi : angle;
}

}  // namespace BattleCore
