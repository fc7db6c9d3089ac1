// The attributes of the hero's target as text, for the GM console.
#pragma once

#include <string>

namespace TzGame {

// One line for each shown attribute that is not 0; empty without a target.
std::string GetCurBossAttrData();

}  // namespace TzGame
