/*
 * Looks up a renderer's shader group once, at construction, and applies the group's shader for the
 * current type then, when the type changes, and at each explicit refresh.
 */
#include "GameLogic/scene/render/ShaderRenderer.h"

namespace TzGame {

ShaderRenderer::ShaderRenderer(Engine::Renderer& renderer)
    : m_shaderGroup(ActorShaderMgr::Instance().FindShaderGroup(renderer)), m_render(renderer) {
  RefershRender();
}

void ShaderRenderer::SetShaderEnvType(ActorShaderEnvType type) {
  if (std::exchange(m_envTye, type) != type) RefershRender();
}

void ShaderRenderer::RefershRender() const {
  QorShader* shader = m_shaderGroup ? m_shaderGroup->GetShader(m_envTye) : nullptr;
  if (shader && m_render) shader->ApplyRender(*m_render);
}

}  // namespace TzGame
