#include "QorFixLib/TrigTables.h"

#include <cmath>
#include <numbers>
#include <utility>

namespace BattleCore {
namespace {

// C libraries differ in the last bit of a result. Only this sine and that of the right angle, and these tangents, lie
// close enough to a fixed-point step for that to show, so they are not asked of the library.
constexpr int kStepOnEdge = 187'000;
constexpr uint32_t kSineOnEdge = 0xFD58DA15;
constexpr std::pair<int, int64_t> kTangentsOnEdge[] = {{179'067, 0x4D1A047F5},
                                                       {204'972, 0x8F66C8E9A5},
                                                       {205'389, 0x107B928E495},
                                                       {205'782, 0x4EC4C7B7A0B},
                                                       {205'875, 0x2E8B8DEBA4A2}};

double AngleOfStep(int step) { return ((step * std::numbers::pi) * 0.5) / kSineSteps; }

// Below the right angle all sines are fractions, which halves the table.
std::vector<uint32_t> MakeFractions() {
  std::vector<uint32_t> fractions(kSineSteps);
  for (int step = 0; step < kSineSteps; ++step) {
    fractions[step] = static_cast<uint32_t>(std::sin(AngleOfStep(step)) * 0x1p32);
  }
  fractions[kStepOnEdge] = kSineOnEdge;
  return fractions;
}

FP Truncated(double value) { return FP::FromRaw(static_cast<int64_t>(value * 0x1p32)); }

std::vector<FP> MakeTangents() {
  std::vector<FP> tangents;
  for (int step = 0; step < kSineSteps; ++step) tangents.push_back(Truncated(std::tan(AngleOfStep(step))));
  for (const auto& [step, rawValue] : kTangentsOnEdge) tangents[step] = FP::FromRaw(rawValue);
  tangents.push_back(FP::PositiveInfinity);
  return tangents;
}

std::vector<FP> MakeArcCosines() {
  std::vector<FP> angles;
  for (int step = 0; step <= kSineSteps; ++step) {
    const float cosine = static_cast<float>(step) / kSineSteps;
    angles.push_back(Truncated(std::acos(double{cosine})));
  }
  return angles;
}

}  // namespace

FP SineOfStep(int step) {
  static const std::vector<uint32_t> fractions = MakeFractions();
  return step == kSineSteps ? FP::One : FP::FromRaw(fractions[step]);
}

const std::vector<FP>& TanLut() {
  static const std::vector<FP> tangents = MakeTangents();
  return tangents;
}

const std::vector<FP>& AcosLut() {
  static const std::vector<FP> angles = MakeArcCosines();
  return angles;
}

}  // namespace BattleCore
