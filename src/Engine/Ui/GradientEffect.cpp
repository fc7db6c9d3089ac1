/*
 * Multiplies the colours of vertices by a blend that depends on where they lie within the bounds
 * of their quads. ModifyMesh decides what shares one gradient, the whole mesh or a single letter,
 * and hands that span to Tint.
 */
#include "Engine/Ui/GradientEffect.h"

#include <algorithm>
#include <limits>

#include "Engine/Math/Blend.h"
#include "Engine/Scene/Fields.h"

namespace Engine {
namespace {

Rect BoundsOf(std::span<const MeshQuad> quads) {
  constexpr float kFar = std::numeric_limits<float>::max();
  Vector2 min{kFar, kFar};
  // Both limits start at the wrong end, so that the first vertex replaces them.
  Vector2 max = -min;
  for (const MeshQuad& quad : quads) {
    for (const MeshVertex& vertex : quad.vertices) {
      min = Lowest(min, vertex.position);
      max = Highest(max, vertex.position);
    }
  }
  return Rect::Between(min, max);
}

}  // namespace

void GradientEffect::ModifyMesh(UiMesh& mesh) {
  if (mesh.empty()) return;
  // The first quad decides for the whole mesh whether it counts as text.
  if (!splitText || mesh.front().paint != Paint::Glyph) return Tint(mesh);
  for (MeshQuad& quad : mesh) Tint({&quad, 1});
}

void GradientEffect::ListFields(Fields& fields) {
  fields("colorTop", colorTop);
  fields("colorBottom", colorBottom);
  fields("colorLeft", colorLeft);
  fields("colorRight", colorRight);
  fields("offsetVertical", offsetVertical);
  fields("offsetHorizontal", offsetHorizontal);
  fields("splitText", splitText);
}

void GradientEffect::Tint(std::span<MeshQuad> quads) const {
  const Rect bounds = BoundsOf(quads);
  // Also keeps the divisions below from a width or height of zero.
  if (bounds.IsEmpty()) return;
  for (MeshQuad& quad : quads) {
    for (MeshVertex& vertex : quad.vertices) {
      // From 0 at the bottom to 1 at the top, then shifted: with an offset of 0.25 the middle is
      // blended at 0.75.
      const float up = (vertex.position.y - bounds.y) / bounds.height + offsetVertical;
      const float right = (vertex.position.x - bounds.x) / bounds.width + offsetHorizontal;
      vertex.color = vertex.color * Rgba::From(Lerp(colorBottom, colorTop, up) * Lerp(colorLeft, colorRight, right));
    }
  }
}

}  // namespace Engine
