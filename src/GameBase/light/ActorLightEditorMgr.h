// Passes the changes that an editing tool makes to the actors' light on to the game logic.
#pragma once

#include <functional>
#include <string>

#include "Engine/Math/Vector.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

// Each kind of change has one listener, the last that was registered.
class ActorLightEditorMgr : public Singleton<ActorLightEditorMgr> {
 public:
  using EnvLightListener = std::function<void(const std::string& envLightPath)>;
  using MainLightListener = std::function<void(const Engine::Vector4& mainLight)>;

  void RegEditorChangeEnvLight(EnvLightListener listener) { m_editorChangeEnvLight = std::move(listener); }
  void RegEditorChangeMainLight(MainLightListener listener) { m_editorChangeMainLight = std::move(listener); }

  void EditorStartChangeEnvLight(const std::string& envLightPath) const {
    if (m_editorChangeEnvLight) m_editorChangeEnvLight(envLightPath);
  }
  void EditorStartChangeMainLight(Engine::Vector3 mainLight) const {
    if (m_editorChangeMainLight) m_editorChangeMainLight({mainLight.x, mainLight.y, mainLight.z, 0});
  }

 private:
  EnvLightListener m_editorChangeEnvLight;
  MainLightListener m_editorChangeMainLight;
};

}  // namespace TzGame
