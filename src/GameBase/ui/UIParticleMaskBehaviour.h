// Gives the effects below it the variants of their shaders that respect a window's clipping.
#pragma once

#include <memory>
#include <string>

#include "Engine/Assets/Shader.h"
#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class UIParticleMaskBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "UIParticleMaskBehaviour";
  static constexpr std::string_view kMaskShaderSuffixName = "UI Effect Mask";

  // Each name is looked up once, also one that finds nothing.
  static std::shared_ptr<const Shader> GetNewShader(const std::string& newShaderName);

  void CheckShader();
  void OnCreated() override { CheckShader(); }
};

}  // namespace TzGame
