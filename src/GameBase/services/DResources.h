// Assets, instances of templates and streaming files for the game logic. Without an implementation, loads give null.
//
//   SceneObject* cell = DResources::AllocObject("UI/RewardItem", parent);   // later: DResources::DestroyObject(cell)
//   OptionalText json = DResources::LoadTextResource("SkillDisp/1001");
//   auto clip = DResources::LoadResourceAsset<SoundClip>("Sound/click");    // "Engine/Assets/Asset.h" lists the types
#pragma once

#include "GameBase/services/BaseClsTemplate.h"
#include "GameBase/services/IResources.h"

namespace Engine {
struct AnimationCurve;
class Component;
class Mixer;
class Transform;
}  // namespace Engine

namespace TzGame {

class DResources : public BaseClsTemplate<IResources> {
 public:
  static SceneObject* AllocObject(const std::string& resPath, SceneObject* parent,
                                  Activation activation = Activation::Active);
  static SceneObject* AllocObject(const std::string& resPath, SceneObject* parent, Vector3 localPosition,
                                  Quaternion localRotation, Activation activation = Activation::Active);

  // Without an implementation these never call back.
  static void AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, SceneObject* parent = nullptr,
                               const BAsyncOper* oper = nullptr, Activation activation = Activation::Active);
  static void AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, SceneObject* parent,
                               Vector3 localPosition, Quaternion localRotation, const BAsyncOper* oper = nullptr,
                               Activation activation = Activation::Active);
  static void AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, SceneObject* parent,
                               Vector3 localPosition, Vector3 forward, const BAsyncOper* oper = nullptr);

  // An object goes back to its pool if it has one; a component is simply destroyed. Null does nothing.
  static void DestroyObject(SceneObject* object);
  static void DestroyObject(SceneObject* object, float delaySeconds);
  static void DestroyObject(Component* component);
  static void DestroyObject(Component* component, float delaySeconds);
  static void DestroyObjectByTransform(Transform* transform);

  static Asset LoadResourceAsset(const std::string& path, AssetType type, WhenMissing whenMissing = WhenMissing::Log);
  template <class T>
  static std::shared_ptr<const T> LoadResourceAsset(const std::string& path) {
    return LoadResourceAsset(path, AssetType::Of<T>()).template As<T>();
  }
  static OptionalText LoadTextResource(const std::string& path);
  static std::shared_ptr<const Mixer> LoadAudioMixer(const std::string& path) { return LoadResourceAsset<Mixer>(path); }
  static std::shared_ptr<const AnimationCurve> LoadAnimationCurve(const std::string& path) {
    return LoadResourceAsset<AnimationCurve>(path);
  }
  static std::shared_ptr<const Shader> FindShader(const std::string& name);

  // Without an implementation these call back at once.
  static void LoadResourceAssetAsync(const std::string& path, AssetType type, AssetLoaded onLoaded,
                                     const BAsyncOper* oper = nullptr);
  template <class T>
  static void LoadResourceAssetAsync(const std::string& path, Delegate<void(std::shared_ptr<const T>)> onLoaded,
                                     const BAsyncOper* oper = nullptr) {
    const auto passOn = [onLoaded](const Asset& asset) { onLoaded(asset.As<T>()); };
    LoadResourceAssetAsync(path, AssetType::Of<T>(), passOn, oper);
  }
  static void LoadAnimationCurveAsync(const std::string& path,
                                      Delegate<void(std::shared_ptr<const AnimationCurve>)> onLoaded,
                                      const BAsyncOper* oper = nullptr) {
    LoadResourceAssetAsync<AnimationCurve>(path, onLoaded, oper);
  }
  static void PreloadResourceAssetAsync(const std::string& path, Delegate<void()> onLoaded,
                                        const BAsyncOper* oper = nullptr);
  // Fills the cache, if the cache lists name the path.
  static void PreloadResourceAsset(const std::string& path);

  // Files of the streaming-assets folder. The text ends at the first zero byte; an empty file gives none.
  static std::optional<Bytes> LoadStreamAsset(const std::string& path, WhenMissing whenMissing = WhenMissing::Log);
  static OptionalText LoadStreamTextAsset(const std::string& path);
  // On a desktop a file of that folder overrides the packaged table, so that rows can be tried out without packing.
  static std::optional<Bytes> LoadLooseTable(const std::string& path);

  // Reads the lists in content/Config/CacheConfig that say which paths are cached and pooled.
  static void InitCacheConfig();
  static void SetGoPoolEnable(bool enable);
  static void SetPoolFullLog(bool log);
  static bool IsGoPoolEnable();
  // While paused, nothing new is cached or pooled.
  static void PauseAllCache();
  static void ResumeAllCache();
  // Destroys the parked instances and empties the time-limited cache.
  static void FreeCacheAndPool();
  // Carries out every pending delayed return now.
  static void ClearAllDelayDestroy();

  // Drops one path's parked instances and cache entry, and releases its bundle.
  static void UnloadBinResource(const std::string& resPath);
  static void UnloadUnusedAb(NeverExpireBundles neverExpire);
  static void StartAssetBundleAutoExpire();
  static void StopAssetBundleAutoExpire();
  static bool IsUseAssetBundle();

  static int GetAllAssetBundleCount();
  static int GetGoPoolObjectCount();
  static int GetDelayFreeObjectCount();
  static int GetFreedDelayCount();
  static int GetCacheResourceCount();

  // These have no effect (see IResources), and there is no garbage to collect.
  static void UnloadUnusedAssets();
  static void MarkResourceHotUnload(const std::string& resPath);
  static void LoadScene(const std::string& name, bool persist);
  static void LoadSceneAsync(const std::string& name, Delegate<void(float progress)> onProgress,
                             Delegate<void()> onLoaded);
  static int GetLuaMemUsed();
  static bool IsLuaGcRunning();
  static void CollectGC() {}
};

}  // namespace TzGame
