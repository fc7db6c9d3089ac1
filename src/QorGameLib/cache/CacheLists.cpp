/*
 * Feeds the resource cache its rules from two text assets. The first is a JSON array whose objects
 * become cache entries one by one; the second is a list of path fragments that is registered in
 * one go. A failure in the first does not keep the second from being applied.
 */
#include "QorGameLib/cache/CacheLists.h"

#include "Engine/Assets/TextAsset.h"
#include "QorGameLib/XResource.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

constexpr const char* kCacheListPath = "Config/CacheConfig/need_cache_list";
constexpr const char* kPersistListPath = "Config/CacheConfig/need_persist_list";

// The entries before a faulty one stay.
bool LoadCacheAndTimeConfig(std::string_view configText) {
  const std::optional<JsonValue> list = JsonValue::Parse(configText);
  // Valid JSON that is no array, such as a single object, is refused here too and registers
  // nothing.
  if (!list || !list->IsArray()) {
    BLogger::Error("parse depends json error");
    return false;
  }
  for (const JsonValue& entry : list->Items()) {
    if (!entry.IsObject()) {
      BLogger::Error("LoadCacheAndTimeConfig failed: {0} is no object", entry.Dump());
      return false;
    }
    // Order in the list counts: the cache takes the first entry whose prefix matches, so a narrow
    // prefix has to stand before a wider one that covers it.
    XResCacheMgr::Instance().RegCacheResPath(
        {.m_resPath = AssetBundleUtil::ReadJsonKey<std::string>(entry, "asset"),
         .m_cacheTime = static_cast<int>(AssetBundleUtil::ReadJsonKey<int64_t>(entry, "time")),
         .m_maxPoolCnt = static_cast<int>(AssetBundleUtil::ReadJsonKey<int64_t>(entry, "poolcnt"))});
  }
  return true;
}

}  // namespace

void ReadResourceCacheConfig() {
  const std::shared_ptr<const TextAsset> cacheList = XResource::LoadAsset<TextAsset>(kCacheListPath);
  const std::shared_ptr<const TextAsset> persistList = XResource::LoadAsset<TextAsset>(kPersistListPath);

  if (!cacheList) {
    BLogger::Error("read need cache resource list config failed");
  } else if (!LoadCacheAndTimeConfig(cacheList->Text())) {
    BLogger::Warning("LoadCacheAndTimeConfig failed: {0}", kCacheListPath);
  }

  // What the first list has registered stays in force.
  if (!persistList) return BLogger::Error("read need persist resource list config failed");
  const std::vector<std::string> fragments = AssetBundleUtil::ReadTextStringList(persistList->bytes);
  XResCacheMgr::Instance().RegPersistResPath(fragments);
  BLogger::Info("register need persist res list: {0}", fragments.size());
}

}  // namespace TzGame
