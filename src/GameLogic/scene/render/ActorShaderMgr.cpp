/*
 * Groups actor shaders by family and situation, so that a renderer can be switched within its own
 * family. FindShaderGroup recognises the family by the shader now in use, and GetShader then picks
 * the member for a situation.
 */
#include "GameLogic/scene/render/ActorShaderMgr.h"

#include "Engine/Render/Renderer.h"

namespace TzGame {

void ActorShaderGroup::AddShader(ActorShaderEnvType type, QorShader shader) {
  // A second shader for the same type replaces the first. EnvTypeMax is no slot, and at() throws
  // for it.
  m_allShader.at(static_cast<size_t>(type)) = std::move(shader);
}

QorShader* ActorShaderGroup::GetShader(ActorShaderEnvType type) {
  std::optional<QorShader>& slot = m_allShader.at(static_cast<size_t>(type));
  return slot ? &*slot : nullptr;
}

bool ActorShaderGroup::IsMatch(const Engine::Shader* shader) {
  const auto holdsIt = [shader](std::optional<QorShader>& slot) { return slot && slot->Shader().get() == shader; };
  // A null shader matches no group, whatever the slots hold.
  return shader && std::ranges::any_of(m_allShader, holdsIt);
}

ActorShaderMgr::ActorShaderMgr() {
  using enum ActorShaderEnvType;
  // The names are references into m_allShaderGroup, so the shaders land in the member array. There
  // must be as many names as the array has groups.
  auto& [lit, additive, uvLight] = m_allShaderGroup;
  lit.AddShader(EnvNormal, QorShader("Qorwin/Actor/ActorBrdf"));
  lit.AddShader(EnvShow, QorShader("Qorwin/Actor/Show/ActorBrdf"));
  lit.AddShader(EnvShow_NoShadow, QorShader("Qorwin/Actor/Show/ActorBrdf_NoShadow"));
  lit.AddShader(EnvShadow, QorShader("Qorwin/Actor/ActorBrdf"));
  lit.AddShader(EnvAlphaFade, QorShader("Qorwin/Actor/Fade/ActorBrdf"));
  // This group and the next fill only EnvNormal here and EnvXRay below; for the other types their
  // GetShader answers null.
  additive.AddShader(EnvNormal, QorShader("Qorwin/Effect/EffectUnlitModelWithAdditive(Opaque)"));
  uvLight.AddShader(EnvNormal, QorShader("Qorwin/Effect/EffectUnlitModelWithUVLight(Opaque)"));
  for (ActorShaderGroup& group : m_allShaderGroup) group.AddShader(EnvXRay, QorShader("Qorwin/Actor/X-Ray"));
}

ActorShaderGroup* ActorShaderMgr::FindShaderGroup(const Engine::Renderer& renderer) {
  const Engine::Material* material = renderer.SharedMaterial();
  for (ActorShaderGroup& group : m_allShaderGroup) {
    // A renderer without a material ends up with null as well.
    if (material && group.IsMatch(material->shader.get())) return &group;
  }
  return nullptr;
}

}  // namespace TzGame
