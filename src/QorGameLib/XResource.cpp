/*
 * Hands out assets and scene objects. An asset comes from the cache if it is there, and otherwise
 * from bundles or the built-in assets, as the configuration says; paths listed for caching are
 * then kept. An instance comes from the pool of parked objects if possible, and otherwise is
 * copied from its loaded original. Freed instances are offered to the pool first and destroyed
 * only when it does not take them. Pool and cache are shared by all callers.
 */
#include "QorGameLib/XResource.h"

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/BTickWatcher.h"
#include "QorGameLib/ResourceInst.h"
#include "QorGameLib/bundle/AssetBundleDepend.h"
#include "QorGameLib/bundle/AssetBundleLoader.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/CommHelper.h"
#include "QorGameLib/cache/XGoPoolMgr.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Missing.h"

namespace TzGame {
namespace {

// The source is stored with each cache entry, and ResourceInst asserts on it when it finds an
// entry.
LoadFromType CurrentSource() {
  return GameCoreConfig::UseAssetBundle ? LoadFromType::FROM_ASSETBUNDLE : LoadFromType::FROM_RESOURCE;
}

// The recorder hears of the path before the cache is asked, so hits are recorded as well as real
// loads.
Asset RecordAndLookUp(const std::string& path) {
  if (AssetBundleUtil::RecordLoadFileFunc) AssetBundleUtil::RecordLoadFileFunc(path);
  const ResCacheData* cached = XResCacheMgr::Instance().GetCacheData(path);
  return cached ? cached->obj : Asset();
}

// Empty assets are not stored, so a path that failed is tried again on the next request.
void CacheIfListed(const std::string& path, const Asset& asset, LoadFromType source) {
  XResCacheMgr& cache = XResCacheMgr::Instance();
  if (const ResourceCacheConfig* config = cache.IsNeedCache(path); config && asset) {
    cache.AddCache(path, asset, source, config->m_cacheTime);
  }
}

// Only the start of the path counts, and its case matters: UI/Main is reported as a template,
// while Data/UI/Main falls through to a plain resource.
void ReportMissingAsset(const std::string& path) {
  constexpr std::pair<std::string_view, Missing> kFolders[] = {
      {"UI/", Missing::Template}, {"Model/", Missing::Model}, {"Effect/", Missing::Effect}, {"Sound/", Missing::Sound}};
  for (const auto& [folder, kind] : kFolders) {
    if (path.starts_with(folder)) return ReportMissing(kind, path);
  }
  ReportMissing(Missing::Resource, path);
}

// A placement under a parent is local to that parent, but Copy is given world values, hence the
// conversion. Under an unturned, unscaled parent at (10, 0, 0), the position (1, 0, 0) becomes
// (11, 0, 0).
SceneObject& CopyTemplate(const SceneObject& original, const InstanceStart& start) {
  if (!start.placement) return original.Copy(start.parent);
  const auto& [position, rotation] = *start.placement;
  if (!start.parent) return original.Copy(nullptr, position, rotation);
  const Transform& parent = start.parent->GetTransform();
  return original.Copy(start.parent, parent.PointToWorld(position), parent.Rotation() * rotation);
}

SceneObject* MakeInstance(const std::string& resPath, const SceneObject& original, const InstanceStart& start) {
  const Ref<SceneObject> instance = CopyTemplate(original, start);
  // Its components may have destroyed it as they woke.
  if (!instance) return nullptr;
  // Only instances made during play are marked for recycling, and only for paths with room in the
  // pool; a maximum of zero leaves the path out.
  if (Clock::IsPlaying() && XResource::EnableGoPoolRecycle && XResCacheMgr::Instance().GetMaxGoPoolCnt(resPath) > 0) {
    XGoPoolMgr::Instance().AddNewRecycleProperty(*instance, resPath);
  }
  if (start.activation == Activation::Inactive) instance->SetActive(false);
  return instance;
}

// The checks run from left to right, so a null or destroyed instance is never dereferenced, and
// without a pool the answer is false before Instance() is reached. False leaves the destruction to
// the caller.
bool Recycle(SceneObject* instance, float delaySeconds) {
  return instance && !instance->IsDestroyed() && Clock::IsPlaying() && XGoPoolMgr::HasInstance() &&
         XResource::EnableGoPoolRecycle && XGoPoolMgr::Instance().Recycle(*instance, delaySeconds);
}

void SetPaused(bool paused) {
  XResCacheMgr::Instance().PauseCache = paused;
  XGoPoolMgr::Instance().PauseGoPool = paused;
}

}  // namespace

Asset XResource::LoadAsset(const std::string& path, AssetType type, WhenMissing whenMissing) {
  if (path.empty()) {
    BLogger::Warning("load resource path is null");
    return {};
  }
  // A hit returns whatever is stored under the path; the requested type is not compared.
  if (Asset cached = RecordAndLookUp(path)) return cached;

  // The caller's whenMissing steers only the report below; the bundle loader is told to log in
  // either case.
  Asset asset = GameCoreConfig::UseAssetBundle
                    ? AssetBundleLoader::Instance().LoadResource(path, type, WhenMissing::Log)
                    : BuiltinAssets::Load(path, type);
  CacheIfListed(path, asset, CurrentSource());
  if (!asset && whenMissing == WhenMissing::Log) ReportMissingAsset(path);
  return asset;
}

// On a cache hit the callback runs before this returns, and the handle is empty. Callers must be
// ready for both, and must not expect the operation to be checked in that case.
RoutineHandle XResource::LoadAsync(const std::string& resPath, AssetType type, AssetLoaded loadedAction,
                                   const BAsyncOper* oper) {
  if (const Asset cached = RecordAndLookUp(CommHelper::NormalFilePath(resPath))) {
    loadedAction(cached);
    return {};
  }

  const BAsyncTicket ticket(oper);
  // Read once, so a change of the setting during the load cannot label the asset with the wrong
  // source.
  const LoadFromType source = CurrentSource();
  // Captures copies, since it runs after this call has returned.
  const auto deliver = [=](const Asset& asset) {
    // What came out of a bundle is worth keeping even when nobody waits for it any more.
    if (source == LoadFromType::FROM_ASSETBUNDLE || !ticket.IsStale()) CacheIfListed(resPath, asset, source);
    // A stale ticket ends here without calling back. A failed load that is still wanted does call
    // back, with an empty asset.
    if (ticket.IsStale()) return BLogger::Info("curr operation is cancel: {0}", resPath);
    if (!asset) ReportMissingAsset(resPath);
    loadedAction(asset);
  };
  if (source == LoadFromType::FROM_ASSETBUNDLE) {
    return AssetBundleLoader::Instance().StartLoadResourceAsync(resPath, type, nullptr, deliver, ticket);
  }
  return ResourceInst::Instance().StartLoadResourceAsync(resPath, type, deliver, ticket);
}

std::optional<Bytes> XResource::LoadBin(const std::string& path, WhenMissing whenMissing) {
  // The caller gets its own copy of the bytes, which does not depend on the asset staying loaded.
  if (const std::shared_ptr<const TextAsset> asset = LoadAsset<TextAsset>(path)) return asset->bytes.Copy();
  if (whenMissing == WhenMissing::Log) BLogger::Info("Resource.Load({0}) failed", path);
  return std::nullopt;
}

// A shader that the bundles lack is still looked up among the built-in ones.
std::shared_ptr<const Shader> XResource::FindShader(const std::string& name) {
  if (GameCoreConfig::UseAssetBundle) {
    if (std::shared_ptr<const Shader> shader = AssetBundleLoader::Instance().FindShader(name)) return shader;
  }
  return BuiltinAssets::FindShader(name);
}

// The pool is used only during play. Outside it, a missing original is not reported as a missing
// asset, though the log line below still appears.
SceneObject* XResource::AllocOrNewInstanceGo(const std::string& resPath, const InstanceStart& start) {
  const bool isPlaying = Clock::IsPlaying();
  if (isPlaying) {
    if (SceneObject* parked = XGoPoolMgr::Instance().AllocCacheGo(resPath, start)) return parked;
  }
  const auto original = LoadAsset<SceneObject>(resPath, isPlaying ? WhenMissing::Log : WhenMissing::Silent);
  if (!original) {
    BLogger::Info("XResource.Load failed, ResPath[{0}]", resPath);
    return nullptr;
  }
  if (isPlaying) return MakeInstance(resPath, *original, start);

  // Tools place their instances in world space.
  const InstanceStart::Placement placement = start.placement.value_or(InstanceStart::Placement());
  SceneObject& instance = original->Copy(start.parent, placement.position, placement.rotation);
  if (start.activation == Activation::Inactive) instance.SetActive(false);
  return &instance;
}

RoutineHandle XResource::AllocOrNewInstanceGoAsync(const std::string& resPath, ObjectLoaded loadedAction,
                                                   InstanceStart start, const BAsyncOper* oper) {
  // Unlike the synchronous call, this fills in a default placement, so CopyTemplate always takes
  // one of its placed branches.
  if (!start.placement) start.placement.emplace();
  if (SceneObject* parked = XGoPoolMgr::Instance().AllocCacheGo(resPath, start)) {
    loadedAction(parked);
    return {};
  }
  // The parent may be destroyed while the load runs. The Ref notices that, which the raw pointer
  // in start cannot.
  const auto instantiate = [=, parent = Ref(start.parent), stopwatch = BTickWatcher()](const Asset& asset) {
    if (AssetBundleUtil::traceAssetBundleDebug) {
      BLogger::Info("Load resource[{0}] usedTime:{1}", resPath, stopwatch.ElapseTime());
    }
    if (!loadedAction) return;
    const std::shared_ptr<const SceneObject> original = asset.As<SceneObject>();
    // Tells a parent that has gone from one that was never given. In the first case the callback
    // gets null, and the dangling pointer is not used.
    const bool lostParent = start.parent != nullptr && !parent;
    loadedAction(original && !lostParent ? MakeInstance(resPath, *original, start) : nullptr);
  };
  return LoadAsync(resPath, AssetType::Of<SceneObject>(), instantiate, oper);
}

void XResource::FreeObject(SceneObject* instance) {
  if (!Recycle(instance, 0)) SceneObject::Destroy(instance);
}

// The delay goes to whichever takes the instance, the pool or the delayed destruction.
void XResource::FreeObject(SceneObject* instance, float delaySeconds) {
  if (!Recycle(instance, delaySeconds)) SceneObject::DestroyAfter(instance, delaySeconds);
}

// Both stores are keyed by the path and must be emptied together, or a parked instance could still
// be handed out after the asset is dropped.
void XResource::UnloadResource(const std::string& resPath) {
  XGoPoolMgr::Instance().FreeGoByResPath(resPath);
  XResCacheMgr::Instance().RemoveCache(resPath);
}

void XResource::UnloadBinAssetBundle(const std::string& resPath) {
  if (!GameCoreConfig::UseAssetBundle) return;
  // The dependency table is asked with the normalized path; a path without an owning bundle is
  // logged and nothing is unloaded.
  const OptionalText owner =
      AssetBundleDepend::Instance().GetOwnerAbHashPathFromResourcePath(CommHelper::NormalFilePath(resPath));
  if (!owner) return BLogger::Info("Find Assetbundle from respath failed: {0}", resPath);
  AssetBundlePool::Instance().UnloadBinAssetBundle(*owner);
}

void XResource::FreeAllCacheAndGo() {
  // Asking HasInstance first skips the pool when there is none to empty.
  if (XGoPoolMgr::HasInstance()) XGoPoolMgr::Instance().FreeAllCacheGo();
  XResCacheMgr::Instance().RemoveAllCache();
}

void XResource::PauseAllCache() { SetPaused(true); }

void XResource::ResumeAllCache() { SetPaused(false); }

}  // namespace TzGame
