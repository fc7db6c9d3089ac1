/*
 * Rounds floats and measures vectors, working in double where float would lose digits or overflow
 * on squaring.
 */
#include "GameLogic/app/QorMath.h"

#include <cmath>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

// Compared with the squared length, so IsZero holds up to a length of about 0.0003. Normalize has
// its own, smaller limit: a vector of length 0.0001 counts as zero but is still scaled to length
// 1.
constexpr float kZeroSquaredLength = 1e-7f;
constexpr float kShortestNormalizedLength = 1e-6f;

double SquaredLength(double x, double y) { return x * x + y * y; }

}  // namespace

int QorMath::CeilToInt(float value) { return Saturate<int>(std::ceil(value)); }
int QorMath::FloorToInt(float value) { return Saturate<int>(std::floor(value)); }
int QorMath::RoundToInt(float value) { return Saturate<int>(RoundHalfEven(value)); }

float QorMath::NormalizeFloatVal(float value) {
  constexpr double kThousandths = 1000;
  // Halves go to the even thousandth: 0.0625 becomes 62.5, then 62, and gives 0.062.
  return static_cast<float>(RoundHalfEven(value * kThousandths) / kThousandths);
}

bool QorVector2::IsZero() const { return sqrMagnitude() <= kZeroSquaredLength; }
float QorVector2::sqrMagnitude() const { return static_cast<float>(SquaredLength(x, y)); }
float QorVector2::magnitude() const { return static_cast<float>(std::sqrt(SquaredLength(x, y))); }

void QorVector2::Normalize() {
  const float length = magnitude();
  if (length >= kShortestNormalizedLength) Div(length);
}

std::string QorVector2::ToString() const { return Format("({0}, {1})", x, y); }

}  // namespace TzGame
