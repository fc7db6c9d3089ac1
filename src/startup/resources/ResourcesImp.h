// The resource service of the running client: XResource, its cache and pool, and the bundle pool behind one interface.
#pragma once

#include "GameBase/services/IResources.h"

namespace TzGame {

// Stands between game code and the resource layers: callers hold an IResources, and the calls end
// in XResource, a cache or pool manager, or a setting of GameCoreConfig. Objects come from
// AllocObject and go back through DestroyObject, which hands them to XResource rather than
// destroying them itself. Since nothing is stored per instance, two instances would act on the
// same cache and pools.
class ResourcesImp : public IResources {
 public:
  void DestroyObject(SceneObject* object) override;
  void DestroyObject(SceneObject* object, float delaySeconds) override;
  std::shared_ptr<const Shader> FindShader(const std::string& name) override;
  SceneObject* AllocObject(const std::string& resPath, const InstanceStart& start) override;
  void AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, const InstanceStart& start,
                        const BAsyncOper* oper) override;
  std::optional<Bytes> LoadStreamAsset(const std::string& path, WhenMissing whenMissing) override;
  Asset LoadResourceAsset(const std::string& path, AssetType type, WhenMissing whenMissing) override;
  void LoadResourceAssetAsync(const std::string& path, AssetType type, AssetLoaded onLoaded,
                              const BAsyncOper* oper) override;
  // `onLoaded` gets no asset and no hint of failure; a caller that must know uses
  // LoadResourceAssetAsync.
  void PreloadResourceAssetAsync(const std::string& path, Delegate<void()> onLoaded, const BAsyncOper* oper) override;
  void PreloadResourceAsset(const std::string& path) override;

  void InitCacheConfig() override;
  void SetMaxResourceLoadNum(int count) override;
  int GetMaxResourceLoadNum() override;
  // Does nothing while bundles are off, like the two auto-expire methods below.
  void UnloadUnusedAb(NeverExpireBundles neverExpire) override;
  void UnloadBinResource(const std::string& resPath) override;
  // The switch is shared by everything that goes through XResource.
  void SetGoPoolEnable(bool enable) override;
  void SetPoolFullLog(bool log) override;
  bool IsGoPoolEnable() override;
  void PauseAllCache() override;
  void ResumeAllCache() override;
  void FreeCacheAndPool() override;
  void StopAssetBundleAutoExpire() override;
  void StartAssetBundleAutoExpire() override;
  bool IsUseAssetBundle() override;
  int GetAllAssetBundleCount() override;
  int GetGoPoolObjectCount() override;
  int GetDelayFreeObjectCount() override;
  int GetFreedDelayCount() override;
  void ClearAllDelayDestroy() override;
  int GetCacheResourceCount() override;
};

}  // namespace TzGame
