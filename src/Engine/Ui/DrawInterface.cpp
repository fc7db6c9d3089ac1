#include "Engine/Ui/DrawInterface.h"

#include <cmath>

#include "Engine/Frame/Log.h"
#include "Engine/Ui/DrawOrder.h"
#include "Engine/Ui/Graphic.h"

namespace Engine {
namespace {

// How far shadows and outlines may reach out of their rectangle.
constexpr float kOverhang = 40;

// A text may run over its rectangle by any length, so its size counts and not the rectangle's.
bool IsOutsideClip(const ShownRect& shown, Graphic& graphic) {
  const Rect area = shown.rect->Area();
  const auto isOutside = [&](Vector2 margin) {
    const Rect reach = Rect::Between(area.Min() - margin, area.Max() + margin);
    return shown.placement.BoundsOnScreen(reach).Intersection(shown.clip).IsEmpty();
  };
  return isOutside({kOverhang, kOverhang}) &&
         isOutside({graphic.PreferredExtent(Axis::Horizontal), graphic.PreferredExtent(Axis::Vertical)});
}

// Letters are sharp only when their bitmaps lie on whole pixels.
Vector2 ShiftOntoPixels(const MeshQuad& quad, const Placement& placement) {
  // Off the half, so that rounding noise moves a letter and its outline the same way.
  constexpr float kRoundUpFrom = 0.51f;
  if (quad.paint != Paint::Glyph || placement.right.y != 0) return {};
  const Vector2 corner = placement.ToScreen(quad.vertices[0].position);
  return Vector2{std::floor(corner.x + kRoundUpFrom), std::floor(corner.y + kRoundUpFrom)} - corner;
}

void DrawGraphic(const ShownRect& shown, Graphic& graphic, DrawList& list) {
  DrawSettings settings{.clip = shown.clip, .look = graphic.Look()};
  settings.look.grey |= shown.grey;
  const Vector2 scale{shown.placement.right.Length(), shown.placement.up.Length()};
  for (const MeshQuad& quad : graphic.Mesh(shown.pixelsPerUnit)) {
    if (quad.paint != Paint::Box && !quad.texture) continue;
    settings.paint = quad.paint;
    settings.texture = quad.texture;
    const Vector2 shift = ShiftOntoPixels(quad, shown.placement);
    const Vector2 uvScale = quad.paint == Paint::Box ? scale : Vector2{1, 1};
    const BoxShape box{Scaled(quad.box.halfSize, scale), quad.box.radius * scale.x, quad.box.borderWidth * scale.x,
                       quad.box.softness * scale.x, quad.box.borderColor.Faded(shown.alpha)};
    DrawVertex* corner = list.AddQuad(settings).data();
    for (const MeshVertex& vertex : quad.vertices) {
      *corner++ = {shown.placement.ToScreen(vertex.position) + shift, Scaled(vertex.uv0, uvScale), vertex.uv1,
                   vertex.color.Faded(shown.alpha), box};
    }
  }
}

}  // namespace

void DrawInterface(DrawList& list) {
  for (const ShownRect& shown : CollectShownRects(ShownFor::Drawing)) {
    for (Graphic* graphic : shown.rect->GetCompanions().graphics) {
      if (!graphic || !graphic->IsEnabled() || shown.alpha == 0 || IsOutsideClip(shown, *graphic)) continue;
      Guarded([&] { DrawGraphic(shown, *graphic, list); });
    }
  }
}

}  // namespace Engine
