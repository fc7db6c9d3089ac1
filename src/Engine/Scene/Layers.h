// The names of the 32 layers that scene objects lie on.
#pragma once

#include <cstdint>
#include <string_view>

namespace Engine::Layers {

// -1 for a name that is no layer.
int IndexOf(std::string_view name);
// Empty for a layer without a name.
std::string_view NameOf(int layer);

constexpr uint32_t kAll = ~0u;
// No bit for a number that is no layer.
constexpr uint32_t Mask(int layer) { return layer >= 0 && layer < 32 ? 1u << layer : 0; }

}  // namespace Engine::Layers
