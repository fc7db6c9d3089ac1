/*
 * Turns the twister's output into bounded integers, fractions and points. The draws all pass
 * through genrand_int32, which counts them, so the count stays in step with the generator.
 */
#include "QorFixLib/TSRandom.h"

#include <algorithm>

namespace BattleCore {

uint32_t TSRandom::genrand_int32() {
  ++m_drawCount;
  return static_cast<uint32_t>(m_twister());
}

int32_t TSRandom::Next(int32_t minValue, int32_t maxValue) {
  if (minValue == maxValue) return minValue;
  const auto low = static_cast<uint32_t>(std::min(minValue, maxValue));
  // Unsigned arithmetic avoids signed overflow. For bounds 3 and 7 the range is 4, which gives 3
  // to 6.
  const auto range = static_cast<int32_t>(static_cast<uint32_t>(std::max(minValue, maxValue)) - low);
  return static_cast<int32_t>(low + static_cast<uint32_t>(Next() % range));
}

FP TSRandom::NextFP() { return FP(Next()) / MaxRandomInt; }

FP TSRandom::Next(FP min, FP max) {
  if (min == max) return min;
  const FP low = TSMath::Min(min, max);
  return NextFP() * (TSMath::Max(min, max) - low + FP::Precision) + low;
}

TSVector2 TSRandom::RandomInsideCircle(FP radius) {
  // x must take the first draw and y the second, or a replay would swap them.
  const FP x = Next(-radius, radius);
  const FP y = Next(-radius, radius);
  return {x, y};
}

}  // namespace BattleCore
