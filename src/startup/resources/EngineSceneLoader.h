// Loads a scene by name: first its bundles, when bundles are in use, then the scene itself.
// After a failure, SceneAssetLoader tells why.
#pragma once

#include "QorGameLib/bundle/AssetBundleLoader.h"

namespace TzGame {

class EngineSceneLoader {
 public:
  static void LoadScene(const std::string& sceneName, Persist persist);
  // Run it on a host that outlives the present scene. Bundles take the first half of the progress, and the last call
  // gives exactly 1; for a scene that the engine doesn't know, both callbacks fall silent.
  static Routine LoadSceneAsync(std::string sceneName, LoadProgress sceneProgress, Delegate<void()> onLoaded);
};

}  // namespace TzGame
