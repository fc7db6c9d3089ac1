// The state of spirits.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class SpiritData {};

}  // namespace TzGame
