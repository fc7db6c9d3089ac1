// The back that the cards of the five-element cellar have on each floor.
#pragma once

#include <string_view>

namespace TzGame::FiveElemCellarConfigMgr {

// Empty for a floor that has no back of its own.
std::string_view GetCardBackImg(int floor);

}  // namespace TzGame::FiveElemCellarConfigMgr
