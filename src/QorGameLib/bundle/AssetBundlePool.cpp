/*
 * Keeps bundles alive by counting references and frees them in steps. A bundle enters through
 * BindAssetsToPool, which adds it to the open load frames; closing a frame makes its bundles
 * reference their dependencies and then drops the frame's own references. When a count falls below
 * one, DecRef lists the bundle as unused, unless it is persistent. UnloadAllUnused and the routine
 * CortCheckExpire free from that list, and each freed bundle gives back its references, which may
 * put its dependencies on the list in turn. PushAbStack and PopAbStatck must be paired, because
 * expiry rests while a frame is open.
 */
#include "QorGameLib/bundle/AssetBundlePool.h"

#include <algorithm>

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Frame/Clock.h"
#include "QorGameLib/bundle/AssetBundleDepend.h"
#include "QorGameLib/bundle/AssetBundleLoader.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

std::string ReadableName(const std::string& key) { return AssetBundleLoader::Instance().MapMd5Name(key); }

}  // namespace

// Time runs from the last lookup or binding, not from the last release: a bundle looked up at 100
// has expired after 120. One that was held longer than that without a lookup has expired as soon
// as it is released.
bool AssetBundlePool::AssetBundleInfo::HasExpired() const {
  return Clock::Now() > m_refreshTime + AssetBundlePoolConfig::AutoFreeAssetBundleExpireTime;
}

// The caller's pointer keeps the bundle object alive but is not counted as a reference, so the
// pool may still drop its entry.
std::shared_ptr<AssetBundle> AssetBundlePool::TryGetAssetBundle(const std::string& key) {
  AssetBundleInfo* info = Find(key);
  if (!info) return nullptr;
  info->m_refreshTime = Clock::Now();
  return info->m_assetBundle;
}

// Binding a loaded key again adds no reference; it renews the refresh time and can make the bundle
// persistent, but never takes that away.
void AssetBundlePool::BindAssetsToPool(const std::string& key, std::shared_ptr<AssetBundle> bundle, Persist persist) {
  if (!bundle) return BLogger::Warning("BindAssetsToPool failed. AssetBundle is null, abPath: {0}", key);
  const auto [entry, isNew] = m_allAssetBundle.try_emplace(key);
  AssetBundleInfo& info = entry->second;
  if (isNew) {
    info.m_assetBundle = std::move(bundle);
    // The entry is already in the map here, as it must be: BindAbToStack and AddRef look the
    // bundle up by its key.
    BindAbToStack(key);
    if (AssetBundleDepend::Instance().IsNeverExpireAb(key)) {
      // This extra reference keeps the count above zero until DropNeverExpireRefs gives it back,
      // and the list records to whom it is owed.
      AddRef(key);
      m_neverExpireAssetBundleList.push_back(key);
    }
  } else {
    BLogger::Assert(info.m_assetBundle == bundle);
  }
  info.m_refreshTime = Clock::Now();
  if (persist == Persist::Yes || IsNeedPersistAb(key)) info.m_persist = true;
}

bool AssetBundlePool::AddRef(const std::string& key) {
  AssetBundleInfo* info = Find(key);
  if (!info) {
    BLogger::Warning("Add refer failed, find abpath error: {0}", key);
    return false;
  }
  ++info->m_refCnt;
  // The unused list must not keep a bundle that is in use, or the unloading passes would come upon
  // it and warn.
  m_unusedRefAbSet.Remove(key);
  return true;
}

// Frees nothing itself; it only lists the bundle as unused, so a count may touch zero and rise
// again without harm. A key that is not loaded is ignored.
void AssetBundlePool::DecRef(const std::string& key) {
  AssetBundleInfo* info = Find(key);
  if (!info) return;
  if (--info->m_refCnt < 0) {
    BLogger::Warning("DecRef failed, AbPath: {0}", key);
    BLogger::Assert(false, "asset:{0} refCnt:{1}", key, info->m_refCnt);
  }
  if (info->IsUnused()) m_unusedRefAbSet.Add(key, {});
}

void AssetBundlePool::PushAbStack() { m_abAllocStack.emplace_back(); }

// Each open frame takes one reference of its own, and only once per key, to match the single
// DecRef when it closes. With two frames open, a new bundle starts with a count of 2.
void AssetBundlePool::BindAbToStack(const std::string& key) {
  if (m_abAllocStack.empty()) BLogger::Warning("there is no stack in loading");
  for (std::vector<std::string>& frame : m_abAllocStack) {
    if (std::find(frame.begin(), frame.end(), key) != frame.end()) continue;
    frame.push_back(key);
    AddRef(key);
  }
}

void AssetBundlePool::PopAbStatck() {
  if (m_abAllocStack.empty()) return BLogger::Warning("AssetBundlePool PopAbStatck failed");
  const std::vector<std::string> frame = std::move(m_abAllocStack.back());
  m_abAllocStack.pop_back();
  for (const std::string& key : frame) {
    if (AssetBundleInfo* info = Find(key)) {
      // Say ui needs common and the frame holds both, each with a count of 1. For ui, common rises
      // to 2 and ui falls to 0, so ui is listed as unused; for common the frame's reference goes,
      // and the 1 that is left belongs to ui.
      RefToAllDependAb(key, *info);
      DecRef(key);
    } else {
      BLogger::Warning("PopAbStatck faield, get asetbundle failed: {0}", ReadableName(key));
    }
  }
}

// Changes no loaded bundle by itself: one that is already in the pool becomes persistent only when
// it is bound again.
void AssetBundlePool::RegPersistAssetBundlePath(const std::vector<std::string>& keys) {
  for (const std::string& key : keys) {
    const std::vector<std::string>& all = AssetBundleDepend::Instance().GetAssetAllDeps(key);
    m_mapNeedPersistPath.insert(all.begin(), all.end());
  }
}

// Compares by prefix, so the entry "ui_main" also covers "ui_main_btn". An empty entry would cover
// every key.
bool AssetBundlePool::IsNeedPersistAb(const std::string& key) const {
  return std::any_of(m_mapNeedPersistPath.begin(), m_mapNeedPersistPath.end(),
                     [&](const std::string& entry) { return key.starts_with(entry); });
}

void AssetBundlePool::MarkAssetBundleDependLoad(const std::string& key) {
  if (AssetBundleInfo* info = Find(key); info && IsNeedPersistAb(key)) info->m_persistAndLoadAllDep = true;
}

bool AssetBundlePool::IsAssetBundleDependLoad(const std::string& key) const {
  const AssetBundleInfo* info = Find(key);
  return info && info->m_persistAndLoadAllDep;
}

void AssetBundlePool::UnloadAllUnused(NeverExpireBundles neverExpire) {
  const double startTime = Clock::Real();
  const int countBefore = GetAllAssetBundleCount();
  if (neverExpire == NeverExpireBundles::Unload) DropNeverExpireRefs();
  // Freeing a bundle may leave its dependencies unused.
  while (!m_unusedRefAbSet.empty()) {
    // Freeing changes the unused list, so each round works on a batch taken out of it. If ui needs
    // common and common needs font, with no other holders, the rounds free ui, then common, then
    // font. Expiry time plays no part here.
    for (const auto& entry : std::exchange(m_unusedRefAbSet, {})) {
      const AssetBundleInfo* info = Find(entry.first);
      if (info && !info->IsUnused()) {
        BLogger::Warning("ab is used, maybe bug: {0}", ReadableName(entry.first));
      } else {
        FreeAssetBundle(entry.first);
      }
    }
  }
  BLogger::Info("unload unused bundles used time: {0}, abCount[{1}]", static_cast<float>(Clock::Real() - startTime),
                countBefore - GetAllAssetBundleCount());
}

void AssetBundlePool::UnloadBinAssetBundle(const std::string& key) {
  if (!Find(key)) return;
  m_waitUnloadAbList.push_back(key);
  // Shared by all waiting keys: a request made in frame 500 keeps the whole list from being freed
  // in that frame.
  m_unloadWaitLastFrame = Clock::FrameCount();
}

void AssetBundlePool::ForceUnloadBinAssetBundle(const std::string& key) { FreeAssetBundle(key); }

void AssetBundlePool::ForceUnloadAll() {
  DropNeverExpireRefs();
  std::vector<std::string> keys;
  // The keys are copied first because freeing removes entries from the map that is being walked.
  for (const auto& entry : m_allAssetBundle) keys.push_back(entry.first);
  for (const std::string& key : keys) {
    if (key != AssetBundleUtil::GetShaderBundlePath()) FreeAssetBundle(key);
  }
}

void AssetBundlePool::StartAutoExpire() { m_startAutoExpireTime = Clock::Now(); }

std::optional<int> AssetBundlePool::GetRefCnt(const std::string& key) const {
  const AssetBundleInfo* info = Find(key);
  return info ? std::optional(info->m_refCnt) : std::nullopt;
}

std::vector<std::string> AssetBundlePool::GetAllPersistAssetBundle() const {
  std::vector<std::string> keys;
  for (const auto& [key, info] : m_allAssetBundle) {
    if (info.m_persist) keys.push_back(key);
  }
  // The map has no fixed order; sorting makes the result the same for the same set of bundles.
  std::sort(keys.begin(), keys.end());
  return keys;
}

AssetBundlePoolStat AssetBundlePool::GetStat() const {
  const AssetBundleLoader& loader = AssetBundleLoader::Instance();
  return {.assetBundleCount = GetAllAssetBundleCount(),
          .noClearnAssetBundleCout = static_cast<int>(GetAllPersistAssetBundle().size()),
          .asyncLoadTaskCount = loader.GetAsyncLoadingTaskCount(),
          .loadingResourceCount = loader.GetAsyncLoadingResourceCount(),
          .templateCacheCount = XResCacheMgr::Instance().GetCacheCount(),
          .abLoadingStackCount = static_cast<int>(m_abAllocStack.size()),
          .abUnusedCount = static_cast<int>(m_unusedRefAbSet.size())};
}

void AssetBundlePool::OnStart() { StartRoutine(CortCheckExpire()); }

const AssetBundlePool::AssetBundleInfo* AssetBundlePool::Find(const std::string& key) const {
  return FindIn(m_allAssetBundle, key);
}

AssetBundlePool::AssetBundleInfo* AssetBundlePool::Find(const std::string& key) {
  // Casting const away is allowed because this overload runs only on a pool that is not const.
  return const_cast<AssetBundleInfo*>(std::as_const(*this).Find(key));
}

// Runs once per loaded bundle; the empty list is set first, so that even a bundle without
// dependencies counts as done. Only references that were really taken are noted, so freeing gives
// back exactly those. A bundle that referenced itself could never become unused, hence the test
// against its own key.
void AssetBundlePool::RefToAllDependAb(const std::string& key, AssetBundleInfo& info) {
  if (info.m_heldDependencies) return;
  info.m_heldDependencies.emplace();
  for (const std::string& dependency : AssetBundleDepend::Instance().GetAssetDeps(key)) {
    if (dependency != key && AddRef(dependency)) info.m_heldDependencies->push_back(dependency);
  }
}

// Does not ask whether the bundle is in use; callers that care must check first. The entry leaves
// the map before its dependencies are released, so lookups no longer find it, and the pool's
// pointer to the bundle goes when the function ends.
void AssetBundlePool::FreeAssetBundle(const std::string& key) {
  const auto freed = m_allAssetBundle.extract(key);
  if (!freed) return;
  m_unusedRefAbSet.Remove(key);
  if (const auto& held = freed.mapped().m_heldDependencies) {
    for (const std::string& dependency : *held) DecRef(dependency);
  }
  if (freed.mapped().m_refCnt < 1) return;

  // Freed by force: its holders must not later give their references back to a newly loaded copy.
  std::erase(m_neverExpireAssetBundleList, key);
  for (auto& [holderKey, holder] : m_allAssetBundle) {
    if (holder.m_heldDependencies) std::erase(*holder.m_heldDependencies, key);
  }
}

void AssetBundlePool::DropNeverExpireRefs() {
  // The list is emptied before the references are returned, so none is given back twice.
  for (const std::string& key : std::exchange(m_neverExpireAssetBundleList, {})) DecRef(key);
}

// Requested unloads are handled first, then expiry. After an expiry pass the routine sleeps for
// the interval, and requests made meanwhile wait until it wakes.
Routine AssetBundlePool::CortCheckExpire() {
  co_await NextFrame();
  for (;;) {
    if (Clock::FrameCount() != m_unloadWaitLastFrame) BatFreeWaitUnloadAb();
    if (MayExpireNow()) {
      FreeSomeOf(CollectExpired());
      co_await Seconds(AssetBundlePoolConfig::AutoCheckFreeAssetBundleInterval);
    } else {
      co_await NextFrame();
    }
  }
}

void AssetBundlePool::BatFreeWaitUnloadAb() {
  const std::vector<std::string> keys = std::exchange(m_waitUnloadAbList, {});
  // Goes from the newest request to the oldest. With common requested before ui, which needs it,
  // ui goes first and releases common, which can then be freed in the same pass. A bundle still in
  // use is dropped from the list and not tried again.
  for (auto key = keys.rbegin(); key != keys.rend(); ++key) {
    if (const AssetBundleInfo* info = Find(*key); info && info->IsUnused()) FreeAssetBundle(*key);
  }
}

// With a start at 30, passes may begin at 40. They also need an idle loader and no open frame, so
// that bundles are not freed in the middle of a load.
bool AssetBundlePool::MayExpireNow() const {
  // A start within the program's first second counts as none.
  return m_startAutoExpireTime > 1 &&
         Clock::Now() >= m_startAutoExpireTime + AssetBundlePoolConfig::kQuietAfterStartSeconds &&
         !AssetBundleLoader::Instance().IsHaveLoadingTask() && m_abAllocStack.empty();
}

// Only gathers keys, since freeing would change the list during the walk.
std::vector<std::string> AssetBundlePool::CollectExpired() const {
  std::vector<std::string> candidates;
  for (const auto& entry : m_unusedRefAbSet) {
    const AssetBundleInfo* info = Find(entry.first);
    if (info && info->m_refCnt > 0) {
      BLogger::Warning("Assetbundle has refer num , but in unused list: {0}", ReadableName(entry.first));
    } else if (info && info->HasExpired()) {
      candidates.push_back(entry.first);
    }
  }
  return candidates;
}

void AssetBundlePool::FreeSomeOf(const std::vector<std::string>& candidates) {
  const double deadline = Clock::Real() + AssetBundlePoolConfig::AutoFreeMaxDurOnce;
  // With 12 candidates this gives 5, and fewer are freed if the time runs out first. The rest stay
  // on the unused list for a later pass.
  const size_t count = std::min(candidates.size(), AssetBundlePoolConfig::AutoFreeMaxFreeAssetOnce + 1);
  for (size_t i = 0; i < count && Clock::Real() < deadline; ++i) {
    const std::string& key = candidates[i];
    const AssetBundleInfo* info = Find(key);
    if (!info) return BLogger::Info("CortLoadAllForUnload faield, abInfo[{0}]", ReadableName(key));
    if (!info->IsUnused()) {
      // Ends the whole pass instead of skipping the one bundle; the next pass collects its
      // candidates anew.
      return BLogger::Info("CortCheckExpire faield, abInfo[{0}] is used again, cancel this unload", ReadableName(key));
    }
    FreeAssetBundle(key);
  }
}

}  // namespace TzGame
