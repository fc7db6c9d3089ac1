// The table behind FP::Sin: a quarter of the sine wave in equal steps.
#pragma once

#include "QorFixLib/FP.h"

namespace BattleCore {

inline constexpr int kSineSteps = 205'886;

// The sine of step / kSineSteps of a right angle, truncated; step is 0 to kSineSteps.
FP SineOfStep(int step);

}  // namespace BattleCore
