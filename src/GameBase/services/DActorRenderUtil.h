// The light that actor models are drawn in, and the editor's hooks for changing it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>

#include "GameBase/EngineNames.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace Engine {
// Both are used below by reference only, so these declarations are enough and the header need not
// include their definitions.
class Renderer;
struct Vector4;
}  // namespace Engine

namespace TzGame {

class IEnvLightConfig {
 public:
  virtual ~IEnvLightConfig() = default;

  virtual void ApplyRender(Renderer& renderer) = 0;
};

class IActorRenderUtil {
 public:
  virtual ~IActorRenderUtil() = default;

  virtual std::shared_ptr<IEnvLightConfig> GetEnvLightConfig(const std::string& configPath) = 0;
  virtual void RegEditorChangeEnvLight(std::function<void(const std::string&)> onActorRefresh) = 0;
  virtual void RegEditorChangeMainLight(std::function<void(const Vector4&)> onActorRefresh) = 0;
};

class DActorRenderUtil : public BaseClsTemplate<IActorRenderUtil> {
 public:
  // The result is null while no implementation is registered, so it has to be tested before
  // ApplyRender is called on it.
  static std::shared_ptr<IEnvLightConfig> GetEnvLightConfig(const std::string& configPath) {
    return m_imp ? m_imp->GetEnvLightConfig(configPath) : nullptr;
  }
  // A handler given while the slot is empty is dropped, not kept for an implementation that
  // arrives later, so RegistImp has to run first. The same goes for RegEditorChangeMainLight.
  static void RegEditorChangeEnvLight(std::function<void(const std::string&)> onActorRefresh) {
    if (m_imp) m_imp->RegEditorChangeEnvLight(std::move(onActorRefresh));
  }
  static void RegEditorChangeMainLight(std::function<void(const Vector4&)> onActorRefresh) {
    if (m_imp) m_imp->RegEditorChangeMainLight(std::move(onActorRefresh));
  }
};

}  // namespace TzGame
