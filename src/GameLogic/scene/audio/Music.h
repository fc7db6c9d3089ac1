// The tunes, by their rows in SoundBaseConfig.
#pragma once

namespace TzGame {

enum class Music { Login = 1, Home = 2, Battle = 3, Boss = 4, Victory = 5, Defeat = 6 };

}  // namespace TzGame
