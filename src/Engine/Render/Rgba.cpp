#include "Engine/Render/Rgba.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr float kFull = 255;

uint8_t ToByte(float share) { return share > 0 ? static_cast<uint8_t>(std::min(share, 1.0f) * kFull + 0.5f) : 0; }

}  // namespace

Rgba Rgba::From(const Color& color) { return {ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a)}; }

Color Rgba::ToColor() const { return {r / kFull, g / kFull, b / kFull, a / kFull}; }

Rgba Mix(Rgba from, Rgba to, float share) {
  share = std::clamp(share, 0.0f, 1.0f);
  const auto mix = [share](float first, float second) { return ToByte((first + (second - first) * share) / kFull); };
  return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

}  // namespace Engine
