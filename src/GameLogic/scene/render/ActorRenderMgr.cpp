/*
 * Finds the light for the current map and caches it on two levels: by path for good, and the
 * current one until OnLevelChanged.
 */
#include "GameLogic/scene/render/ActorRenderMgr.h"

#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameProto/ResDef/MapConfig.h"

namespace TzGame {
namespace {

std::string SceneLightPath() {
  if (GameRuntime::IsSkillEditor()) return "Render/EnvLightData_Taohua";
  const ResDef::MapConfig* map = LevelMgr::Instance().CurrMapCfg();
  return map ? std::string(map->ActorLightProbe) : std::string();
}

}  // namespace

std::shared_ptr<IEnvLightConfig> ActorRenderMgr::LoadCurrSceneEnvLight() {
  if (m_currLightConfig) return *m_currLightConfig;
  const std::string path = SceneLightPath();
  // An empty path is not remembered, so the next call looks for the map again. A light that failed
  // to load is remembered as null.
  return path.empty() ? nullptr : m_currLightConfig.emplace(LoadEnvLightConfig(path));
}

std::shared_ptr<IEnvLightConfig> ActorRenderMgr::LoadEnvLightConfig(const std::string& path) {
  // The entry is made before loading, so a null result stays in the cache and the path isn't
  // loaded again.
  const auto [entry, isNew] = m_cacheLightProbe.try_emplace(path);
  if (isNew) entry->second = DActorRenderUtil::GetEnvLightConfig(path);
  return entry->second;
}

}  // namespace TzGame
