// The state of magic treasures.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class FaBaoData {};

}  // namespace TzGame
