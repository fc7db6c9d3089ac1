// An activity that ends while its window is open.
#include <gmock/gmock.h>

#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

struct EndedActivity {
  const char* way;
  int type;
  const char* redPoint;
};

void PrintTo(const EndedActivity& activity, std::ostream* out) { *out << activity.type; }

// A red point on what is refused.
struct CallingActivities : PlayedVeteran, testing::WithParamInterface<EndedActivity> {};

TEST_P(CallingActivities, FallSilentAtTheirEnd) {
  const auto& [way, type, redPoint] = GetParam();
  Play(way);
  ASSERT_TRUE(IsShown(redPoint));
  Gm("endact " + std::to_string(type));
  Wait(1.5);
  EXPECT_FALSE(IsShown(redPoint));
}

INSTANTIATE_TEST_SUITE_P(All, CallingActivities,
                         testing::Values(EndedActivity{"m_btnWheel", 4, "BoxMark/m_goRed"},
                                         EndedActivity{"m_btnFireworks", 17, "m_btnPlayOne/m_goRed"}));

}  // namespace
}  // namespace TzGame
