/*
 * Checks how pools reuse objects, how references to freed objects turn empty, and how several
 * lists are walked as one. Each store has its own pool for a type, and a freed object is handed
 * out again as it is, without being constructed anew.
 */
#include <gmock/gmock.h>

#include "BattleCore/kernel/battle/BattleStore.h"
#include "BattleCore/kernel/pool/FMultiList.h"
#include "Support/BattleCore/BattleSpies.h"

namespace BattleCore {
namespace {

struct Pooled final : FMemPoolObject {
  static constexpr const char* kName = "Pooled";

  void InitFromPool() override { history += "init "; }
  void Destroy() override { history += "destroy "; }

  // Survives the reuse, so it shows the whole life of one object across several allocations.
  std::string history;
};

TEST(PoolsTest, HandsOutTheLastFreedFirstAndCutsOldReferencesOff) {
  BattleStore store;
  FMemPool<Pooled>& pool = store.Pool<Pooled>();
  Pooled* a = pool.Alloc();
  Pooled* b = pool.Alloc();
  const PoolRef<Pooled> reference(b);
  EXPECT_EQ(reference.Get(), b);

  pool.Free(a);
  pool.Free(b);
  // Freeing null does nothing; the next Alloc still returns b, the last one freed.
  pool.Free(nullptr);
  EXPECT_EQ(pool.Alloc(), b);
  EXPECT_EQ(pool.Alloc(), a);
  EXPECT_EQ(b->history, "init destroy init ");
  // b is in use again at the same address, but the reference belongs to its earlier life.
  EXPECT_FALSE(reference);
}

TEST(PoolsTest, ClearingForgetsOnlyTheFreeObjectsOfItsOwnBattle) {
  BattleLog log;
  BattleStore store;
  BattleStore other;
  Pooled* inUse = store.Pool<Pooled>().Alloc();
  Pooled* freed = store.Pool<Pooled>().Alloc();
  store.Pool<Pooled>().Free(freed);
  EXPECT_NE(other.Pool<Pooled>().Alloc(), freed);

  store.PoolMgr().ClearAllPool();
  EXPECT_THAT(log.Text(), testing::EndsWith("clear memory[Pooled] count[1]\n"));
  EXPECT_NE(store.Pool<Pooled>().Alloc(), freed);
  // An object that was in use during the clearing can still go back to its pool.
  store.Pool<Pooled>().Free(inUse);
  EXPECT_EQ(store.Pool<Pooled>().Alloc(), inUse);
}

TEST(PoolsTest, AMultiListSeesWhatIsAppendedAheadOfItAndStaysAtItsEnd) {
  char a = 'a', b = 'b', c = 'c', late = 'z';
  std::vector<char*> first = {&a, &b}, empty, last = {&c};
  FMultiList<char> chain;
  EXPECT_TRUE(chain.IsEmpty());
  for (const auto* list : {&first, &empty, &last}) chain.AddList(*list);
  EXPECT_EQ(chain.Count(), 3u);

  std::string seen;
  while (chain.MoveNext()) {
    seen += *chain.Current();
    // The append may move the vector's storage in the middle of the walk, so the chain can't hold
    // on to iterators.
    if (seen == "a") first.push_back(&late);
  }
  EXPECT_EQ(seen, "abzc");
  // Once the walk has ended, a later append doesn't revive it.
  last.push_back(&late);
  EXPECT_FALSE(chain.MoveNext());
  EXPECT_EQ(chain.Current(), nullptr);
}

}  // namespace
}  // namespace BattleCore
