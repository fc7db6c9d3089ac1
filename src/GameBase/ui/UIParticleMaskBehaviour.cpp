/*
 * Swaps the shaders of the renderers below for their mask variants, found by name: the old name, a
 * space and the suffix. The lookups go through one static map that all instances share.
 */
#include "GameBase/ui/UIParticleMaskBehaviour.h"

#include <map>

#include "Engine/Render/Renderer.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

std::shared_ptr<const Shader> UIParticleMaskBehaviour::GetNewShader(const std::string& newShaderName) {
  static std::map<std::string, std::shared_ptr<const Shader>> effectShaderMap;
  const auto [entry, isNew] = effectShaderMap.try_emplace(newShaderName);
  // The map keeps its shared pointer, so a found shader stays alive until the program ends.
  if (isNew) entry->second = DResources::FindShader(newShaderName);
  return entry->second;
}

void UIParticleMaskBehaviour::CheckShader() {
  for (Renderer* renderer : Object().GetAllBelow<Renderer>()) {
    Material* material = renderer->OwnMaterial();
    // The suffix test keeps a second call from appending the suffix again.
    if (!material || !material->shader || material->shader->name.ends_with(kMaskShaderSuffixName)) continue;
    const auto masked = GetNewShader(Format("{0} {1}", material->shader->name, kMaskShaderSuffixName));
    if (masked) material->shader = masked;
  }
}

}  // namespace TzGame
