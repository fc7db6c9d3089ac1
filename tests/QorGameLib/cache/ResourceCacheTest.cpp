/*
 * Checks which loaded assets the resource cache keeps and for how long, as told by two
 * configuration lists. The fixture mounts builtin assets, among them the lists themselves, and
 * then has the lists read, so they must be in place before that call. Tests load assets, let time
 * pass or empty the cache, and ask what is still held.
 */
#include <gmock/gmock.h>

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Assets/TextAsset.h"
#include "GameBase/GameCoreConfig.h"
#include "QorGameLib/XResource.h"
#include "QorGameLib/cache/CacheLists.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "QorProtoBase/BAsyncOper.h"
#include "Support/Engine/LogCapture.h"
#include "Support/QorGameLib/BundleFolder.h"

namespace TzGame {
namespace {

class ResourceCache : public testing::Test {
 protected:
  ResourceCache() {
    m_folder.AddText("timed");
    m_folder.Mount();
    // Makes loads come from the builtin assets; one test switches to bundles, for which timed
    // exists as well.
    GameCoreConfig::UseAssetBundle = false;
    // Entries match by part of a path and the first match wins: timed gets 5 seconds and a pool of
    // 2 from "time", not 99 from its own later entry. The first entry names no asset, and the time
    // of forever is no number, so that asset is kept without a time limit.
    AddBuiltin("Config/CacheConfig/need_cache_list", R"([{"time": 99}, {"asset": "time", "time": 5, "poolcnt": 2},
        {"asset": "timed", "time": 99}, {"asset": "forever", "time": "x"}, 7, {"asset": "plain"}])");
    // Whatever contains "keep" is persistent. Neither mention of plain takes effect: here it
    // follows an empty line, in the other list the bare 7.
    AddBuiltin("Config/CacheConfig/need_persist_list", "keep\n\nplain");
    for (const char* path : {"timed", "timed_keep", "forever", "x_keep", "plain"}) AddBuiltin(path, path);
    ReadResourceCacheConfig();
  }

  static void AddBuiltin(const std::string& path, std::string_view text) {
    BuiltinAssets::Mount({{path + ".txt", {path}, ToBytes(text)}});
  }
  static void Load(const std::string& path) { EXPECT_TRUE(XResource::LoadAsset<TextAsset>(path)) << path; }

  BundleFolder m_folder;
  LogCapture m_log;
  XResCacheMgr& m_cache = XResCacheMgr::Instance();
};

TEST_F(ResourceCache, TheListsDecideWhatIsKeptAndForHowLong) {
  const struct {
    const char* path;
    int poolSize;
    bool keptAtFirst, keptWhenIdle, keptWhenEmptied;
  } cases[] = {
      {"timed", 2, true, false, false}, {"timed_keep", 2, true, true, true}, {"forever", 0, true, true, false},
      {"x_keep", 30, true, true, true}, {"plain", 0, false, false, false},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.path);
    Load(expected.path);
    EXPECT_EQ(m_cache.GetMaxGoPoolCnt(expected.path), expected.poolSize);
    EXPECT_EQ(m_cache.IsResourceCached(expected.path), expected.keptAtFirst);
    // Seven seconds exceed the five allowed by the "time" entry.
    RunSeconds(7);
    EXPECT_EQ(m_cache.IsResourceCached(expected.path), expected.keptWhenIdle);
    XResource::FreeAllCacheAndGo();
    EXPECT_EQ(m_cache.IsResourceCached(expected.path), expected.keptWhenEmptied);
  }
  EXPECT_TRUE(m_log.Has("key: time convert type String to Int64 failed"));
  EXPECT_TRUE(m_log.Has("LoadCacheAndTimeConfig failed: Config/CacheConfig/need_cache_list"));
}

TEST_F(ResourceCache, APausedCacheStillAnswersButTakesNothingNew) {
  Load("timed");
  XResource::PauseAllCache();
  RunSeconds(4);
  // Eight seconds pass in all, more than the five allowed, but only four after this second load.
  Load("timed");
  Load("forever");
  RunSeconds(4);

  EXPECT_TRUE(m_cache.IsResourceCached("timed"));
  // The asset forever would normally be kept, but it was first loaded during the pause.
  EXPECT_EQ(m_cache.GetCacheCount(), 1);
}

TEST_F(ResourceCache, AResultThatCameTooLateIsDroppedAndCachedOnlyFromBundles) {
  for (const bool fromBundles : {false, true}) {
    GameCoreConfig::UseAssetBundle = fromBundles;
    BAsyncOper oper;
    const AssetLoaded unwanted = [](const Asset&) { ADD_FAILURE(); };
    XResource::LoadAsync("timed", AssetType::Any(), unwanted, &oper);
    // Lets the load begin, so that the cancellation meets a load under way.
    RunFrames(1);
    oper.Cancel();
    RunFrames(5);
    EXPECT_EQ(m_cache.IsResourceCached("timed"), fromBundles);
  }
  EXPECT_TRUE(m_log.Has("curr operation is cancel: timed"));
}

TEST_F(ResourceCache, AnAsynchronousHitCallsBackAtOnce) {
  int answers = 0;
  const AssetLoaded count = [&](const Asset& asset) { answers += asset ? 1 : 0; };
  XResource::LoadAsync("timed", AssetType::Of<TextAsset>(), count, nullptr);
  // The asset is a text, so asking for a scene object gives an empty answer, which does not count.
  XResource::LoadAsync("forever", AssetType::Of<SceneObject>(), count, nullptr);
  RunFrames(5);
  EXPECT_EQ(answers, 1);

  // The long path is reduced to timed, which is already cached, so the callback runs before the
  // call returns and no frame is needed.
  XResource::LoadAsync("Assets/Resources/timed.txt", AssetType::Any(), count, nullptr);
  EXPECT_EQ(answers, 2);
}

}  // namespace
}  // namespace TzGame
