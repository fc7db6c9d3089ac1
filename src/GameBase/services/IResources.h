// The resource service as its implementations see it; game logic calls it through DResources.
#pragma once

#include <optional>
#include <string>

#include "Engine/Assets/Asset.h"
#include "Engine/Math/Quaternion.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Text.h"

class BAsyncOper;

namespace Engine {
class SceneObject;
struct Shader;
}  // namespace Engine

namespace TzGame {

enum class Activation { Active, Inactive };
enum class WhenMissing { Log, Silent };
enum class NeverExpireBundles { Keep, Unload };

// Where and how a new instance of a template begins.
struct InstanceStart {
  struct Placement {
    Vector3 position;
    Quaternion rotation;
  };

  SceneObject* parent = nullptr;
  // In the parent's space. Without one, an instance that is made at once keeps its template's placement, and one that
  // is made asynchronously sits at its parent's origin.
  std::optional<Placement> placement = {};
  Activation activation = Activation::Active;
};

// Both get null when the load has failed.
using ObjectLoaded = Delegate<void(SceneObject* instance)>;
using AssetLoaded = Delegate<void(const Asset& asset)>;

// Resource paths count from content/ and have no extension: "UI/MainLoginUI". An asynchronous operation may call back
// before it returns, and does not call back once its optional `oper` has moved on or is gone.
class IResources {
 public:
  virtual ~IResources() = default;

  // The object goes back to its pool if it has one.
  virtual void DestroyObject(SceneObject* object) = 0;
  virtual void DestroyObject(SceneObject* object, float delaySeconds) = 0;
  virtual std::shared_ptr<const Shader> FindShader(const std::string& name) = 0;
  virtual SceneObject* AllocObject(const std::string& resPath, const InstanceStart& start) = 0;
  virtual void AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, const InstanceStart& start,
                                const BAsyncOper* oper) = 0;
  virtual std::optional<Bytes> LoadStreamAsset(const std::string& path, WhenMissing whenMissing) = 0;
  virtual Asset LoadResourceAsset(const std::string& path, AssetType type, WhenMissing whenMissing) = 0;
  virtual void LoadResourceAssetAsync(const std::string& path, AssetType type, AssetLoaded onLoaded,
                                      const BAsyncOper* oper) = 0;

  // The rest concerns caches, pools and bundles, and does nothing in an implementation that has none.
  virtual void PreloadResourceAssetAsync(const std::string& /*path*/, Delegate<void()> /*onLoaded*/,
                                         const BAsyncOper* /*oper*/) {}
  virtual void PreloadResourceAsset(const std::string& /*path*/) {}
  virtual void InitCacheConfig() {}
  virtual void SetMaxResourceLoadNum(int /*count*/) {}
  virtual int GetMaxResourceLoadNum() { return 0; }
  virtual void UnloadUnusedAb(NeverExpireBundles /*neverExpire*/) {}
  virtual void UnloadBinResource(const std::string& /*resPath*/) {}
  virtual void SetGoPoolEnable(bool /*enable*/) {}
  virtual void SetPoolFullLog(bool /*log*/) {}
  virtual bool IsGoPoolEnable() { return false; }
  virtual void PauseAllCache() {}
  virtual void ResumeAllCache() {}
  virtual void FreeCacheAndPool() {}
  virtual void StopAssetBundleAutoExpire() {}
  virtual void StartAssetBundleAutoExpire() {}
  virtual bool IsUseAssetBundle() { return false; }
  virtual int GetAllAssetBundleCount() { return 0; }
  virtual int GetGoPoolObjectCount() { return 0; }
  virtual int GetDelayFreeObjectCount() { return 0; }
  virtual int GetFreedDelayCount() { return 0; }
  virtual void ClearAllDelayDestroy() {}
  virtual int GetCacheResourceCount() { return 0; }

  // No implementation has anything to do for these: an asset goes with its last reference, and scenes have a loader of
  // their own.
  virtual void UnloadUnusedAssets() {}
  virtual void MarkResourceHotUnload(const std::string& /*resPath*/) {}
  virtual void LoadScene(const std::string& /*name*/, bool /*persist*/) {}
  virtual void LoadSceneAsync(const std::string& /*name*/, Delegate<void(float progress)> /*onProgress*/,
                              Delegate<void()> /*onLoaded*/) {}
  virtual int GetLuaMemUsed() { return 0; }
  virtual bool IsLuaGcRunning() { return false; }
};

}  // namespace TzGame
