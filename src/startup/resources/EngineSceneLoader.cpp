/*
 * Loads a scene in two stages, its bundles through SceneAssetLoader and then the scene through the
 * engine, either in one plain call or as a routine spread over frames. Both ways clear the
 * loader's error first and report an engine failure to it, so callers ask there afterwards. The
 * routine also folds the progress of both stages into one value.
 */
#include "startup/resources/EngineSceneLoader.h"

#include "Engine/Scene/Scenes.h"
#include "GameBase/BTickWatcher.h"
#include "QorGameLib/scene/SceneAssetLoader.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

constexpr float kBundleShare = 0.5f;

Routine LoadBundles(std::string sceneName, LoadProgress sceneProgress) {
  const int countBefore = AssetBundlePool::Instance().GetAllAssetBundleCount();
  const BTickWatcher stopwatch;
  // Squeezes the bundles' own share into the first half: 0.5 of the bundles is 0.25 of the whole.
  const LoadProgress bundleProgress = [sceneProgress](float share) { sceneProgress(kBundleShare * share); };
  co_await SceneAssetLoader::Instance().LoadSceneAssetBundleAsync(sceneName, bundleProgress);
  sceneProgress(kBundleShare);
  const int countAfter = AssetBundlePool::Instance().GetAllAssetBundleCount();
  BLogger::Info("load scene asset bundle used time: {0}, before: {1}, after:{2}, add:{3}", stopwatch.ElapseTime(),
                countBefore, countAfter, countAfter - countBefore);
  co_await NextFrame();
}

}  // namespace

void EngineSceneLoader::LoadScene(const std::string& sceneName, Persist persist) {
  const BTickWatcher stopwatch;
  SceneAssetLoader& assets = SceneAssetLoader::Instance();
  assets.ResetErr();
  if (GameCoreConfig::UseAssetBundle) assets.LoadSceneAssetBundle(sceneName, persist);
  if (!Scenes::Load(sceneName)) assets.ReportError(Format("LoadScene failed: {0}", sceneName));
  BLogger::Info("LoadScene {0} used time: {1}", sceneName, stopwatch.ElapseTime());
}

Routine EngineSceneLoader::LoadSceneAsync(std::string sceneName, LoadProgress sceneProgress,
                                          Delegate<void()> onLoaded) {
  const BTickWatcher total;
  SceneAssetLoader::Instance().ResetErr();
  // Without bundles the engine's part covers the whole range from 0, not just the second half.
  const float resPercent = GameCoreConfig::UseAssetBundle ? kBundleShare : 0;
  if (GameCoreConfig::UseAssetBundle) co_await LoadBundles(sceneName, sceneProgress);
  co_await NextFrame();

  const BTickWatcher enginePart;
  const std::shared_ptr<const SceneLoad> load = Scenes::Load(sceneName);
  if (!load) {
    const std::string failure = Format("LoadLevelAsync failed: {0}", sceneName);
    BLogger::Error("{0}", failure);
    SceneAssetLoader::Instance().ReportError(failure);
    co_return;
  }
  while (!load->isDone) {
    // With bundles, an engine progress of 0.4 shows as 0.5 * 0.4 + 0.5 = 0.7.
    sceneProgress((1 - resPercent) * load->progress + resPercent);
    co_await NextFrame();
  }
  BLogger::Info("load level {0} used time: {1}, total time:{2}", sceneName, enginePart.ElapseTime(),
                total.ElapseTime());
  // The loop ends on isDone without a report of its own, so the closing 1 has to come from here.
  sceneProgress(1);
  onLoaded();
}

}  // namespace TzGame
