/*
 * Holds loaded assets by path in two pools, one whose entries can run out and one whose entries
 * stay. The registered rules decide how many instances of a template may be parked, and the
 * persist fragments decide which pool an asset belongs to. Each hit renews an entry's time. A
 * periodic check drops the entries that have run out, together with their parked instances, unless
 * an instance is still in use.
 */
#include "QorGameLib/cache/XResCacheMgr.h"

#include <algorithm>

#include "Engine/Frame/Clock.h"
#include "GameBase/BBehaviourSingleton.h"
#include "GameBase/BTimerTick.h"
#include "QorGameLib/cache/XGoPoolMgr.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

constexpr float kExpiryIntervalSeconds = 1;
constexpr int kPersistentPoolSize = 30;

class XResCacheBehaveCaller : public BBehaviourSingleton<XResCacheBehaveCaller> {
 public:
  static constexpr std::string_view kTypeName = "XResCacheBehaveCaller";

  void OnUpdate() override { m_tickCheckExpire.OnUpdate(); }

 private:
  BTimerTick m_tickCheckExpire{kExpiryIntervalSeconds, [] { XResCacheMgr::Instance().CheckExpireCache(); }};
};

bool HasRunOut(const ResCacheData& entry) {
  // With a time of 60, an entry last used at 100 has run out once the clock is past 160.
  return entry.cacheExpireTime > 0 && Clock::Now() > entry.cacheRefreshTime + entry.cacheExpireTime;
}

}  // namespace

XResCacheMgr::XResCacheMgr() {
  // Outside play no caller is brought up here, so nothing drives the expiry check.
  if (Clock::IsPlaying()) XResCacheBehaveCaller::Instance();
}

void XResCacheMgr::RegPersistResPath(const std::vector<std::string>& fragments) {
  m_needPersistResList.insert(m_needPersistResList.end(), fragments.begin(), fragments.end());
}

const ResourceCacheConfig* XResCacheMgr::IsNeedCache(const std::string& resPath) const {
  for (const ResourceCacheConfig& config : m_needCacheResList) {
    // The pointer leads into the vector, so it must not be kept across the registration of another
    // rule.
    if (!config.m_resPath.empty() && resPath.starts_with(config.m_resPath)) return &config;
  }
  static const ResourceCacheConfig persistent{.m_resPath = {}, .m_maxPoolCnt = kPersistentPoolSize};
  // Reached when no prefix matched. A path that is in both lists therefore takes its pool size
  // from the cache list.
  return IsNeedPersist(resPath) ? &persistent : nullptr;
}

bool XResCacheMgr::IsNeedPersist(const std::string& resPath) const {
  return std::any_of(m_needPersistResList.begin(), m_needPersistResList.end(),
                     [&](const std::string& fragment) { return Contains(resPath, fragment); });
}

int XResCacheMgr::GetMaxGoPoolCnt(const std::string& resPath) const {
  const ResourceCacheConfig* config = IsNeedCache(resPath);
  return config ? config->m_maxPoolCnt : 0;
}

const ResCacheData* XResCacheMgr::GetCacheData(const std::string& resPath) {
  ResCacheData* entry = m_cachePool.Find(resPath);
  if (!entry) entry = m_persistCachePool.Find(resPath);
  if (entry) entry->cacheRefreshTime = Clock::Now();
  return entry;
}

bool XResCacheMgr::IsResourceCached(const std::string& resPath) const {
  return m_cachePool.Contains(resPath) || m_persistCachePool.Contains(resPath);
}

bool XResCacheMgr::AddCache(const std::string& resPath, const Asset& obj, LoadFromType loadFromType, int cacheTime) {
  if (!obj) {
    BLogger::Info("add cache failed, resPath: {0}", resPath);
    return false;
  }
  const bool persists = IsNeedPersist(resPath);
  if (const ResCacheData* limited = m_cachePool.Find(resPath); limited && persists) {
    // Copied before the removal, because the pointer leads into the pool that loses the entry.
    m_persistCachePool.Add(resPath, *limited);
    m_cachePool.Remove(resPath);
  } else if (!IsResourceCached(resPath) && !PauseCache) {
    (persists ? m_persistCachePool : m_cachePool).Add(resPath, {obj, loadFromType, Clock::Now(), cacheTime});
  }
  // Also the result when the cache is paused and nothing was stored.
  return true;
}

void XResCacheMgr::CheckExpireCache() {
  std::vector<std::string> expired;
  for (auto& [resPath, entry] : m_cachePool) {
    if (!HasRunOut(entry)) continue;
    if (XGoPoolMgr::Instance().IsNeedAutoFree(resPath)) {
      expired.push_back(resPath);
    } else {
      // An instance is still out, so the full idle time starts again from now.
      entry.cacheRefreshTime = Clock::Now();
    }
  }
  // Removal waits until the loop above is done, since it would disturb the iteration.
  for (const std::string& resPath : expired) {
    // The template goes first, so that a Recycle called while the instances are destroyed finds
    // the path uncached and parks nothing.
    RemoveCache(resPath);
    XGoPoolMgr::Instance().FreeGoByResPath(resPath);
  }
}

}  // namespace TzGame
