/*
 * Builds the mesh of a graphic in its rectangle's own space and keeps it until something it
 * depends on changes: the area, the scale, the generation of the tile cache or a call of
 * InvalidateMesh. BuildMesh fills it, active effects on the same object then alter it in the order
 * of the components, and FinishMesh comes last.
 */
#include "Engine/Ui/Graphic.h"

#include "Engine/Render/TileCache.h"
#include "Engine/Scene/Fields.h"

namespace Engine {

MeshQuad MeshQuad::Over(const Rect& area, const Rect& whole, Shade shade, Paint paint, const Tile& tile) {
  // The place is the position as a fraction of the whole: x = 150 in one from 100 to 300 gives
  // 0.25. An empty whole gives zero, as there is nothing to divide by.
  const auto vertex = [&whole](float x, float y, Vector2 uv, Rgba color) {
    const Vector2 place =
        whole.IsEmpty() ? Vector2() : Vector2{(x - whole.x) / whole.width, (y - whole.y) / whole.height};
    return MeshVertex{{x, y}, uv, place, color};
  };
  const Vector2 max = area.Max();
  // Clockwise from the upper left corner; v0 belongs to the upper edge.
  return {{vertex(area.x, max.y, {tile.u0, tile.v0}, shade.top), vertex(max.x, max.y, {tile.u1, tile.v0}, shade.top),
           vertex(max.x, area.y, {tile.u1, tile.v1}, shade.bottom),
           vertex(area.x, area.y, {tile.u0, tile.v1}, shade.bottom)},
          paint,
          tile.texture,
          {}};
}

void MeshQuad::MoveBy(Vector2 offset) {
  for (MeshVertex& vertex : vertices) vertex.position += offset;
}

void Graphic::SetColors(Color top, Color bottom) {
  if (top == m_color && bottom == m_bottomColor) return;
  m_color = top;
  m_bottomColor = bottom;
  InvalidateMesh();
}

const UiMesh& Graphic::Mesh(float pixelsPerUnit, const Sides& overhang) {
  const TileCache& tiles = TileCache::Instance();
  const MeshConditions now{GetRect().Area().WidenedBy(overhang), pixelsPerUnit, tiles.Generation()};
  if (m_meshIsValid && now == m_builtFor) return m_mesh;
  m_builtFor = now;
  // Stays false during the build, so a mesh whose building breaks off is not taken for a finished
  // one.
  m_meshIsValid = false;
  const int lackedBefore = tiles.LackCount();
  m_mesh.clear();
  BuildMesh(m_mesh, pixelsPerUnit);
  for (const auto& component : Object().Components()) {
    auto* effect = dynamic_cast<MeshEffect*>(component.get());
    if (effect && effect->IsActiveAndEnabled()) effect->ModifyMesh(m_mesh);
  }
  FinishMesh(m_mesh, pixelsPerUnit);
  // If the count of lacking tiles rose meanwhile, this mesh is still returned, but the next call
  // builds it again.
  m_meshIsValid = tiles.LackCount() == lackedBefore;
  return m_mesh;
}

void Graphic::ListFields(Fields& fields) {
  fields("topColor", m_color);
  fields("bottomColor", m_bottomColor);
  fields("blocksPointer", m_blocksPointer);
  fields("look", m_look);
}

void MeshEffect::Rebuild() {
  for (Graphic* graphic : GetRect().GetCompanions().graphics) {
    if (graphic) graphic->InvalidateMesh();
  }
}

}  // namespace Engine
