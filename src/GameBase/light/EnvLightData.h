// The light from all round in which models stand: spherical harmonics, and a cube map for what shines.
#pragma once

#include <array>

#include "Engine/Render/Renderer.h"
#include "GameBase/services/DActorRenderUtil.h"

namespace TzGame {

class EnvLightData {
 public:
  // JSON with the fields' names; "m_envCube" lists a colour for each face. Throws GameError.
  static EnvLightData Parse(std::string_view json);

  // Both change nothing while the data is not valid.
  void ApplyRender(Renderer& renderer) const;
  void ApplyAllRender() const;

  void ClearShLight();
  // From the engine's ambient light, for authoring tools.
  void BakeShLight();

  bool m_shDataValid = false;
  // SHAr, SHAg, SHAb, SHBr, SHBg, SHBb, SHC.
  std::array<Vector4, 7> m_harmonics;
  std::shared_ptr<Texture> m_envCube;
  float m_encCubeScale = 1;

 private:
  void ApplyTo(Material& material) const;
};

class QorEnvLightConfig : public IEnvLightConfig {
 public:
  explicit QorEnvLightConfig(EnvLightData probe) : m_probe(std::move(probe)) {}

  void ApplyRender(Renderer& renderer) override { m_probe.ApplyRender(renderer); }

 private:
  EnvLightData m_probe;
};

// Marks the object of a main light.
struct MainLightData : Component {
  static constexpr std::string_view kTypeName = "MainLightData";
};

}  // namespace TzGame
