/*
 * Checks how long loaded bundles stay in the pool, which counts the references that bundles and
 * open load frames hold on each of them. The fixture mounts a parent and another bundle that share
 * one dependency, plus a bundle listed as never expiring. Tests load through the loader and then
 * free bundles by sweep, by force, by request or by idle time.
 */
#include "QorGameLib/bundle/AssetBundlePool.h"

#include <gmock/gmock.h>

#include "Engine/Assets/TextAsset.h"
#include "QorGameLib/bundle/AssetBundleLoader.h"
#include "QorProtoBase/Format.h"
#include "Support/Engine/LogCapture.h"
#include "Support/QorGameLib/BundleFolder.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

class BundlePool : public testing::Test {
 protected:
  BundlePool() {
    // The parent also names itself as a dependency; counting that would keep its count above zero
    // and the bundle in memory for good.
    m_folder.AddText("parent", {"child", "parent"});
    m_folder.AddText("other", {"child"});
    for (const char* key : {"child", "child_extra", "lasting"}) m_folder.AddText(key);
    m_folder.Write("never_expire.bytes", "lasting");
    m_folder.Mount();
  }

  Asset Load(const std::string& key) {
    return AssetBundleLoader::Instance().LoadResource(key, AssetType::Any(), WhenMissing::Log);
  }
  // A count of zero still means loaded; only a bundle outside the pool has no count.
  bool IsLoaded(const std::string& key) const { return m_pool.GetRefCnt(key).has_value(); }
  // Mounting loads the shader bundle, which stays throughout, so it is subtracted.
  int LoadedBesideShaders() const { return m_pool.GetAllAssetBundleCount() - 1; }

  BundleFolder m_folder;
  LogCapture m_log;
  AssetBundlePool& m_pool = AssetBundlePool::Instance();
};

TEST_F(BundlePool, WhatWasLoadedAndFreedLeavesNothingBehind) {
  const Asset kept = Load("parent");
  Load("parent");
  AssetBundleLoader::Instance().StartLoadResourceAsync("other", AssetType::Any(), nullptr, nullptr,
                                                       BAsyncTicket(nullptr));
  RunFrames(5);
  EXPECT_EQ(m_pool.GetRefCnt("parent"), 0);
  EXPECT_EQ(m_pool.GetRefCnt("other"), 0);
  // One reference each from parent and other; loading parent twice adds none.
  EXPECT_EQ(m_pool.GetRefCnt("child"), 2);

  // One sweep is enough for the chain: freeing parent and other brings child from 2 to 0, and it
  // goes as well.
  m_pool.UnloadAllUnused(NeverExpireBundles::Keep);

  EXPECT_THAT(m_pool.GetStat(), testing::FieldsAre(1, 1, 0, 0, 0, 0, 0));
  EXPECT_EQ(kept.As<TextAsset>()->Text(), "parent");
  EXPECT_FALSE(m_log.Has("WARNING|") || m_log.Has("FATAL|")) << m_log.Text();
}

TEST_F(BundlePool, EveryOpenLoadFrameHoldsWhatIsBoundMeanwhile) {
  m_pool.PushAbStack();
  Load("child");
  m_pool.UnloadAllUnused(NeverExpireBundles::Keep);
  // The open frame holds one reference, which is why the sweep spared the bundle.
  EXPECT_EQ(m_pool.GetRefCnt("child"), 1);

  m_pool.PopAbStatck();

  EXPECT_EQ(m_pool.GetRefCnt("child"), 0);
  EXPECT_THROW(m_pool.DecRef("child"), GameError);
}

TEST_F(BundlePool, NeverExpiringAndPersistentBundlesGoOnlyWhenAskedOrForced) {
  m_pool.RegPersistAssetBundlePath({"parent"});
  for (const char* key : {"lasting", "child_extra", "other"}) Load(key);

  m_pool.UnloadAllUnused(NeverExpireBundles::Keep);
  EXPECT_TRUE(IsLoaded("lasting"));
  m_pool.UnloadAllUnused(NeverExpireBundles::Unload);
  EXPECT_EQ(LoadedBesideShaders(), 2);
  // Registering parent also protects its dependency child. The bundle child_extra stays too,
  // though only its name links it to child.
  EXPECT_THAT(m_pool.GetAllPersistAssetBundle(), ElementsAre("child", "child_extra", "zeph_shader"));

  m_pool.ForceUnloadAll();
  EXPECT_THAT(m_pool.GetAllPersistAssetBundle(), ElementsAre("zeph_shader"));
}

TEST_F(BundlePool, ABundleThatWasForcedOutAndLoadedAgainOwesItsOldHoldersNothing) {
  for (const char* key : {"parent", "lasting"}) Load(key);
  for (const char* key : {"child", "lasting"}) {
    m_pool.ForceUnloadBinAssetBundle(key);
    Load(key);
  }

  // The reloaded child starts without references. Freeing the old parent must not take one from
  // it, since releasing below zero throws.
  m_pool.UnloadAllUnused(NeverExpireBundles::Unload);

  EXPECT_EQ(LoadedBesideShaders(), 0);
}

TEST_F(BundlePool, AReleaseRequestIsServedInALaterFrameAndOnlyOnce) {
  RunFrames(2);
  Load("parent");
  m_pool.UnloadBinAssetBundle("parent");
  // Parent still holds child when this request is served, so the request lapses and is not retried
  // after parent has gone.
  m_pool.UnloadBinAssetBundle("child");
  EXPECT_TRUE(IsLoaded("parent"));

  RunFrames(3);

  EXPECT_FALSE(IsLoaded("parent"));
  EXPECT_TRUE(IsLoaded("child"));
}

TEST_F(BundlePool, ExpiryWaitsForItsStartThenFreesFiveIdleBundlesAPass) {
  for (int number = 0; number < 8; ++number) {
    m_folder.AddText(ToText(number));
    Load(ToText(number));
  }
  RunSeconds(30);
  Load("child");
  m_pool.StartAutoExpire();

  // Pairs of seconds to run and bundles left, the times adding up. Nine are loaded at first. By
  // 10.2 seconds a pass has freed five, 9 - 5 = 4, and by 10.7 the other three numbered ones are
  // gone. Child was loaded 30 seconds after them and lasts beyond 19.7 seconds, but not to 20.7.
  const std::pair<double, int> loadedAfter[] = {{9.9, 9}, {0.3, 4}, {0.5, 1}, {9, 1}, {1, 0}};
  for (const auto& [seconds, loaded] : loadedAfter) {
    RunSeconds(seconds);
    EXPECT_EQ(LoadedBesideShaders(), loaded);
  }
}

}  // namespace
}  // namespace TzGame
