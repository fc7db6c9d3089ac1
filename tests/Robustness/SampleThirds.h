// The ways to the windows, dealt out to the programs' seeds.
#pragma once

#include <algorithm>
#include <random>

#include "Support/startup/WindowSamples.h"

namespace TzGame {

// A third of the samples, in an order of the seed's own. Three seeds in a row share out all of them, but for those that
// show the shared pieces in small systems of the tests' own, and those that let days pass: the game's clock would count
// in coarse steps from then on.
inline std::vector<const WindowSample*> ThirdFor(uint32_t seed) {
  constexpr uint32_t kParts = 3;
  std::vector<const WindowSample*> third;
  uint32_t index = 0;
  for (const auto& [folder, samples] : WindowSamples::All()) {
    if (folder.starts_with("common/") || folder == "lottery/common") continue;
    for (const WindowSample& sample : samples) {
      const auto* line = std::get_if<const char*>(&sample.way);
      if (line != nullptr && std::string_view(*line).find("skip") != std::string_view::npos) continue;
      if (index++ % kParts == seed % kParts) third.push_back(&sample);
    }
  }
  std::ranges::shuffle(third, std::mt19937(seed));
  return third;
}

}  // namespace TzGame
