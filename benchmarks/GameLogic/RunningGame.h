// The one game that all benchmarks of this program share, with a role logged in and no window open.
#pragma once

#include "Support/GameLogic/WindowSamples.h"

namespace TzGame {

inline SampleGame& RunningGame() {
  static SampleGame game;
  return game;
}

}  // namespace TzGame
