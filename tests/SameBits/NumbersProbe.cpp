// Prints the raw results of arithmetic, rotations and casts on seeded inputs.
#include <cinttypes>
#include <cstdio>
#include <initializer_list>

#include "QorFixLib/TSQuaternion.h"
#include "Support/QorFixLib/ObstacleField.h"

namespace BattleCore {
namespace {

constexpr int kRounds = 20'000;

// Raw values in hexadecimal show every bit, where a rounded decimal could hide a difference in the
// last one. A raw -1 prints as sixteen f's.
void Print(const char* what, int round, std::initializer_list<FP> results) {
  std::printf("%s %d:", what, round);
  for (const FP result : results) std::printf(" %" PRIx64, static_cast<uint64_t>(result.RawValue()));
  std::printf("\n");
}

// Its size is anything, so that results wrap and saturate as well.
FP AnyNumber(TSRandom& random) {
  // The draws stand in statements of their own, because within one expression the compiler may
  // choose their order.
  const int64_t high = random.Next();
  const int64_t low = random.Next();
  // The last draw sets the size: a shift by 0 keeps all 64 bits, one by 40 leaves 24 with the
  // sign.
  return FP::FromRaw((high << 33 ^ low) >> random.Next(0, 60));
}

void ProbeArithmetic(TSRandom& random, int round) {
  const FP a = AnyNumber(random);
  const FP b = AnyNumber(random);
  Print("product, quotient, root", round, {a * b, a / b, FP::Sqrt(FP::Abs(a)), FP::Round(a)});
  Print("angles", round, {FP::Sin(a), FP::Cos(a), FP::Atan(a), FP::Atan2(a, b), FP::Acos(a)});
}

void ProbeRotation(TSRandom& random, int round) {
  const TSVector from = FromGround(random.RandomInsideCircle(1));
  const TSVector to = FromGround(random.RandomInsideCircle(1));
  const TSVector turned = TSVector::RotateTowards(from, to, random.Next(0, 180));
  Print("turn", round, {turned.x, turned.y, turned.z});
}

// A miss prints no line, so runs that disagree about a hit differ by a whole line.
void ProbeCasts(ObstacleField& field, int round) {
  const auto [position, direction] = field.NextStart();
  PhyHitInfo hit;
  if (field.world.Raycast(position, 0, direction, 10, ObstacleField::kAllLayers, hit)) {
    Print("ray", round, {hit.distance, hit.point.x, hit.point.z, hit.normal.x, hit.normal.z});
  }
  if (field.world.CircleCast(position, 0, FP::Half, direction, 3, ObstacleField::kAllLayers, hit)) {
    Print("circle", round, {hit.distance, hit.point.x, hit.point.z, hit.normal.x, hit.normal.z});
  }
}

}  // namespace
}  // namespace BattleCore

int main() {
  // Arithmetic and rotation share this generator, so one more draw in either changes all later
  // inputs of both. The casts take their starts from the field.
  BattleCore::TSRandom random(1);
  BattleCore::ObstacleField field(2, 200);
  for (int round = 0; round < BattleCore::kRounds; ++round) {
    BattleCore::ProbeArithmetic(random, round);
    BattleCore::ProbeRotation(random, round);
    BattleCore::ProbeCasts(field, round);
  }
}
