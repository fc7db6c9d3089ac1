#include "QorFixLib/SineTable.h"

#include <cmath>
#include <numbers>
#include <vector>

namespace BattleCore {
namespace {

// C libraries differ in the last bit of a sine. Only this entry and the right angle lie close enough to a fixed-point
// step for that to show, so these two are not asked of the library.
constexpr int kStepOnEdge = 187'000;
constexpr uint32_t kSineOnEdge = 0xFD58DA15;

// Below the right angle all sines are fractions, which halves the table.
std::vector<uint32_t> MakeFractions() {
  std::vector<uint32_t> fractions(kSineSteps);
  for (int step = 0; step < kSineSteps; ++step) {
    const double angle = ((step * std::numbers::pi) * 0.5) / kSineSteps;
    fractions[step] = static_cast<uint32_t>(std::sin(angle) * 0x1p32);
  }
  fractions[kStepOnEdge] = kSineOnEdge;
  return fractions;
}

}  // namespace

FP SineOfStep(int step) {
  static const std::vector<uint32_t> fractions = MakeFractions();
  return step == kSineSteps ? FP::One : FP::FromRaw(fractions[step]);
}

}  // namespace BattleCore
