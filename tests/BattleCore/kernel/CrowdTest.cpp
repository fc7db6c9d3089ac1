/*
 * Checks that battles in one process don't influence each other and that a battle which has run
 * for a while hardly allocates any more. Both tests play a scripted crowd and compare states by
 * hash; the second also reads a counter kept by the replaced operator new.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <new>

#include "BattleCore/kernel/debug/BattleDebugerCheck.h"
#include "Support/BattleCore/ScriptedCrowd.h"

namespace {

size_t g_allocationCount = 0;

}  // namespace

// These replace the allocator of the whole test program.
void* operator new(size_t size) {
  ++g_allocationCount;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
// Not counted, but it must use malloc as well, since the replaced delete hands the memory to free.
void* operator new(size_t size, const std::nothrow_t&) noexcept { return std::malloc(size); }
// Kept out of line, because GCC may warn of a mismatch where it sees free applied to memory from
// operator new.
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace BattleCore {
namespace {

class CrowdTest : public testing::Test {
 protected:
  CrowdTest() { ScriptedCrowd::Prepare(m_driver); }

  TestDriver m_driver;
};

TEST_F(CrowdTest, BattlesSideBySideDoNotTouchEachOther) {
  ScriptedCrowd first(ScriptedCrowd::Script::WalkAndFight, 7);
  ScriptedCrowd twin(ScriptedCrowd::Script::WalkAndFight, 7);
  auto stranger = std::make_unique<ScriptedCrowd>(ScriptedCrowd::Script::WalkAndFight, 8);
  EXPECT_NE(first.Hash(), stranger->Hash());

  for (int32_t tick = 1; tick <= 600; ++tick) {
    first.Battle().Tick();
    // The stranger ticks between the twins, so any state they shared would reach one twin later
    // than the other.
    if (stranger) stranger->Battle().Tick();
    // Destroying a battle halfway must not disturb the two that go on.
    if (tick == 300) stranger.reset();
    twin.Battle().Tick();
    ASSERT_EQ(first.Hash(), twin.Hash()) << "tick " << tick;
  }
  EXPECT_EQ(BattleDebugerCheck::CheckBattleSync(first.Battle().Core(), twin.Battle().Core()),
            BattleDebugerCheckResult::CheckOK);
  EXPECT_GT(first.Battle().Actors().GetAllActors().back()->ActorID, 55u) << "the script should have had deaths";
  EXPECT_FALSE(first.Battle().Context().IsFaulted());
}

TEST_F(CrowdTest, SteadyTicksReuseTheirMemory) {
  ScriptedCrowd crowd(ScriptedCrowd::Script::WalkAndFight, 7);
  // With this much health nobody dies, so no deaths disturb the count.
  for (ActorEntity* actor : crowd.Battle().Actors().GetAllActors()) actor->Data->HpCount = 1'000'000;
  crowd.Battle().Tick(3000);

  const size_t before = g_allocationCount;
  const uint64_t hashBefore = crowd.Hash();
  crowd.Battle().Tick(600);
  // A reused list still grows when, once in a while, it gets longer than it ever was.
  EXPECT_LT(g_allocationCount - before, 10u);
  // The crowd must really have been busy, or the low count would prove nothing.
  EXPECT_NE(crowd.Hash(), hashBefore);
}

}  // namespace
}  // namespace BattleCore
