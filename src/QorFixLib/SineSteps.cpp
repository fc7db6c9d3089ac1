#include "QorFixLib/SineSteps.h"

#include <cmath>
#include <numbers>

namespace BattleCore {
namespace {

// C libraries differ in the last bit of a sine. Only this step and the right angle lie close enough to a fixed-point
// step for that to show, so these two are not asked of the library.
constexpr int kStepOnEdge = 187'000;
constexpr uint32_t kSineOnEdge = 0xFD58DA15;

}  // namespace

// Reckoned each time: a table of all steps would cost a frame of the first battle 7 ms.
FP SineOfStep(int step) {
  if (step == kSineSteps) return FP::One;
  if (step == kStepOnEdge) return FP::FromRaw(kSineOnEdge);
  const double angle = ((step * std::numbers::pi) * 0.5) / kSineSteps;
  return FP::FromRaw(static_cast<uint32_t>(std::sin(angle) * 0x1p32));
}

}  // namespace BattleCore
