/*
 * Turns a scene name into a normalized path and then into the hash that serves as bundle key, and
 * has AssetBundleLoader load that bundle with its dependencies. Both ways of loading share
 * BeginLoad, FinishLoad and one error text.
 */
#include "QorGameLib/scene/SceneAssetLoader.h"

#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

bool SceneAssetLoader::LoadSceneAssetBundle(const std::string& sceneName, Persist persist) {
  const std::string key = BeginLoad(sceneName);
  AssetBundleLoader::Instance().SyncLoadAllDependAsset(key, persist);
  return FinishLoad(sceneName, key);
}

// The name is taken by value because the coroutine still needs it after the wait. The result of
// FinishLoad is dropped here, so callers must ask haveError.
Routine SceneAssetLoader::LoadSceneAssetBundleAsync(std::string sceneName, LoadProgress progress) {
  const std::string key = BeginLoad(sceneName);
  const RoutineHandle load = AssetBundleLoader::Instance().StartLoadAssetBundleAsync(
      {.key = key, .progress = progress, .frameBudgetSeconds = std::nullopt, .debugFrom = sceneName});
  co_await load;
  FinishLoad(sceneName, key);
}

void SceneAssetLoader::ReportError(const std::string& text) {
  if (!haveError()) m_errInfo = text;
}

std::string SceneAssetLoader::BeginLoad(const std::string& sceneName) {
  ResetErr();
  const std::string scenePath = AssetBundleUtil::NormalScenePath(sceneName);
  if (AssetBundleUtil::RecordLoadFileFunc) AssetBundleUtil::RecordLoadFileFunc(scenePath);
  return AssetBundleUtil::GetPathHash(scenePath);
}

bool SceneAssetLoader::FinishLoad(const std::string& sceneName, const std::string& key) {
  // Success is judged by what the loader holds now, not by what the load call returned.
  if (AssetBundleLoader::Instance().IsAllDependAbLoaded(key)) return true;
  ReportError(Format("Load depends asset failed, scene path[{0}]", AssetBundleUtil::NormalScenePath(sceneName)));
  BLogger::Info("{0}", m_errInfo);
  return false;
}

}  // namespace TzGame
