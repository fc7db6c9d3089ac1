// Replays a recorded battle, for the GM console.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <string>

namespace TzGame {

inline void StartVisitLevel(const std::string& /*logFile*/) {}

}  // namespace TzGame
