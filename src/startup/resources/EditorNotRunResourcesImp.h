// The resource service of tools that run while the game is not playing: built-in assets only, with no cache, no pool
// and no asynchronous loading.
#pragma once

#include "GameBase/services/IResources.h"

namespace TzGame {

class EditorNotRunResourcesImp : public IResources {
 public:
  void DestroyObject(SceneObject* object) override;
  void DestroyObject(SceneObject* object, float delaySeconds) override;
  std::shared_ptr<const Shader> FindShader(const std::string& name) override;
  // Only the parent counts in `start`.
  SceneObject* AllocObject(const std::string& resPath, const InstanceStart& start) override;
  std::optional<Bytes> LoadStreamAsset(const std::string& path, WhenMissing whenMissing) override;
  Asset LoadResourceAsset(const std::string& path, AssetType type, WhenMissing whenMissing) override;

  void AllocObjectAsync(const std::string&, ObjectLoaded onLoaded, const InstanceStart&, const BAsyncOper*) override {
    onLoaded(nullptr);
  }
  void LoadResourceAssetAsync(const std::string&, AssetType, AssetLoaded onLoaded, const BAsyncOper*) override {
    onLoaded({});
  }
};

}  // namespace TzGame
