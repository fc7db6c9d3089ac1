/*
 * Tests the light that runs round a lottery wheel, first as a list of steps and then as a player
 * of such steps. WheelSteps turns cells, start, target and pace into pairs of cell and wait. Spin
 * and Play take one callback for a lit cell and one for the end, and Update moves the player on by
 * the global GameTime::deltaTime.
 */
#include "GameLogic/lottery/common/WheelPlayer.h"

#include <gmock/gmock.h>

#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {

struct SpinCase {
  const char* name;
  WheelPace pace;
  int cells, start, target;
  size_t fastSteps, slowSteps;
};

TEST(WheelPlayer, RunsFastSlowsDownForARoundAndStopsOnTheTarget) {
  constexpr SpinCase kCases[] = {
      {"a start in the middle", kBriskWheel, 8, 5, 2, 19, 11},
      {"a start that counts as an arrival", kBriskWheel, 8, 0, 0, 16, 9},
      {"the calm pace", kCalmWheel, 10, 3, 5, 17, 16},
      {"one cell", kBriskWheel, 1, 0, 0, 2, 2},
  };
  for (const SpinCase& spin : kCases) {
    SCOPED_TRACE(spin.name);
    const std::vector<WheelStepData> steps = WheelSteps(spin.cells, spin.start, spin.target, spin.pace);
    // Four steps follow the slow ones. In the first case 19 + 11 steps from cell 5 end at (5 + 29)
    // % 8 = 2, the target, where the last four stay.
    ASSERT_EQ(steps.size(), spin.fastSteps + spin.slowSteps + 4);
    EXPECT_EQ(steps[0], (WheelStepData{spin.start, spin.pace.fastWait}));
    EXPECT_EQ(steps[spin.fastSteps - 1].waitTime, spin.pace.fastWait);
    EXPECT_FLOAT_EQ(steps[spin.fastSteps].waitTime, spin.pace.slowGrowth);
    EXPECT_FLOAT_EQ(steps[spin.fastSteps + spin.slowSteps - 1].waitTime,
                    spin.pace.slowGrowth * static_cast<float>(spin.slowSteps));
    for (size_t last = 0; last < 5; ++last) EXPECT_EQ(steps[steps.size() - 1 - last].index, spin.target);
    EXPECT_FLOAT_EQ(steps.back().waitTime, 0.12f);
  }
}

TEST(WheelPlayer, ATargetThatIsNoCellEndsAtOnce) {
  for (const auto& [cells, target] : {std::pair(8, 8), {8, -1}, {0, 0}}) {
    WheelPlayer wheel;
    int stops = 0;
    // The end is told within Spin itself, without an Update, and no cell lights up.
    wheel.Spin(cells, target, kBriskWheel, [](int) { ADD_FAILURE(); }, [&] { ++stops; });
    EXPECT_EQ(stops, 1);
    EXPECT_FALSE(wheel.IsTurning());
  }
}

TEST(WheelPlayer, ShowsOneStepAFrameAtMostAndTellsItsEndOnce) {
  WheelPlayer wheel;
  std::vector<int> lit;
  int stops = 0;
  wheel.Play({{4, 0.01f}, {5, 0.01f}, {6, 0.5f}}, [&](int cell) { lit.push_back(cell); }, [&] { ++stops; });
  // A frame of 0.3 seconds outlasts both waits of 0.01 but still shows one cell; the 0.5 of cell 6
  // needs a second frame.
  GameTime::deltaTime = 0.3f;
  wheel.Update();
  wheel.Update();
  EXPECT_THAT(lit, testing::ElementsAre(4, 5));
  wheel.Update();
  EXPECT_EQ(lit.size(), 2u);
  wheel.Update();
  EXPECT_EQ(stops, 0);
  for (int frame = 0; frame < 3; ++frame) wheel.Update();
  EXPECT_THAT(lit, testing::ElementsAre(4, 5, 6));
  EXPECT_EQ(stops, 1);
}

}  // namespace
}  // namespace TzGame
