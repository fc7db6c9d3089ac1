// The tabs of the decomposition window.
#pragma once

namespace TzGame {

enum class DecomposeTabType : int { None, Equip, Other, Pet };

}  // namespace TzGame
