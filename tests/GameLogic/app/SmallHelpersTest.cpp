/*
 * Pins down how small shared helpers behave at their edges: a constructor that throws, a pool that
 * is full, repeated keys, halves, zero weights and routines whose object dies. The pool and the
 * routines are singletons, so the tests bring their own types and objects and read complaints from
 * a GameLog made beforehand. Engine frames pass when the routine test steps them by hand.
 */
#include <gmock/gmock.h>

#include <climits>

#include "Engine/Frame/Frame.h"
#include "Engine/Scene/SceneObject.h"
#include "GameLogic/app/GameMemPool.h"
#include "GameLogic/app/QorDictionary.h"
#include "GameLogic/app/QorMath.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/RoutineMgr.h"
#include "Support/GameLogic/GameLog.h"

namespace TzGame {
namespace {

using Engine::SceneObject;
using testing::Each;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

struct Fragile : Singleton<Fragile> {
  static inline bool breaks = true;
  Fragile() {
    // The exchange clears the flag before the throw, so the first construction fails and the next
    // one succeeds.
    if (std::exchange(breaks, false)) throw GameError("no configuration");
  }
};

TEST(Singleton, AFailedConstructorLeavesNoInstance) {
  EXPECT_THROW(Fragile::Instance(), GameError);
  EXPECT_FALSE(Fragile::HasInstance());
  EXPECT_EQ(&Fragile::Instance(), &Fragile::Instance());
}

struct Spark : IMemPoolObject {
  std::string_view TypeName() const override { return "Spark"; }
  void InitFromPool() override { life += 'i'; }
  void Destroy() override { life += 'd'; }

  // Grows by one letter per pool call, so it shows the order of the calls as well as their number.
  std::string life;
};

TEST(GameMemPool, HandsBackTheLastFreedObjectAndKeepsALimitedNumber) {
  const GameLog log;
  GameMemPool& pool = GameMemPool::Instance();
  std::vector<std::unique_ptr<Spark>> sparks(202);
  for (auto& spark : sparks) spark = pool.Alloc<Spark>();
  const Spark* lastKept = sparks[200].get();
  // Freed from first to last: indices 0 to 200 fill the pool with 201 objects, and index 201 is
  // turned away with the log line. That makes index 200 the last one kept.
  for (auto& spark : sparks) pool.Free(std::move(spark));

  EXPECT_EQ(log.Count("MemPool is full for type: Spark, count:201"), 1);
  const auto reused = pool.Alloc<Spark>();
  EXPECT_EQ(reused.get(), lastKept);
  // One allocation, one return and one more allocation give "i", "d", "i"; the pool hands out the
  // same object without resetting its fields.
  EXPECT_EQ(reused->life, "idi");
}

TEST(QorDictionary, KeepsTheOrderOfAddingWithoutGaps) {
  QorDictionary<int, char> letters;
  for (const int key : {3, 1, 2}) letters.Add(key, static_cast<char>('a' + key));
  letters.Set(1, 'x');
  // Removes key 3, the first one added. Setting it again below appends it, so it moves behind 1
  // and 2.
  EXPECT_TRUE(letters.Remove(letters.Keys().front()));
  EXPECT_FALSE(letters.Remove(9));
  letters.Set(3, 'y');

  EXPECT_THAT(letters.Keys(), ElementsAre(1, 2, 3));
  // GetValue takes a position, not a key: 0 is the entry of key 1, and 3 is past the end although
  // key 3 exists.
  EXPECT_EQ(letters.GetValue(0), 'x');
  EXPECT_THROW(letters.GetValue(3), GameError);
  EXPECT_THROW(letters.Add(2, 'z'), GameError);
}

TEST(QorMath, RoundsHalvesToEvenAndSaturates) {
  const std::pair<float, int> cases[] = {{0.5f, 0}, {1.5f, 2}, {2.5f, 2}, {-1.5f, -2}, {1e20f, INT_MAX}};
  for (const auto& [value, rounded] : cases) EXPECT_EQ(QorMath::RoundToInt(value), rounded) << value;
  EXPECT_EQ(QorMath::FloorToInt(-0.25f), -1);
  EXPECT_EQ(QorMath::NormalizeFloatVal(1.23456f), 1.235f);
}

TEST(QorVector2, OnlyAVectorWithADirectionIsNormalized) {
  EXPECT_TRUE((QorVector2{0.0001f, 0.0002f}.IsZero()));
  for (auto [vector, text] : {std::pair(QorVector2{}, "(0, 0)"), std::pair(QorVector2{3, 4}, "(0.6, 0.8)")}) {
    vector.Normalize();
    EXPECT_EQ(vector.ToString(), text);
  }
}

TEST(QorUtil, RandomItemNeverDrawsAWeightlessOrARemovedEntry) {
  const auto draw = [](const std::vector<uint32_t>& weights, uint32_t count, QorUtil::PutBack putBack) {
    return QorUtil::RandomItem(weights, count, std::identity(), putBack);
  };
  // The weights serve as the items too, through std::identity. Nine are asked for, but without
  // putting back the draw ends once the three weighted entries are used up.
  EXPECT_THAT(draw({1, 0, 2, 3}, 9, QorUtil::PutBack::No), UnorderedElementsAre(1, 2, 3));
  EXPECT_THAT(draw({0, 0}, 2, QorUtil::PutBack::Yes), ElementsAre());

  const std::vector<uint32_t> drawn = draw({0, 1, 3}, 4000, QorUtil::PutBack::Yes);
  EXPECT_THAT(drawn, Each(testing::Ne(0)));
  // Weight 3 of a total of 4 gives 3000 of 4000 draws on average. The standard deviation is about
  // 27, so a margin of 200 leaves chance hardly any room to fail the test.
  EXPECT_NEAR(std::count(drawn.begin(), drawn.end(), 3), 3000, 200);
}

TEST(QorUtil, AChildLayerReachesEveryDepth) {
  SceneObject& root = SceneObject::Create("root");
  SceneObject& grandchild = SceneObject::Create("grandchild", &SceneObject::Create("child", &root));
  // The third argument is the layer for everything below the root; without it the root's own layer
  // goes all the way down.
  QorUtil::SetLayer(&root, 5, 8);
  EXPECT_EQ(root.Layer(), 5);
  EXPECT_EQ(grandchild.Layer(), 8);
  QorUtil::SetLayer(&root, 3);
  EXPECT_EQ(grandchild.Layer(), 3);
}

Engine::Routine CountFrames(int* frames) {
  // Counts after the wait, so a routine that ends while waiting does not count that frame.
  for (;; ++*frames) co_await Engine::NextFrame();
}

TEST(RoutineMgr, ARoutineEndsWithItsObjectOrWhenStopped) {
  const GameLog log;
  RoutineMgr& routines = RoutineMgr::Instance();
  SceneObject& host = SceneObject::Create("host");
  int bound = 0;
  int global = 0;
  routines.StartRoutine("bound", CountFrames(&bound), &host);
  const GameRoutine handle = routines.StartGlobalRoutine("global", CountFrames(&global));
  EXPECT_FALSE(routines.StartRoutine("lost", CountFrames(&bound), nullptr).IsRunning());
  EXPECT_EQ(log.Count("StartRoutine lost failed, BindGo is null"), 1);

  Engine::Frame::Step();
  SceneObject::Destroy(&host);
  Engine::Frame::Step();
  routines.StopRoutine(handle);
  // Stopping a routine that has already ended must do no harm.
  routines.StopRoutine(handle);
  Engine::Frame::Step();
  // The host dies after one step, which freezes its counter at 1; the global routine lives through
  // a second step before it is stopped.
  EXPECT_EQ(bound, 1);
  EXPECT_EQ(global, 2);
}

}  // namespace
}  // namespace TzGame
