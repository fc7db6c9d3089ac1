/*
 * Measures reading the bundle index and loading one asset in three states: with its bundles
 * unloaded, with them loaded already, and through the resource cache. Each benchmark calls Install
 * before its loop, which builds the folder of bundles once a process. The pool and the cache are
 * singletons that keep their state between rounds, so the benchmark that wants unloaded bundles
 * has to unload them itself.
 */
#include <benchmark/benchmark.h>

#include "Engine/Io/Digest.h"
#include "QorGameLib/XResource.h"
#include "QorGameLib/bundle/AssetBundleDepend.h"
#include "QorGameLib/bundle/AssetBundlePool.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "QorProtoBase/BLogger.h"
#include "Support/QorGameLib/BundleFolder.h"

namespace TzGame {
namespace {

constexpr int kBundleCount = 2'000;
constexpr int kAssetsPerBundle = 10;
constexpr size_t kAssetBytes = 16 * 1024;

// The remainder closes the dependencies into a ring: bundle 1,999 depends on 0, 1 and 2, so no
// index entry names a bundle that is not listed.
std::string BundleKey(int bundle) { return Format("effect_group{0}", bundle % kBundleCount); }

// An index of 20,000 assets in which every bundle has three dependencies, and four real bundles: "main" and its three.
class Installation {
 public:
  Installation() {
    JsonValue resources;
    for (int bundle = 0; bundle < kBundleCount; ++bundle) {
      // Each key holds the list of its asset names, such as "effect_group0" with
      // "effect_group0_item0" to "effect_group0_item9".
      JsonValue& assets = resources.Set(BundleKey(bundle), JsonValue::Array());
      for (int asset = 0; asset < kAssetsPerBundle; ++asset)
        assets.Append(Format("{0}_item{1}", BundleKey(bundle), asset));
      m_folder.AddText(BundleKey(bundle), {BundleKey(bundle + 1), BundleKey(bundle + 2), BundleKey(bundle + 3)});
    }
    m_folder.Write("resources.bytes", resources.Dump());
    m_folder.AddText("main", {"first", "second", "third"});
    for (const std::string key : {"main", "first", "second", "third"}) {
      // Random content leaves compression nothing to gain, so each asset keeps its size of 16 KB.
      m_folder.AddBundle(key, {{key + ".bytes", {key}, Digest::RandomBytes(kAssetBytes)}});
    }
    // Comes after the index and all bundles have been written.
    m_folder.Mount();
    BLogger::SetLevel(0);
  }

 private:
  BundleFolder m_folder;
};

// A static local is built by the first call alone and lives until the process ends, so the folder
// outlasts every benchmark that reads it.
void Install() { static const Installation installation; }

void LoadMain(benchmark::State& state) {
  if (!XResource::LoadAsset("main", AssetType::Any(), WhenMissing::Log)) state.SkipWithError("the asset is missing");
}

void ReadIndexOf20000Assets(benchmark::State& state) {
  Install();
  for ([[maybe_unused]] auto round : state) {
    const AssetBundleDepend index;
    benchmark::DoNotOptimize(&index);
  }
}
BENCHMARK(ReadIndexOf20000Assets)->Unit(benchmark::kMillisecond);

void LoadWithThreeDependenciesFirst(benchmark::State& state) {
  Install();
  for ([[maybe_unused]] auto round : state) {
    // Unloading is inside the loop, so its time counts as well. It works because LoadMain keeps no
    // hold on the asset it has loaded.
    AssetBundlePool::Instance().UnloadAllUnused(NeverExpireBundles::Keep);
    LoadMain(state);
  }
}
BENCHMARK(LoadWithThreeDependenciesFirst)->Unit(benchmark::kMicrosecond);

void LoadWithThreeDependenciesAgain(benchmark::State& state) {
  Install();
  // Only the first round may have to load the bundles; nothing unloads them between rounds.
  for ([[maybe_unused]] auto round : state) LoadMain(state);
}
BENCHMARK(LoadWithThreeDependenciesAgain)->Unit(benchmark::kMicrosecond);

// Last, because the cache list can only grow.
void LoadFromTheCache(benchmark::State& state) {
  Install();
  // Registered before the first load, so that the asset can enter the cache in the first round and
  // later rounds find it there.
  XResCacheMgr::Instance().RegCacheResPath({.m_resPath = "main"});
  for ([[maybe_unused]] auto round : state) LoadMain(state);
}
BENCHMARK(LoadFromTheCache);

}  // namespace
}  // namespace TzGame
