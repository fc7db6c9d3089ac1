/*
 * Checks that curves read from text give the right values between and beyond their keys, and that
 * faulty keys are refused.
 */
#include "Engine/Math/AnimationCurve.h"

#include <gtest/gtest.h>

#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

TEST(AnimationCurve, FollowsItsKeysAndTheirSlopes) {
  const AnimationCurve curve = AnimationCurve::Parse("0 1 0 2\n2 5 2 0\n\n3 1\n");
  // Outside the keys the nearest value holds. From 0 to 2 both slopes are 2, a straight line, so
  // 0.5 gives 1 + 2 * 0.5 = 2. From 2 to 3 both slopes are 0, so a quarter of the way gives 5 - 4
  // * 0.15625 = 4.375.
  const std::pair<float, float> cases[] = {{-1, 1}, {0.5f, 2}, {2, 5}, {2.25f, 4.375f}, {9, 1}};
  for (const auto& [time, value] : cases) EXPECT_FLOAT_EQ(curve.Evaluate(time), value) << time;
  EXPECT_EQ(AnimationCurve().Evaluate(1), 0);
}

TEST(AnimationCurve, RefusesFaultyKeys) {
  // A value is missing, a slope is missing, a value is no number, and two keys share one time.
  for (const char* text : {"0", "0 1 2", "0 x", "1 0\n1 1"})
    EXPECT_THROW(AnimationCurve::Parse(text), GameError) << text;
}

}  // namespace
}  // namespace Engine
