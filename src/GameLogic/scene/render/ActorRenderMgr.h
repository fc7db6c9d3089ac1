// The environment lights that tint actors: the current map's, and that of models in windows.
#pragma once

#include <map>
#include <optional>

#include "GameBase/services/DActorRenderUtil.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

// Each answers null for a light that is missing; a path is asked for only once.
class ActorRenderMgr : public Singleton<ActorRenderMgr> {
 public:
  void OnLevelChanged() { m_currLightConfig.reset(); }

  std::shared_ptr<IEnvLightConfig> LoadCurrSceneEnvLight();
  std::shared_ptr<IEnvLightConfig> LoadUISceneEnvLight() { return LoadEnvLightConfig("Render/EnvLightData_Show"); }
  std::shared_ptr<IEnvLightConfig> LoadEnvLightConfig(const std::string& path);

 private:
  std::map<std::string, std::shared_ptr<IEnvLightConfig>> m_cacheLightProbe;
  std::optional<std::shared_ptr<IEnvLightConfig>> m_currLightConfig;
};

}  // namespace TzGame
