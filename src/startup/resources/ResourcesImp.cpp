/*
 * Passes the resource interface on to the parts that do the work: XResource for objects and
 * assets, XGoPoolMgr and XResCacheMgr for the object pool and cache counts, AssetBundlePool for
 * bundles, and ReadStreamAsset for stream files. The class holds no state; its settings go to
 * shared statics and singletons, so they also hold for code that uses those directly. Calls to the
 * bundle pool ask IsUseAssetBundle first.
 */
#include "startup/resources/ResourcesImp.h"

#include "GameBase/GameCoreConfig.h"
#include "QorGameLib/XResource.h"
#include "QorGameLib/bundle/AssetBundlePool.h"
#include "QorGameLib/cache/CacheLists.h"
#include "QorGameLib/cache/XGoPoolMgr.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "startup/resources/StreamAssets.h"

namespace TzGame {

void ResourcesImp::DestroyObject(SceneObject* object) { XResource::FreeObject(object); }

void ResourcesImp::DestroyObject(SceneObject* object, float delaySeconds) {
  XResource::FreeObject(object, delaySeconds);
}

std::shared_ptr<const Shader> ResourcesImp::FindShader(const std::string& name) { return XResource::FindShader(name); }

SceneObject* ResourcesImp::AllocObject(const std::string& resPath, const InstanceStart& start) {
  return XResource::AllocOrNewInstanceGo(resPath, start);
}

void ResourcesImp::AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, const InstanceStart& start,
                                    const BAsyncOper* oper) {
  XResource::AllocOrNewInstanceGoAsync(resPath, onLoaded, start, oper);
}

std::optional<Bytes> ResourcesImp::LoadStreamAsset(const std::string& path, WhenMissing whenMissing) {
  return ReadStreamAsset(path, whenMissing);
}

Asset ResourcesImp::LoadResourceAsset(const std::string& path, AssetType type, WhenMissing whenMissing) {
  return XResource::LoadAsset(path, type, whenMissing);
}

void ResourcesImp::LoadResourceAssetAsync(const std::string& path, AssetType type, AssetLoaded onLoaded,
                                          const BAsyncOper* oper) {
  XResource::LoadAsync(path, type, onLoaded, oper);
}

void ResourcesImp::PreloadResourceAssetAsync(const std::string& path, Delegate<void()> onLoaded,
                                             const BAsyncOper* oper) {
  // The asset is dropped, and onLoaded runs whenever the load calls back, whether or not the asset
  // is valid. The delegate is captured by copy because the load can finish after this method has
  // returned.
  const auto dropAsset = [onLoaded](const Asset&) { onLoaded(); };
  LoadResourceAssetAsync(path, AssetType::Any(), dropAsset, oper);
}

void ResourcesImp::PreloadResourceAsset(const std::string& path) {
  // The returned asset is dropped here, so the call helps only as far as the layers below keep
  // what they loaded.
  LoadResourceAsset(path, AssetType::Any(), WhenMissing::Silent);
}

void ResourcesImp::InitCacheConfig() { ReadResourceCacheConfig(); }

// The limit lives in GameCoreConfig, so GetMaxResourceLoadNum also sees a value that other code
// has set there.
void ResourcesImp::SetMaxResourceLoadNum(int count) { GameCoreConfig::ResourceMaxAsyncLoadNum = count; }

int ResourcesImp::GetMaxResourceLoadNum() { return GameCoreConfig::ResourceMaxAsyncLoadNum; }

void ResourcesImp::UnloadUnusedAb(NeverExpireBundles neverExpire) {
  if (IsUseAssetBundle()) AssetBundlePool::Instance().UnloadAllUnused(neverExpire);
}

void ResourcesImp::UnloadBinResource(const std::string& resPath) {
  // Two separate releases: the loaded resource first, then the bundle, found by the same resource
  // path.
  XResource::UnloadResource(resPath);
  XResource::UnloadBinAssetBundle(resPath);
}

void ResourcesImp::SetGoPoolEnable(bool enable) { XResource::EnableGoPoolRecycle = enable; }

void ResourcesImp::SetPoolFullLog(bool log) { XGoPoolMgr::Instance().LogWhenPoolFull = log; }

bool ResourcesImp::IsGoPoolEnable() { return XResource::EnableGoPoolRecycle; }

void ResourcesImp::PauseAllCache() { XResource::PauseAllCache(); }

void ResourcesImp::ResumeAllCache() { XResource::ResumeAllCache(); }

void ResourcesImp::FreeCacheAndPool() { XResource::FreeAllCacheAndGo(); }

void ResourcesImp::StopAssetBundleAutoExpire() {
  if (IsUseAssetBundle()) AssetBundlePool::Instance().StopAutoExpire();
}

void ResourcesImp::StartAssetBundleAutoExpire() {
  if (IsUseAssetBundle()) AssetBundlePool::Instance().StartAutoExpire();
}

// Reads the flag anew on each call, so the methods that ask here follow a change of it at once.
bool ResourcesImp::IsUseAssetBundle() { return GameCoreConfig::UseAssetBundle; }

int ResourcesImp::GetAllAssetBundleCount() {
  // Answers 0 without asking the pool when bundles are off, so statistics can call it in either
  // mode.
  return IsUseAssetBundle() ? AssetBundlePool::Instance().GetAllAssetBundleCount() : 0;
}

int ResourcesImp::GetGoPoolObjectCount() { return XGoPoolMgr::Instance().TotalPoolObjectCount(); }

int ResourcesImp::GetDelayFreeObjectCount() { return XGoPoolMgr::Instance().DelayDestroyCount(); }

int ResourcesImp::GetFreedDelayCount() { return XGoPoolMgr::Instance().FreedDestroyCount(); }

void ResourcesImp::ClearAllDelayDestroy() { XGoPoolMgr::Instance().ClearAllDelayDestroy(); }

int ResourcesImp::GetCacheResourceCount() { return XResCacheMgr::Instance().GetCacheCount(); }

}  // namespace TzGame
