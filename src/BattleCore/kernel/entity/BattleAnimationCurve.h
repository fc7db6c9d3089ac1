// The curve type of skill rotations.
#pragma once

#include "QorFixLib/FP.h"

namespace BattleCore {

// It has no keys: the server, which replays every battle, evaluates it to zero, and so must we.
struct BattleAnimationCurve {
  FP Evaluate(FP /*time*/) const { return 0; }
};

}  // namespace BattleCore
