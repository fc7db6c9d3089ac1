// Aims the camera beside it at one actor from the main light, and offers its depths to all shaders as a shadow map.
#pragma once

#include "Engine/Render/Camera.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class QorShadowCaster : public Component {
 public:
  static constexpr std::string_view kTypeName = "QorShadowCaster";

  void SetMainLight(Transform* light) { m_mainLight = light; }
  void SetTargetActor(Transform* actor) { m_targetActor = actor; }
  // Lowers the point at which it aims.
  void SetDownOffset(float offset) { m_downOffset = offset; }

  void ListFields(Fields& fields) override;
  void OnStart() override;
  void OnLateUpdate() override;
  void OnDestroyed() override;

  int m_shadowMapSize = 512;  // counts only before the start
  float m_bias = 1;
  float m_biasScale = 1;
  float m_shadowIntensity = 1;
  float m_shadowDist = 50;

 private:
  Ref<Transform> m_mainLight;
  Ref<Transform> m_targetActor;
  float m_downOffset = 0;
  Ref<Camera> m_camera;
  std::shared_ptr<RenderTexture> m_shadowTexture;
};

}  // namespace TzGame
