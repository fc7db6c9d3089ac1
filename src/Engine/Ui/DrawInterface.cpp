/*
 * Walks the shown entries from back to front and appends the quads of their graphics to one draw
 * list. An entry with a renderer adds no triangles; it becomes an item of an inset, which
 * remembers how many indices came before it so that both kinds keep their common order. Graphics
 * that are faded out or outside their clip are dropped before their mesh is asked for, and the
 * quads of the others are moved from the rectangle's space to the screen.
 */
#include "Engine/Ui/DrawInterface.h"

#include <cmath>

#include "Engine/Frame/Log.h"
#include "Engine/Render/DrawListShaders.h"
#include "Engine/Ui/DrawOrder.h"
#include "Engine/Ui/Graphic.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/Text.h"

namespace Engine {
namespace {

// How far shadows and outlines may reach out of their rectangle.
constexpr float kOverhang = 40;

// A text may run over its rectangle by any length, so the size of its lines counts and not the rectangle's.
bool IsOutsideClip(const ShownRect& shown, Graphic& graphic) {
  const Rect area = shown.rect->Area();
  const auto isOutside = [&](Vector2 margin) {
    const Rect reach = Rect::Between(area.Min() - margin, area.Max() + margin);
    return shown.placement.BoundsOnScreen(reach).Intersection(shown.clip).IsEmpty();
  };
  // The fixed margin is tried first; the lines of a text are measured only if that finds nothing
  // inside the clip.
  if (!isOutside({kOverhang, kOverhang})) return false;
  auto* text = dynamic_cast<Text*>(&graphic);
  return !text || isOutside({text->Lines().width, text->Lines().height});
}

bool TouchesSoftEdge(const ShownRect& shown) {
  const SoftEdges& soft = shown.softEdges;
  if (soft == SoftEdges()) return false;
  const Rect area = shown.rect->Area();
  const Vector2 margin{kOverhang, kOverhang};
  const Rect reach = shown.placement.BoundsOnScreen(Rect::Between(area.Min() - margin, area.Max() + margin));
  // The soft bands lie inside the clip: with a clip that begins at 100 and a left softness of 20,
  // whatever reaches below 120 is touched by the fade.
  return reach.x < shown.clip.x + soft.left || reach.y < shown.clip.y + soft.bottom ||
         reach.Max().x > shown.clip.Max().x - soft.right || reach.Max().y > shown.clip.Max().y - soft.top;
}

// Letters are sharp only when their bitmaps lie on whole pixels.
Vector2 ShiftOntoPixels(const MeshQuad& quad, const Placement& placement) {
  // Off the half, so that rounding noise moves a letter and its outline the same way.
  constexpr float kRoundUpFrom = 0.51f;
  // Where the baseline is not level, the letters stay where they are.
  if (quad.paint != Paint::Glyph || placement.right.y != 0) return {};
  const Vector2 corner = placement.ToScreen(quad.vertices[0].position);
  // A corner at 10.3 goes to floor(10.81) = 10 and one at 10.6 to floor(11.11) = 11. The whole
  // quad is moved by the difference, so its size does not change.
  return Vector2{std::floor(corner.x + kRoundUpFrom), std::floor(corner.y + kRoundUpFrom)} - corner;
}

// Many rectangles only catch taps, or are faded out.
bool IsClear(const MeshQuad& quad) {
  // A border has its own colour, so a box whose corners are all clear may still show one.
  const bool hasBorder = quad.paint == Paint::Box && quad.box.borderWidth > 0 && quad.box.borderColor.a > 0;
  return !hasBorder && std::ranges::all_of(quad.vertices, [](const MeshVertex& vertex) { return vertex.color.a == 0; });
}

BoxShape ShapeOnScreen(const BoxShape& box, Vector2 scale, float alpha) {
  // Radius, border and softness are single numbers and follow the horizontal scale alone; the half
  // size follows both.
  return {Scaled(box.halfSize, scale), box.radius * scale.x, box.borderWidth * scale.x, box.softness * scale.x,
          box.borderColor.Faded(alpha)};
}

void DrawGraphic(const ShownRect& shown, Graphic& graphic, DrawList& list) {
  DrawSettings settings{
      .clip = shown.clip, .softEdges = shown.softEdges, .isAtSoftEdge = TouchesSoftEdge(shown), .look = graphic.Look()};
  // Grey from above is added to the graphic's own look and cannot take grey away.
  settings.look.grey |= shown.grey;
  const Vector2 scale{shown.placement.right.Length(), shown.placement.up.Length()};
  for (const MeshQuad& quad : graphic.Mesh(shown.pixelsPerUnit, shown.overhang)) {
    if ((quad.paint != Paint::Box && !quad.texture) || IsClear(quad)) continue;
    settings.paint = quad.paint;
    settings.texture = quad.texture;
    const Vector2 shift = ShiftOntoPixels(quad, shown.placement);
    // The uv0 of a box gets the same scale as its half size, so that the two stay in proportion.
    // For other paints it is left as the mesh gives it.
    const Vector2 uvScale = quad.paint == Paint::Box ? scale : Vector2{1, 1};
    const BoxShape box = quad.paint == Paint::Box ? ShapeOnScreen(quad.box, scale, shown.alpha) : MarkOf(quad.paint);
    DrawVertex* corner = list.AddQuad(settings).data();
    for (const MeshVertex& vertex : quad.vertices) {
      *corner++ = {shown.placement.ToScreen(vertex.position) + shift, Scaled(vertex.uv0, uvScale), vertex.uv1,
                   vertex.color.Faded(shown.alpha), box};
    }
  }
}

DrawItem ItemOf(const ShownRect& shown) {
  DrawItem item = DrawItem::Of(*shown.renderer, shown.group);
  // drawnShift counts from the corner of the screen, but the view scales about the world's origin,
  // which lies in the middle. The second term makes up for that: with a width of 1000 and a scale
  // of 1.2 it is 1000 * 0.1 = 100.
  const Vector2 shift = shown.drawnShift + Screen::Size() * ((shown.drawnScale - 1) / 2);
  item.view = Affine::From({shift.x, shift.y, 0}, {}, Vector3::One() * shown.drawnScale);
  item.layer = 0;
  item.alpha = shown.alpha;
  item.grey = shown.grey;
  item.clip = shown.clip;
  const Material* material = shown.renderer->SharedMaterial();
  if (material && material->clipRect) {
    const auto [left, bottom, right, top] = *material->clipRect;
    // The material's own rectangle goes through the same view as the model, so a drawn scale above
    // changes both alike.
    item.clip = shown.clip.Intersection(Rect::Between(Screen::FromWorld(item.view.Point({left, bottom, 0})),
                                                      Screen::FromWorld(item.view.Point({right, top, 0}))));
  }
  return item;
}

void AddToInsets(const DrawItem& item, const DrawList& list, std::vector<InterfaceInset>& insets) {
  // Checked before an inset is made, so that an item that cannot be seen leaves no empty one
  // behind.
  if (item.alpha == 0 || item.clip->IsEmpty()) return;
  const auto indicesBefore = static_cast<uint32_t>(list.Indices().size());
  // Items share an inset until a graphic adds indices between them; the next renderer then starts
  // a new one.
  if (insets.empty() || insets.back().indicesBefore != indicesBefore) insets.push_back({indicesBefore});
  insets.back().items.push_back(item);
}

}  // namespace

std::vector<InterfaceInset> DrawInterface(DrawList& list) {
  std::vector<InterfaceInset> insets;
  for (const ShownRect& shown : CollectShownRects(ShownFor::DrawingWithRenderers)) {
    // Such an entry has no rect, so it must be dealt with before the rectangle is used.
    if (shown.renderer) {
      AddToInsets(ItemOf(shown), list, insets);
      continue;
    }
    for (Graphic* graphic : shown.rect->GetCompanions().graphics) {
      if (!graphic || !graphic->IsEnabled() || shown.alpha == 0 || IsOutsideClip(shown, *graphic)) continue;
      Guarded([&] { DrawGraphic(shown, *graphic, list); });
    }
  }
  return insets;
}

}  // namespace Engine
