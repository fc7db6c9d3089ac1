// Lets the game's code call the platform layer's types by their short names.
#pragma once

namespace Engine {}

namespace TzGame {
using namespace Engine;
}
