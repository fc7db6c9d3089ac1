/*
 * Intersects the world rectangles of masks and hands a rectangle to the materials of renderers,
 * skipping those destroyed since the lists were made.
 */
#include "GameLogic/ui/effects/EffectClipping.h"

namespace TzGame::EffectClipping {
namespace {

Vector4 WorldBounds(const UiRect& rect) {
  const auto [lowerLeft, upperLeft, upperRight, lowerRight] = rect.WorldCorners();
  return {lowerLeft.x, lowerLeft.y, upperRight.x, upperRight.y};
}

Vector4 Intersection(Vector4 a, Vector4 b) {
  // Spans of 0 to 10 and 5 to 20 leave 5 to 10. Spans of 0 to 4 and 6 to 9 give 6 to 4, and
  // CalcClipRect knows by this reversed order that nothing is left.
  return {std::max(a.x, b.x), std::max(a.y, b.y), std::min(a.z, b.z), std::min(a.w, b.w)};
}

}  // namespace

std::vector<Ref<Renderer>> ActiveRenderers(const SceneObject& effect) {
  const std::vector<Renderer*> renderers = effect.GetAllBelow<Renderer>();
  return {renderers.begin(), renderers.end()};
}

Vector4 CalcClipRect(std::span<const Ref<UiRect>> masks) {
  std::optional<Vector4> open;
  for (const Ref<UiRect>& mask : masks) {
    if (mask) open = open ? Intersection(*open, WorldBounds(*mask)) : WorldBounds(*mask);
  }
  return open && open->x <= open->z && open->y <= open->w ? *open : Vector4();
}

void SetClipRect(std::span<const Ref<Renderer>> renderers, std::optional<Vector4> clipRect) {
  for (const Ref<Renderer>& renderer : renderers) {
    if (Material* material = renderer ? renderer->OwnMaterial() : nullptr) material->clipRect = clipRect;
  }
}

}  // namespace TzGame::EffectClipping
