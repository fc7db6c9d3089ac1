// The state of TianGong.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class TianGongData {};

}  // namespace TzGame
