// The state of recharge.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class ChargeMgr {};

}  // namespace TzGame
