// The trigonometric tables: a quarter turn in equal steps. FP::Sin reads the sines.
#pragma once

#include <vector>

#include "QorFixLib/FP.h"

namespace BattleCore {

inline constexpr int kSineSteps = 205'886;

// The sine of step / kSineSteps of a right angle, truncated; step is 0 to kSineSteps.
FP SineOfStep(int step);

// The tangents of the same angles, one for each step from 0 to kSineSteps. The last is PositiveInfinity.
const std::vector<FP>& TanLut();
// The angles whose cosine is step / kSineSteps.
const std::vector<FP>& AcosLut();

}  // namespace BattleCore
