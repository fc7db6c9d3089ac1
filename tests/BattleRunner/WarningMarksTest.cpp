/*
 * Compares the table of warning marks in code with the shapes drawn for them, in count, width and
 * reach.
 */
#include "battlerunner/WarningMarks.h"

#include <gmock/gmock.h>

#include "Support/BattleCore/DrawnMarks.h"

namespace BattleRunner {
namespace {

TEST(WarningMarks, AreKnownAsTheyAreDrawn) {
  const auto drawn = BattleCore::ReadDrawnMarks();
  EXPECT_EQ(std::size(kWarningMarks), drawn.size());
  for (const WarningMark& mark : kWarningMarks) {
    SCOPED_TRACE(mark.effect);
    const auto& [halfWidth, begin, end] = drawn.at(std::string(mark.effect));
    EXPECT_NEAR(mark.radius.AsFloat(), halfWidth, 0.01);
    // Both ends are rounded: the shape begins one radius behind its origin and ends one radius
    // past its length.
    EXPECT_NEAR(-mark.radius.AsFloat(), begin, 0.01);
    EXPECT_NEAR((mark.length + mark.radius).AsFloat(), end, 0.01);
  }
}

}  // namespace
}  // namespace BattleRunner
