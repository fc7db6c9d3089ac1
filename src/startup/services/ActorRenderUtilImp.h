// The services of the scene's light and of requests for a copy of the screen.
#pragma once

#include "GameBase/services/DActorRenderUtil.h"
#include "GameBase/services/DPostEffectDriver.h"

namespace TzGame {

class ActorRenderUtilImp : public IActorRenderUtil {
 public:
  // Null for a missing file, and with a log line for a faulty one.
  std::shared_ptr<IEnvLightConfig> GetEnvLightConfig(const std::string& configPath) override;
  void RegEditorChangeEnvLight(std::function<void(const std::string&)> onActorRefresh) override;
  void RegEditorChangeMainLight(std::function<void(const Vector4&)> onActorRefresh) override;
};

class PostEffectDriverImp : public IPostEffectDriver {
 public:
  void AddGrapScreenReqHandle(std::function<void(int frame)> requestGrapScreen) override;
};

}  // namespace TzGame
