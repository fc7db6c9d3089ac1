// The qualities as a ladder: the step above one, and the steps that a choice offers.
#pragma once

#include <vector>

#include "GameProto/ResDef/ColorQuality.h"

namespace ResDef {

// Above the top one comes a value that no table knows.
constexpr ColorQuality NextQuality(ColorQuality quality) {
  return static_cast<ColorQuality>(static_cast<int>(quality) + 1);
}

// From white on.
inline std::vector<ColorQuality> QualitiesUpTo(ColorQuality best) {
  std::vector<ColorQuality> qualities;
  for (auto quality = ColorQuality::COLOR_BAI; quality <= best; quality = NextQuality(quality))
    qualities.push_back(quality);
  return qualities;
}

}  // namespace ResDef
