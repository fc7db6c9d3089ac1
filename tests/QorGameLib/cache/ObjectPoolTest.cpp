/*
 * Checks the pool that takes freed scene instances back and hands them out again, together with
 * the cache that keeps their templates. An instance is made from a template in a bundle, freed at
 * once or after a delay, rests for a short while and can then be given to a new owner. The
 * registered cache entry decides how many instances are kept and how long the template lives. Time
 * passes only when the tests run it, so each step of this path can be observed.
 */
#include <gmock/gmock.h>

#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/EventTrigger.h"
#include "QorGameLib/XResource.h"
#include "QorGameLib/cache/XGoPoolMgr.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "Support/Engine/LogCapture.h"
#include "Support/QorGameLib/BundleFolder.h"

namespace TzGame {
namespace {

// Seconds after which a freed instance may be handed out again.
constexpr double kRested = 0.3;

class ObjectPool : public testing::Test {
 protected:
  ObjectPool() {
    m_folder.AddBundle("fx", {{"Fx/All.ui", {"Spark", "Plain"}, ToBytes("object Spark at=1,2,3\nobject Plain\n")}});
    m_folder.Write("resources.bytes", R"({"fx": ["fx_spark", "fx_plain"]})");
    m_folder.Mount();
    // Only Spark is registered: five idle seconds for the template and room for two parked
    // instances. Plain has no entry, so its instances are not pooled.
    XResCacheMgr::Instance().RegCacheResPath({.m_resPath = "Fx/Spark", .m_cacheTime = 5, .m_maxPoolCnt = 2});
    XResource::EnableGoPoolRecycle = true;
  }

  static Ref<SceneObject> Spark(const InstanceStart& start = {}) {
    return XResource::AllocOrNewInstanceGo("Fx/Spark", start);
  }
  static bool IsTemplateCached() { return XResCacheMgr::Instance().IsResourceCached("Fx/Spark"); }
  int Parked() const { return m_pool.TotalPoolObjectCount(); }

  BundleFolder m_folder;
  LogCapture m_log;
  XGoPoolMgr& m_pool = XGoPoolMgr::Instance();
};

TEST_F(ObjectPool, AFreedInstanceRestsAndComesBackAsItWasMade) {
  const Ref<SceneObject> spark = Spark();
  spark->SetLayer(5);
  spark->Add<EventTrigger>().Add(PointerAction::Click, [](const PointerEvent&) {});
  spark->GetTransform().SetLocalScale({9, 9, 9});
  XResource::FreeObject(spark);
  EXPECT_FALSE(spark->IsActive());
  RunSeconds(0.1);
  // After 0.1 seconds the instance is still resting, so a new one is made instead.
  EXPECT_NE(Spark(), spark);
  RunSeconds(kRested);

  SceneObject& parent = SceneObject::Create("Parent");
  EXPECT_EQ(Spark({.parent = &parent, .placement = {{{4, 5, 6}, {}}}}), spark);

  EXPECT_TRUE(spark->IsActiveInHierarchy());
  EXPECT_EQ(spark->Parent(), &parent);
  EXPECT_EQ(spark->Layer(), 0);
  // The added component stays on the instance, but its handlers are removed so that the next owner
  // does not trigger those of the last.
  EXPECT_FALSE(spark->Get<EventTrigger>()->Wants(PointerAction::Click));
  EXPECT_EQ(spark->GetTransform().LocalScale(), Vector3::One());
  EXPECT_EQ(spark->GetTransform().LocalPosition(), (Vector3{4, 5, 6}));
  EXPECT_EQ(Parked(), 0);
}

TEST_F(ObjectPool, WhatThePoolCannotKeepIsDestroyed) {
  const Ref<SceneObject> unlisted = XResource::AllocOrNewInstanceGo("Fx/Plain", {});
  const Ref<SceneObject> sparks[] = {Spark(), Spark(), Spark(), Spark()};

  XResource::FreeObject(unlisted);
  XResource::PauseAllCache();
  XResource::FreeObject(sparks[0]);
  XResource::ResumeAllCache();
  // Only two fit: sparks[1] and sparks[2] are parked, and sparks[3] is destroyed with a message.
  for (const int index : {1, 2, 3}) XResource::FreeObject(sparks[index]);

  // A Ref turns false once its object has been destroyed, so this tells destroyed instances from
  // parked ones.
  EXPECT_FALSE(unlisted || sparks[0] || sparks[3]);
  EXPECT_EQ(Parked(), 2);
  EXPECT_TRUE(m_log.Has("cache is full, ResPath[Fx/Spark] Max cache count:2"));
}

TEST_F(ObjectPool, AnInstanceFreedTwiceStillGetsOnlyOneOwner) {
  const Ref<SceneObject> spark = Spark();
  // This delayed return is still pending when the instance is freed at once below. It must neither
  // park the instance a second time nor take it from its next owner.
  XResource::FreeObject(spark, 1);
  XResource::FreeObject(spark);
  XResource::FreeObject(spark);
  XResource::FreeObject(spark, 1);
  EXPECT_EQ(Parked(), 1);
  RunSeconds(kRested);

  EXPECT_EQ(Spark(), spark);
  EXPECT_NE(Spark(), spark);
  // Runs past the one-second delays; an outdated return would switch the instance off here.
  RunSeconds(2);
  EXPECT_TRUE(spark->IsActive());
}

TEST_F(ObjectPool, DelayedReturnsComeDueInOrderAndTheNewestFirstAmongEquals) {
  const Ref<SceneObject> sparks[] = {Spark(), Spark(), Spark(), Spark()};
  // So short a delay counts as none: the counts below show one pending and two finished returns,
  // which leaves no place for this one.
  XResource::FreeObject(sparks[0], 0.0005f);
  XResource::FreeObject(sparks[1], 1);
  XResource::FreeObject(sparks[2], 1);
  XResource::FreeObject(sparks[3], 3);
  SceneObject::Destroy(sparks[3].Get());
  RunSeconds(0.9);
  EXPECT_EQ(Parked(), 1);

  RunSeconds(0.2);
  // One of the two places is already taken by sparks[0]. Of the two returns due together the newer
  // one, sparks[2], goes first and gets the last place, so sparks[1] is destroyed.
  EXPECT_TRUE(!sparks[1] && !sparks[2]->IsActive());
  EXPECT_EQ(std::pair(m_pool.DelayDestroyCount(), m_pool.FreedDestroyCount()), std::pair(1, 2));

  m_pool.ClearAllDelayDestroy();
  EXPECT_EQ(m_pool.DelayDestroyCount() + m_pool.FreedDestroyCount(), 0);
  EXPECT_TRUE(m_log.Has("already freed: Fx/Spark"));
}

TEST_F(ObjectPool, ATemplateExpiresOnceNoInstanceIsInUse) {
  const Ref<SceneObject> parked = Spark();
  const Ref<SceneObject> inUse = Spark();
  XResource::FreeObject(parked);
  RunSeconds(8);
  // Eight seconds exceed the cache time of five, but the instance in use keeps the template alive.
  EXPECT_TRUE(IsTemplateCached());

  SceneObject::Destroy(inUse.Get());
  RunSeconds(8);

  // The template takes its parked instance with it when it expires.
  EXPECT_FALSE(IsTemplateCached() || parked || m_pool.IsExistInCache("Fx/Spark"));
  EXPECT_FALSE(m_log.Has("WARNING|") || m_log.Has("FATAL|")) << m_log.Text();
}

TEST_F(ObjectPool, InstancesDestroyedBehindItsBackOrForgottenAreNotHandedOut) {
  const Ref<SceneObject> destroyed = Spark();
  XResource::FreeObject(destroyed);
  SceneObject::Destroy(destroyed.Get());
  RunSeconds(kRested);
  // The parked instance was destroyed from outside, so the pool has to drop it and make a new one.
  const Ref<SceneObject> forgotten = Spark();
  EXPECT_EQ(Parked(), 0);

  XResource::FreeAllCacheAndGo();
  // Emptying the caches made the pool forget this instance, so freeing it destroys it instead of
  // parking it.
  XResource::FreeObject(forgotten);
  EXPECT_FALSE(forgotten);
}

TEST_F(ObjectPool, OnlyAnInstanceMadeAtOnceKeepsItsTemplatesPlacement) {
  const Ref<SceneObject> parent = SceneObject::Create("Parent");
  const Ref<SceneObject> doomed = SceneObject::Create("Doomed");
  parent->GetTransform().SetLocalPosition({10, 0, 0});
  std::vector<SceneObject*> made;
  const ObjectLoaded note = [&](SceneObject* instance) { made.push_back(instance); };

  XResource::AllocOrNewInstanceGoAsync("Fx/Spark", note, {parent, {}, Activation::Inactive}, nullptr);
  XResource::AllocOrNewInstanceGoAsync("Fx/Spark", note, {doomed}, nullptr);
  // The parent disappears before the load has finished, so the callback gets null rather than an
  // instance without its parent.
  SceneObject::Destroy(doomed.Get());
  RunFrames(10);

  ASSERT_THAT(made, testing::ElementsAre(testing::NotNull(), nullptr));
  EXPECT_FALSE(made[0]->IsActive());
  EXPECT_EQ(made[0]->Name(), "Spark");
  EXPECT_EQ(made[0]->GetTransform().Position(), (Vector3{10, 0, 0}));
  // The template lies at 1,2,3 and the parent at 10,0,0, which gives 11,2,3. The asynchronous
  // instance above ignored the template's position and lies exactly at its parent.
  EXPECT_EQ(Spark({parent})->GetTransform().Position(), (Vector3{11, 2, 3}));
}

}  // namespace
}  // namespace TzGame
