// A renderer with the family of shaders that it had when it was wrapped.
#pragma once

#include "Engine/Render/Renderer.h"
#include "GameLogic/scene/render/ActorShaderMgr.h"

namespace TzGame {

class ShaderRenderer {
 public:
  // Gives it the family's normal shader.
  explicit ShaderRenderer(Engine::Renderer& renderer);

  // Null once it is gone.
  Engine::Renderer* GetRenderer() const { return m_render; }
  bool IsValid() const { return m_render != nullptr; }

  // A family without a shader for the type leaves the renderer as it is.
  void SetShaderEnvType(ActorShaderEnvType type);
  void RefershRender() const;

 private:
  ActorShaderGroup* m_shaderGroup;
  Ref<Engine::Renderer> m_render;
  ActorShaderEnvType m_envTye = ActorShaderEnvType::EnvNormal;
};

}  // namespace TzGame
