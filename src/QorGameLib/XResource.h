// The front of the resource system: assets by resource path, through the cache and from bundles or the built-in
// assets, and instances of templates, through the pool.
#pragma once

#include "Engine/Frame/Routine.h"
#include "GameBase/services/IResources.h"

namespace TzGame {

class XResource {
 public:
  // Whether instances of cached templates are pooled; the game switches it on when it starts.
  static inline bool EnableGoPoolRecycle = false;

  static Asset LoadAsset(const std::string& path, AssetType type, WhenMissing whenMissing);
  template <class T>
  static std::shared_ptr<const T> LoadAsset(const std::string& path, WhenMissing whenMissing = WhenMissing::Silent) {
    return LoadAsset(path, AssetType::Of<T>(), whenMissing).template As<T>();
  }
  // A cached asset is given before the call returns, whatever the state of `oper`.
  static RoutineHandle LoadAsync(const std::string& resPath, AssetType type, AssetLoaded loadedAction,
                                 const BAsyncOper* oper);
  // The bytes of a text asset.
  static std::optional<Bytes> LoadBin(const std::string& path, WhenMissing whenMissing);
  static std::shared_ptr<const Shader> FindShader(const std::string& name);

  static SceneObject* AllocOrNewInstanceGo(const std::string& resPath, const InstanceStart& start);
  // A parked instance is given before the call returns. When the parent is destroyed meanwhile, the answer is null.
  static RoutineHandle AllocOrNewInstanceGoAsync(const std::string& resPath, ObjectLoaded loadedAction,
                                                 InstanceStart start, const BAsyncOper* oper);
  // Into the pool, or destroyed.
  static void FreeObject(SceneObject* instance);
  static void FreeObject(SceneObject* instance, float delaySeconds);

  // Drops the path's parked instances and its time-limited cache entry.
  static void UnloadResource(const std::string& resPath);
  // Releases the bundle that holds the path.
  static void UnloadBinAssetBundle(const std::string& resPath);
  static void FreeAllCacheAndGo();
  static void PauseAllCache();
  static void ResumeAllCache();
};

}  // namespace TzGame
