// Keeps the assets that the cache lists name: some until they have been idle for their time, some for the whole run.
#pragma once

#include "Engine/Assets/Asset.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/OrderedMap.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

enum class LoadFromType { FROM_ASSETBUNDLE = 1, FROM_RESOURCE = 2 };

struct ResCacheData {
  Asset obj;
  LoadFromType loadFromType = LoadFromType::FROM_RESOURCE;
  double cacheRefreshTime = 0;
  // Idle seconds; 0 or less never expires.
  int cacheExpireTime = 0;
};

// One entry of the cache list.
struct ResourceCacheConfig {
  // A prefix of resource paths; an empty one never matches.
  std::string m_resPath;
  int m_cacheTime = 0;
  // How many instances of each template may be parked.
  int m_maxPoolCnt = 0;
};

// Paths are used exactly as callers pass them.
class XResCacheMgr : public Singleton<XResCacheMgr> {
 public:
  using Pool = OrderedMap<std::string, ResCacheData>;

  // While paused, no new entry is made.
  bool PauseCache = false;

  XResCacheMgr();

  // Both only append.
  void RegCacheResPath(ResourceCacheConfig config) { m_needCacheResList.push_back(std::move(config)); }
  void RegPersistResPath(const std::vector<std::string>& fragments);

  // The first entry of the cache list that matches; else a fixed one for paths of the persist list; else null.
  const ResourceCacheConfig* IsNeedCache(const std::string& resPath) const;
  // Whether a fragment of the persist list occurs anywhere in the path.
  bool IsNeedPersist(const std::string& resPath) const;
  int GetMaxGoPoolCnt(const std::string& resPath) const;

  // A hit starts the entry's idle time anew.
  const ResCacheData* GetCacheData(const std::string& resPath);
  bool IsResourceCached(const std::string& resPath) const;
  // False only for an empty asset. An entry that exists stays, but moves to the persistent pool if it belongs there.
  bool AddCache(const std::string& resPath, const Asset& obj, LoadFromType loadFromType, int cacheTime);

  // These three leave the persistent pool alone.
  void RemoveCache(const std::string& resPath) { m_cachePool.Remove(resPath); }
  void RemoveAllCache() { m_cachePool.Clear(); }
  // Runs once a second. A template stays for as long as instances of it are in use.
  void CheckExpireCache();

  const Pool& CachePoolAllData() const { return m_cachePool; }
  const Pool& PersistPoolAllData() const { return m_persistCachePool; }
  int GetCacheCount() const { return static_cast<int>(m_cachePool.size() + m_persistCachePool.size()); }

 private:
  Pool m_cachePool;
  Pool m_persistCachePool;
  std::vector<ResourceCacheConfig> m_needCacheResList;
  std::vector<std::string> m_needPersistResList;
};

}  // namespace TzGame
