#include "Engine/Render/Quads.h"

namespace Engine {

Rgba Quads::Blended(Color color, float glow) { return Rgba::From((color * color.a).WithAlpha(color.a * (1 - glow))); }

void Quads::Add(const std::array<Vector3, 4>& corners, const Tile& tile, Color color, float glow) {
  const Rgba blended = Blended(color, glow);
  const Vector2 uvs[] = {{tile.u0, tile.v0}, {tile.u1, tile.v0}, {tile.u1, tile.v1}, {tile.u0, tile.v1}};
  for (const size_t corner : {0, 1, 2, 0, 2, 3}) vertices.push_back({corners[corner], uvs[corner], blended});
}

void Quads::Add(Vector3 centre, Vector3 right, Vector3 up, const Tile& tile, Color color, float glow) {
  Add({centre - right + up, centre + right + up, centre + right - up, centre - right - up}, tile, color, glow);
}

QuadRenderer::QuadRenderer() {
  static const auto plain = std::make_shared<const Material>(Material{.renderQueue = Material::kTransparentQueue});
  SetSharedMaterials({plain});
}

}  // namespace Engine
