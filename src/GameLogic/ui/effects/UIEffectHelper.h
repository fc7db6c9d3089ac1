// Makes instances of effect templates inside windows. One lives until it is destroyed here, or goes with its parent.
#pragma once

#include <string>

#include "GameBase/EngineNames.h"
#include "GameLogic/ui/effects/CommonEffectID.h"
#include "QorProtoBase/Singleton.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

// Each creation gives null when the row or the template is missing.
class UIEffectHelper : public Singleton<UIEffectHelper> {
 public:
  SceneObject* CreateUIEffectGo(const std::string& path, SceneObject* parent);
  // The effect has the scale that its row gives.
  SceneObject* CreateUIEffectGoById(CommonEffectID effectId, SceneObject* parent);
  // For a row that stands for several templates: `variant` is appended to its path.
  SceneObject* CreateUIEffectGoByIdParam(CommonEffectID effectId, SceneObject* parent, uint32_t variant);
  // Leaves alone what was not made here.
  void DestroyGoUiEffect(SceneObject* effect);

 private:
  SceneObject* CreateConfigured(CommonEffectID effectId, const std::string& pathSuffix, SceneObject* parent);
};

}  // namespace TzGame
