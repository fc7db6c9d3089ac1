// Prices are authored in yuan; abroad the goods cost dollars.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

#include "standin/BuildSettings.h"

namespace StandIn {

// What goods of so many yuan cost in the money of the build's area: 30 yuan at home, 4.99 dollars abroad.
inline float PriceInArea(int64_t yuan) {
  if (Area().empty() || yuan == 0) return static_cast<float>(yuan);
  constexpr double kYuanPerDollar = 6.5;
  const double wholeDollars = std::max(1.0, std::round(static_cast<double>(yuan) / kYuanPerDollar));
  return static_cast<float>(wholeDollars - 0.01);
}

}  // namespace StandIn
