/*
 * Numbers the names of shader properties and looks up a material's values, falling back on one
 * shared set of defaults.
 */
#include "Engine/Render/Material.h"

#include <algorithm>
#include <deque>

namespace Engine {
namespace {

std::deque<std::string>& PropertyNames() {
  // A deque, because appending to it leaves references to earlier names valid, and
  // ShaderPropertyName hands those out.
  static auto& names = *new std::deque<std::string>;
  return names;
}

}  // namespace

int ShaderPropertyId(std::string_view name) {
  std::deque<std::string>& names = PropertyNames();
  // The id is the index in the list. For an unknown name the search ends at the size, which is
  // just where the name is then appended: after three names the next gets 3.
  const auto id = static_cast<int>(std::find(names.begin(), names.end(), name) - names.begin());
  if (id == std::ssize(names)) names.emplace_back(name);
  return id;
}

const std::string& ShaderPropertyName(int id) { return PropertyNames().at(static_cast<size_t>(id)); }

Material& Material::Globals() {
  // With w at 1 and the rest 0, the ambient sum in the model's vertex shader comes to 1 for every
  // normal, which is white.
  static Material& globals = *new Material{.vectors = {{"_FadeAlpha", {1}},
                                                       {"_Alpha", {1}},
                                                       {"_HighLightColor", {1, 1, 1}},
                                                       {"_HighLightBias", {-.5f}},
                                                       {"_RimRange", {1}},
                                                       {"_RimScale", {1}},
                                                       {"show_engine_SHAr", {0, 0, 0, 1}},
                                                       {"show_engine_SHAg", {0, 0, 0, 1}},
                                                       {"show_engine_SHAb", {0, 0, 0, 1}}}};
  return globals;
}

Vector4 Material::Vector(const std::string& name) const {
  if (const auto own = vectors.find(name); own != vectors.end()) return own->second;
  // The globals themselves must stop here, or the lookup would call itself forever.
  return this == &Globals() ? Vector4() : Globals().Vector(name);
}

}  // namespace Engine
