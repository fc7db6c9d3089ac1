// Whose properties the detail window lists.
#pragma once

namespace TzGame {

enum class EquipPropertyDetailUIType : int { player, wing, tianfu };

}  // namespace TzGame
