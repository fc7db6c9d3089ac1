// Compares the role as the client holds it with the server's.
#pragma once

#include <string>
#include <vector>

#include "Support/startup/play/Playthrough.h"

namespace TzGame {

// A line for each currency and each thing in the bag whose amounts differ.
std::vector<std::string> CompareWealth(Playthrough& game);

}  // namespace TzGame
