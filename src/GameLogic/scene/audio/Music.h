// The tunes, by their rows in SoundBaseConfig.
#pragma once

namespace TzGame {

enum class Music { Login = 1, Home = 2, Battle = 3 };

}  // namespace TzGame
