/*
 * Feeds a made-up sequence of calls and returns, with memory readings, to the shared profiler and
 * checks what it charges.
 */
#include "GameNative/ScriptCallProfiler.h"

namespace TzGame {
namespace {

TEST(ScriptCallProfiler, ChargesGrowthOnceAndUnwindsTailCalls) {
  ScriptCallProfiler& profiler = ScriptCallProfiler::Instance();
  profiler.OnHookEvent(ScriptCallProfiler::kCall, 1, 100);
  profiler.OnHookEvent(ScriptCallProfiler::kCall, 2, 110);
  profiler.OnHookEvent(ScriptCallProfiler::kTailCall, 3, 115);
  profiler.OnHookEvent(ScriptCallProfiler::kReturn, 3, 140);
  profiler.OnUpdate();
  EXPECT_EQ(profiler.StackDepth(), 1u);
  // The tail call and its caller leave together: 140 less 110. The first function's share follows
  // at its own return.
  EXPECT_EQ(profiler.ChargedKb(), 30);
  profiler.OnHookEvent(ScriptCallProfiler::kReturn, 1, 150);
  EXPECT_EQ(profiler.ChargedKb(), 50);
  EXPECT_EQ(profiler.CallCount(), 3);
}

}  // namespace
}  // namespace TzGame
