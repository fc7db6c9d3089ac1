/*
 * Pins the fixed-point number type and the vectors, rotations and random numbers built on it to
 * exact raw results. Battle code has to reach the same bits as the server, so the first tests
 * compare raw integers, including those for overflow, division by zero and coarse approximations.
 * Hashes cover the sine, tangent and arc cosine tables entry by entry. The rotation tests mostly
 * compare directions within a tolerance, and the last test follows one generator through a fixed
 * order of draws.
 */
#include "QorFixLib/FP.h"

#include <cmath>

#include "QorFixLib/TSQuaternion.h"
#include "QorFixLib/TSRandom.h"
#include "QorFixLib/TrigTables.h"
#include "QorProtoBase/GameError.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

// A number is a 64-bit integer with 32 fraction bits, so 1 is stored as 2^32 and the smallest step
// is 2^-32.
constexpr int64_t kOne = 0x100000000;
// One below INT64_MAX. Saturating quotients end here, whereas FromFloat saturates at INT64_MAX
// itself.
constexpr int64_t kMax = 0x7FFFFFFFFFFFFFFE;

TEST(FP, GivesTheServersRawValues) {
  // Products round down, but quotients go to the nearest step: 1 / 3 is 1431655765.33 steps and
  // drops the rest, while 2 / 3 is 2863311530.67 steps and gains one in magnitude. Halves in Round
  // go to the even neighbour, so 2.5 gives 2 and 3.5 gives 4.
  const struct {
    const char* operation;
    FP result;
    // EN12 shows a wrap: 10^12 does not fit the 32 integer bits and becomes -727379968, whose
    // reciprocal is about -5.9 steps, hence -6. Atan(1) and Atan2(1, 1) differ already in the
    // third decimal, so neither can stand in for the other.
    int64_t raw;
  } cases[] = {
      {"EN1", FP::EN1, 0x1999999A},
      {"EN3", FP::EN3, 0x418937},
      {"EN8", FP::EN8, 0x2B},
      {"EN12, whose divisor wraps", FP::EN12, -6},
      {"Deg2Rad", FP::Deg2Rad, 0x477D1A9},
      {"Rad2Deg", FP::Rad2Deg, 0x394BB834D1},
      {"LutInterval", FP::LutInterval, 0x1FFFF19349798},
      {"2^31 wraps", FP(int64_t{1} << 31), INT64_MIN},
      {"-NaN", -FP::NaN, kMax},
      {"Abs(NaN)", FP::Abs(FP::NaN), kMax},
      {"a product rounds down", FP::FromRaw(-1) * FP::Half, -1},
      {"a product wraps", FP::MaxValue * 2, -4},
      {"1 / 3", FP(1) / 3, 0x55555555},
      {"a quotient rounds away from zero", FP(-2) / 3, -0xAAAAAAABLL},
      {"-5 / 0", FP(-5) / 0, -kOne},
      {"0 / 0", FP(0) / 0, -kOne},
      {"a quotient saturates", FP::MaxValue / FP::Half, kMax},
      {"a quotient saturates below", FP::MaxValue / -FP::Half, -kMax},
      {"Round(2.5)", FP::Round(2.5_fp), 2 * kOne},
      {"Round(3.5)", FP::Round(3.5_fp), 4 * kOne},
      {"Round(-2.5)", FP::Round(-2.5_fp), -2 * kOne},
      {"Round just above a half", FP::Round(2.5_fp + FP::Precision), 3 * kOne},
      {"Floor(-0.5)", FP::Floor(-FP::Half), -kOne},
      {"Ceiling(-0.5)", FP::Ceiling(-FP::Half), 0},
      {"Ceiling(2)", FP::Ceiling(2), 2 * kOne},
      {"AsInt(-0.5)", (-FP::Half).AsInt(), -kOne},
      {"Sqrt(0)", FP::Sqrt(0), 0},
      {"Sqrt(2)", FP::Sqrt(2), 0x16A09E668},
      {"Sqrt with a long remainder", FP::Sqrt(FP::FromRaw(7339195258054941082)), 177543244344312},
      {"Sin(1)", FP::Sin(1), 0xD76A9DA9},
      {"Sin(Pi / 2)", FP::Sin(FP::PiOver2), kOne},
      {"Sin(-Pi / 2)", FP::Sin(-FP::PiOver2), -kOne},
      {"Sin(Pi)", FP::Sin(FP::Pi), 0},
      {"Sin(-2 Pi)", FP::Sin(-FP::PiTimes2), 0},
      {"ClampSinValue(4)", FP::ClampSinValue(4).radians, 4 * kOne - FP::Pi.RawValue()},
      {"Cos(0)", FP::Cos(0), kOne},
      {"Cos(1)", FP::Cos(1), 0x8A514B18},
      {"Atan(1)", FP::Atan(1), 0xC90FDA93},
      {"Atan2(1, 1)", FP::Atan2(1, 1), 0xCA1FB545},
      {"Atan2(1, -2)", FP::Atan2(1, -2), 0x2AC9F1DF9},
      {"Atan2(-3, 1)", FP::Atan2(-3, 1), -0x13F5D804D},
      {"Atan2(-1, 0)", FP::Atan2(-1, 0), -0x1921FB544},
      {"Acos(0.5)", FP::Acos(FP::Half), 0x10C152387},
      {"Acos(-0.5)", FP::Acos(-FP::Half), 0x2182A4701},
      {"Acos clamps", FP::Acos(2), 0},
      {"FromFloat(0.1)", FP::FromFloat(0.1f), 429496736},
      {"FromFloat saturates", FP::FromFloat(1e30f), INT64_MAX},
      {"FromFloat saturates below", FP::FromFloat(-1e30f), INT64_MIN},
      {"FromFloat of not-a-number", FP::FromFloat(std::nanf("")), 0},
      {"TSMath::Lerp clamps", TSMath::Lerp(1, 3, 2), 3 * kOne},
      {"TSVector::Lerp does not", TSVector::Lerp(TSVector::zero, TSVector::one, 2).x, 2 * kOne},
      {"normalising multiplies by the reciprocal", TSVector2(3, 4).normalized().y, 4 * 0x33333333LL},
      {"a tiny vector is negated", TSVector2(FP::FromRaw(9), 0).normalized().x, -9},
      {"LookRotation(zero)", TSQuaternion::LookRotation(TSVector::zero).x, kOne / 2},
  };
  // The vector (3, 4) is scaled by 1 / 5 = 0x33333333, giving 0xCCCCCCCC for y, where dividing 4
  // by 5 would give 0xCCCCCCCD. For a length of 9 steps the square rounds down to 0, the
  // reciprocal of 0 is -1, and the vector flips.
  for (const auto& [operation, result, raw] : cases) EXPECT_EQ(result, FP::FromRaw(raw)) << operation;
  EXPECT_THROW(FP::Sqrt(-FP::Precision), GameError);
}

TEST(FP, TheTablesAreTheSameWithEveryCLibrary) {
  // The hash depends on value and position and wraps modulo 2^64. Its multiplier is odd, so a
  // single entry that is off by one step changes the result.
  const auto hashOf = [](const auto& entryAt) {
    uint64_t hash = 0;
    // Both ends are included, so each table needs kSineSteps + 1 entries.
    for (int step = 0; step <= kSineSteps; ++step) hash = hash * 1'000'003 + entryAt(step).RawValue();
    return hash;
  };
  EXPECT_EQ(hashOf(SineOfStep), 0xB9FA1437F626C9F8);
  EXPECT_EQ(hashOf([](int step) { return TanLut().at(step); }), 0xA35A787F9D73F528);
  EXPECT_EQ(hashOf([](int step) { return AcosLut().at(step); }), 0xB7ABF9EFAF8CC54C);
}

TEST(FP, ParsesDecimalsExactly) {
  // Parsing cuts off what lies below one step: 2^-32 written out gives 1, and the same text with a
  // smaller last digit gives 0. That is also why -0.1 ends in 9 here although EN1, a rounded
  // quotient, ends in A.
  const std::pair<const char*, int64_t> numbers[] = {
      {"0.3183098861837906715377675267", 0x517CC1B7},
      {"-0.1", -0x19999999},
      {"+12", 12 * kOne},
      {".5", kOne / 2},
      {"25e-2", kOne / 4},
      {"1.5E3", 1500 * kOne},
      {"0.00000000023283064365386962890625", 1},
      {"0.00000000023283064365386962890624", 0},
      {"2147483647", INT32_MAX * kOne},
  };
  for (const auto& [text, raw] : numbers) EXPECT_EQ(FP::Parse(text), FP::FromRaw(raw)) << text;
  // The whole text must be a number, so a trailing space fails, and so do values from 2^31
  // upwards, which would not fit.
  for (const char* text : {"", "-", ".", "1.2.3", "1 ", "0x10", "1e", "--1", "2147483648", "1e10", "1e99999999999"}) {
    EXPECT_EQ(FP::Parse(text), std::nullopt) << text;
  }
}

TEST(Rotation, QuarterTurnsAreTheirEulerAngles) {
  EXPECT_EQ(TSQuaternion::Left90Rotate, TSQuaternion::Euler(0, -90, 0));
  EXPECT_EQ(TSQuaternion::Right90Rotate, TSQuaternion::Euler(0, 90, 0));
  EXPECT_THAT(TSQuaternion::Right90Rotate * TSVector::forward, IsNear(TSVector::right));
}

TEST(Rotation, EulerAnglesApplyRollThenPitchThenYaw) {
  // In a product the right factor acts first, so this rolls by 70, then pitches by 20, then yaws
  // by 50.
  const TSQuaternion stepwise =
      TSQuaternion::Euler(0, 50, 0) * TSQuaternion::Euler(20, 0, 0) * TSQuaternion::Euler(0, 0, 70);
  EXPECT_THAT(TSQuaternion::Euler(20, 50, 70) * TSVector(1, 2, 3), IsNear(stepwise * TSVector(1, 2, 3)));
}

TEST(Rotation, LookRotationLooksInEveryDirection) {
  // Straight backwards is a half turn, whose quaternion has w = 0, so a conversion that divides by
  // w would fail there.
  for (const TSVector& direction : {TSVector(1, 0, 2), TSVector(0, 0, -1), TSVector(-1, 3, -1), TSVector(1, -9, -5)}) {
    EXPECT_THAT(TSQuaternion::LookRotation(direction) * TSVector::forward, IsNear(direction.normalized()));
  }
}

TEST(Rotation, RotateTowardsTakesTheShortWayAndStopsAtTheTarget) {
  const auto heading = [](FP degrees) { return TSQuaternion::Euler(0, degrees, 0) * TSVector::forward; };
  EXPECT_THAT(TSVector::RotateTowards(heading(0), heading(90), 30), IsNear(heading(30)));
  // From -100 to 140 the way up is 240 degrees and the way down 120, so a step of 30 leads to
  // -130.
  EXPECT_THAT(TSVector::RotateTowards(heading(-100), heading(140), 30), IsNear(heading(-130)));
  EXPECT_EQ(TSQuaternion::RotateTowards(TSQuaternion::identity, TSQuaternion::Left90Rotate, 91),
            TSQuaternion::Left90Rotate);
}

TEST(TSRandom, FollowsTheReferenceSequenceAndDrawsOnlyWhenThereIsAChoice) {
  TSRandom random(5489);
  // An empty range and a circle of radius 0 must not draw, or all later numbers would shift.
  EXPECT_EQ(random.Next(3, 3), 3);
  EXPECT_EQ(random.RandomInsideCircle(0), TSVector2::zero);
  EXPECT_EQ(random.Next(), 1749605806);
  // The bounds may come in reverse order, and the upper one is excluded: 5 + 651 = 656.
  EXPECT_EQ(random.Next(1005, 5), 5 + 290934651 % 1000);
  EXPECT_EQ(random.NextFP(), FP(1945173367) / INT32_MAX);

  const TSVector2 point = random.RandomInsideCircle(2);
  EXPECT_THAT(point, IsNear(TSVector2(1.34_fp, -1.492_fp)));
  // Next, the ranged Next and NextFP take one draw each, and the point in the circle takes two.
  EXPECT_EQ(random.DrawCount(), 5u);
}

}  // namespace
}  // namespace BattleCore
