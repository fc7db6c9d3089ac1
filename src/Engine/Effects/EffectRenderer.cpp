/*
 * Lists the fields that effects share, sets their material and turns a row of world points into a
 * band of quads. DrawRibbon moves the points into the view's space, widens them there and adds one
 * quad to the air layer for each gap between two points, with its slice of the sprite and its
 * colour from the ColorRun.
 */
#include "Engine/Effects/EffectRenderer.h"

#include "Engine/Assets/Shader.h"
#include "Engine/Math/Blend.h"
#include "Engine/Render/Palette.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Scene/Fields.h"

namespace Engine {

Color ColorRun::At(float share) const { return Lerp(first, last, share); }

bool ParseField(std::string_view text, ColorRun& value) {
  const std::optional<Shade> shade = Palette::Find(text);
  if (shade) value = {shade->top.ToColor(), shade->bottom.ToColor()};
  return shade.has_value();
}

void EffectRenderer::ListFields(Fields& fields) {
  QuadRenderer::ListFields(fields);
  fields("sprite", sprite);
  fields("color", color);
  fields("glow", glow);
  fields("front", front);
  fields("shader", shader);
}

void EffectRenderer::OnCreated() {
  if (shader.empty()) return;
  SetSharedMaterials({std::make_shared<Material>(Material{Shader::Find(shader), Material::kTransparentQueue})});
}

float EffectRenderer::Scale() const { return std::abs(GetTransform().WorldScale().y); }

void EffectRenderer::DrawRibbon(EffectLayers& layers, std::span<const Vector3> points, float width,
                                size_t pointsPerSprite) const {
  if (points.size() < 2) return;
  const Tile tile = SceneAtlas::Find(sprite);
  const float scale = Scale();
  const size_t last = points.size() - 1;
  const size_t period = pointsPerSprite > 0 ? pointsPerSprite : last;
  const auto share = [](size_t part, size_t whole) { return static_cast<float>(part) / static_cast<float>(whole); };
  const auto edge = [&](size_t i, float side) {
    // The direction at a point runs from its neighbour before to its neighbour after, so the two
    // quads that meet there share one edge and a bend shows no gap.
    const Vector2 along = layers.view.Direction(points[std::min(i + 1, last)] - points[i > 0 ? i - 1 : 0]).XY();
    const Vector2 across = along.Normalized() * (side * width / 2);
    return layers.view.Point(points[i]) + Vector3{across.y, -across.x, -front} * scale;
  };
  for (size_t i = 0; i < last; ++i) {
    Tile slice = tile;
    // With 7 points and a period of 3, quads 0 to 2 take a third of the sprite each and quad 3
    // begins at its top again.
    slice.v0 = Lerp(tile.v0, tile.v1, share(i % period, period));
    slice.v1 = Lerp(tile.v0, tile.v1, share(i % period + 1, period));
    layers.air.Add({edge(i, -1), edge(i, 1), edge(i + 1, 1), edge(i + 1, -1)}, slice, color.At(share(i, last)), glow);
  }
}

}  // namespace Engine
