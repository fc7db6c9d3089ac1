// Prices are authored in yuan; abroad the goods cost dollars.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

#include "standin/BuildSettings.h"

namespace StandIn {

// 4.99 for 30 yuan.
inline double PriceInDollars(int64_t yuan) {
  constexpr double kYuanPerDollar = 6.5;
  return std::max(1.0, std::round(static_cast<double>(yuan) / kYuanPerDollar)) - 0.01;
}

// What goods of so many yuan cost in the money of the build's area.
inline float PriceInArea(int64_t yuan) {
  return static_cast<float>(Area().empty() || yuan == 0 ? static_cast<double>(yuan) : PriceInDollars(yuan));
}

}  // namespace StandIn
