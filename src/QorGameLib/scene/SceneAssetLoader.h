// Loads the bundle of a scene with all that it needs, so that the engine can load the scene afterwards.
#pragma once

#include "QorGameLib/bundle/AssetBundleLoader.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class SceneAssetLoader : public Singleton<SceneAssetLoader> {
 public:
  // Each load clears the error text, and sets it when one of the bundles is missing afterwards.
  bool LoadSceneAssetBundle(const std::string& sceneName, Persist persist);
  Routine LoadSceneAssetBundleAsync(std::string sceneName, LoadProgress progress);

  // Why the last scene did not load.
  const std::string& lastError() const { return m_errInfo; }
  bool haveError() const { return !m_errInfo.empty(); }
  void ResetErr() { m_errInfo.clear(); }
  // The first reason stays.
  void ReportError(const std::string& text);

 private:
  // Gives the key of the scene's bundle.
  std::string BeginLoad(const std::string& sceneName);
  bool FinishLoad(const std::string& sceneName, const std::string& key);

  std::string m_errInfo;
};

}  // namespace TzGame
