/*
 * Looks the shader up on first use, keeps the result, and writes it with the keyword switches into
 * a renderer's own material.
 */
#include "GameLogic/app/QorShader.h"

#include "Engine/Render/Renderer.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"

namespace TzGame {

const std::shared_ptr<const Engine::Shader>& QorShader::Shader() {
  // The mark is set before the lookup, so a missing shader is not searched for again.
  if (std::exchange(m_loaded, true)) return m_shader;
  m_shader = DResources::FindShader(m_shaderPath);
  if (!m_shader) DLogger::EditorFatal("invalid shader path: {0}", m_shaderPath);
  return m_shader;
}

void QorShader::ApplyRender(Engine::Renderer& renderer) {
  if (renderer.SharedMaterial() == nullptr) return;
  Engine::Material& material = *renderer.OwnMaterial();
  material.shader = Shader();
  for (const std::string& keyword : m_keywordOff) material.keywords.erase(keyword);
  material.keywords.insert(m_keywordOn.begin(), m_keywordOn.end());
}

}  // namespace TzGame
