/*
 * Flattens the trees below the root canvases into one list from back to front. Collect goes down
 * each tree with a state that is copied for each child, so placement, clip, alpha, grey and
 * overhang build up on the way down without siblings disturbing each other. The list first has the
 * tree's order; a stable sort by sorting order then moves entries and leaves ties as they were.
 * CollectShownRects refills the same static list at each call, and updates the layout first
 * because the walk reads areas and positions.
 */
#include "Engine/Ui/DrawOrder.h"

#include <algorithm>
#include <cmath>

#include "Engine/Render/DrawItem.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/ScrollView.h"

namespace Engine {
namespace {

Placement Below(const Placement& parent, const Transform& transform) {
  Placement placement = parent;
  placement.origin = parent.ToScreen(transform.LocalPosition().XY());
  if (const Quaternion rotation = transform.LocalRotation(); rotation != Quaternion()) {
    // Directions must not be moved, so the unit vectors are turned with an empty origin.
    const Placement turnOnly{{}, parent.right, parent.up};
    placement.right = turnOnly.ToScreen((rotation * Vector3::Right()).XY());
    placement.up = turnOnly.ToScreen((rotation * Vector3::Up()).XY());
  }
  // The scale comes after the rotation, so that it stretches the object's own axes and not those
  // of the parent.
  placement.right = placement.right * transform.LocalScale().x;
  placement.up = placement.up * transform.LocalScale().y;
  return placement;
}

// Climbs to the top of the tree, whose origin is the middle of the screen, and applies the
// transforms from there downwards.
Placement PlacementOf(const Transform* transform) {
  return transform ? Below(PlacementOf(transform->Parent()), *transform) : Placement{Screen::Size() / 2};
}

// The given point stays in place and everything else moves away from it or towards it. With a
// scale of 1.5 about a point at x = 200 on the screen, 220 goes to 220 * 1.5 + 200 * -0.5 = 230.
void ScaleAbout(ShownRect& state, Vector2 point, float scale) {
  Placement& placement = state.placement;
  state.drawnScale *= scale;
  // Uses the placement as it was before this scale, so it has to come before the placement is
  // replaced.
  state.drawnShift = state.drawnShift * scale + placement.ToScreen(point) * (1 - scale);
  placement = {placement.ToScreen(point * (1 - scale)), placement.right * scale, placement.up * scale};
}

// How softly a list ends at an edge of its viewport: the deeper the edge cuts into a row, the more. Whole rows stay
// as they are.
float SoftnessAt(float edge, const UiRect& list, Axis axis) {
  constexpr float kMost = 30, kOverlapOfRows = 10;
  float depth = 0;
  for (const SceneObject* child : list.Object().Children()) {
    const UiRect* row = child->IsActive() ? UiRect::Of(child) : nullptr;
    if (!row) continue;
    const Rect area = row->Area();
    const Vector2 start = list.LocalPosition().XY() + row->LocalPosition().XY() + area.Min();
    // How much of the row lies on either side of the edge. A row from 80 to 120 cut at 105 gives
    // 25 and 15; the smaller is the depth, and the softness becomes 15 - 10 = 5. For a row that
    // does not reach the edge one of them is negative, so it counts for nothing.
    const float seen = edge - On(start, axis), hidden = On(start + area.Size(), axis) - edge;
    depth = std::max(depth, std::min(seen, hidden));
  }
  return std::clamp(depth - kOverlapOfRows, 0.f, kMost);
}

// A scrolled list fades out at the edges of its viewport, unless these are the edges of the screen.
SoftEdges SoftEdgesOf(const UiRect& rect, const Rect& onScreen, float scale) {
  const SceneObject* parent = rect.Object().Parent();
  const auto* scroll = parent ? parent->Get<ScrollView>() : nullptr;
  // Among the children of a scroll view just the viewport gets soft edges, and only if there is
  // content to measure.
  if (!scroll || scroll->Viewport() != &rect || !scroll->Content()) return {};
  const auto softness = [&](Axis axis, float edge) {
    return scroll->Scrolls(axis) ? SoftnessAt(edge, *scroll->Content(), axis) * scale : 0;
  };
  const Rect view = rect.Area();
  const Vector2 screen = Screen::Size();
  return {.left = onScreen.x > 0 ? softness(Axis::Horizontal, view.x) : 0,
          .bottom = onScreen.y > 0 ? softness(Axis::Vertical, view.y) : 0,
          .right = onScreen.Max().x < screen.x ? softness(Axis::Horizontal, view.Max().x) : 0,
          .top = onScreen.Max().y < screen.y ? softness(Axis::Vertical, view.Max().y) : 0};
}

void Clip(ShownRect& state) {
  const Rect area = state.placement.BoundsOnScreen(state.Area());
  const SoftEdges inner = SoftEdgesOf(*state.rect, area, state.placement.up.Length());
  const Rect outside = state.clip;
  // An edge gets the inner softness only where this rectangle cuts further in than the clip above.
  // Elsewhere the outer edge stays in force and keeps its own softness.
  SoftEdges& edges = state.softEdges;
  if (area.x > outside.x) edges.left = inner.left;
  if (area.y > outside.y) edges.bottom = inner.bottom;
  if (area.Max().x < outside.Max().x) edges.right = inner.right;
  if (area.Max().y < outside.Max().y) edges.top = inner.top;
  state.clip = outside.Intersection(area);
}

void CollectRenderers(const SceneObject& object, ShownRect& state, std::vector<ShownRect>& shown) {
  // The group must be known before the first entry is made, wherever it stands among the
  // components. It is written to the caller's state and so reaches the children too; a group found
  // further up wins over one found here.
  for (size_t i = 1; i < object.Components().size(); ++i) {
    if (!state.group) state.group = DrawItem::GroupIn(*object.Components()[i]);
  }
  for (size_t i = 1; i < object.Components().size(); ++i) {
    Renderer* renderer = DrawItem::RendererIn(*object.Components()[i]);
    if (!renderer || !renderer->IsEnabled()) continue;
    ShownRect& entry = shown.emplace_back(state);
    entry.rect = nullptr;
    entry.renderer = renderer;
    // The order of the group, or else the renderer's own, replaces the one that came down from the
    // canvas.
    entry.sortingOrder = state.group ? state.group->sortingOrder : renderer->sortingOrder;
  }
}

void Collect(const SceneObject& object, ShownRect state, ShownFor purpose, std::vector<ShownRect>& shown) {
  state.placement = Below(state.placement, object.GetTransform());
  UiRect* rect = UiRect::Of(&object);
  // At this point the state still holds the parent's rectangle and overhang, which OverhangOf
  // needs; so state.rect may be replaced only afterwards.
  if (rect) state.overhang = OverhangOf(*rect, state);
  state.rect = rect;
  if (rect) {
    const UiRect::Companions& companions = rect->GetCompanions();
    if (const Canvas* canvas = companions.canvas) {
      // A disabled canvas hides its whole branch, including canvases below it.
      if (!canvas->IsEnabled()) return;
      if (canvas->OverridesSorting()) state.sortingOrder = canvas->SortingOrder();
    }
    // The hit test leaves this scale out, so what takes taps keeps its size while its picture is
    // scaled.
    if (purpose != ShownFor::HitTest && rect->DrawnScale() != 1) {
      ScaleAbout(state, rect->Area().Center(), rect->DrawnScale());
    }
    if (rect->Clips()) Clip(state);
    // Clips are only ever intersected on the way down, so nothing below could become visible
    // again.
    if (state.clip.IsEmpty()) return;
    state.alpha *= std::clamp(rect->Alpha(), 0.0f, 1.0f);
    state.grey |= rect->IsGrey();
    // Added before the children are visited, which puts a parent behind them.
    if (companions.graphics[0] || companions.hasPointerHandler) shown.push_back(state);
  }
  if (purpose == ShownFor::DrawingWithRenderers) CollectRenderers(object, state, shown);
  for (const SceneObject* child : object.Children()) {
    if (child->IsActive()) Collect(*child, state, purpose, shown);
  }
}

}  // namespace

Sides OverhangOf(const UiRect& rect, const ShownRect& above) {
  constexpr float kTolerance = 1, kRounding = .01f;
  // Without a CanvasScaler the canvas width is infinite, so such canvases end here as well as
  // those that fill the screen.
  if (above.screenWidth < above.canvasWidth + kRounding || rect.Area().IsEmpty()) return {};
  if (rect.Width() > above.canvasWidth - kTolerance) {
    // Half of the spare width goes to each side: a rectangle of 1080 on a screen of 1280 units
    // reaches out by 100 at the left and at the right.
    const float spare = std::max(above.screenWidth - rect.Width(), 0.0f) / 2;
    return {spare, spare};
  }
  if (!above.rect) return {};
  const Rect area = rect.Area();
  const Rect parent = above.rect->Area();
  const float left = rect.LocalPosition().x + area.x - parent.x;
  const float right = parent.width - left - area.width;
  const auto inherited = [](float inset, float overhang) {
    // An edge further inside the parent than the tolerance does not reach out. One at the parent's
    // edge takes over its overhang, less what it already sticks out: an inset of -20 with an
    // overhang of 100 leaves 80.
    return inset > kTolerance ? 0 : std::max(overhang + std::min(inset, 0.0f), 0.0f);
  };
  return {inherited(left, above.overhang.left), inherited(right, above.overhang.right)};
}

std::optional<Vector2> Placement::ToLocal(Vector2 screenPoint) const {
  // Zero if an axis has no length or both are parallel; the point then has no single counterpart
  // to solve for.
  const float determinant = right.x * up.y - right.y * up.x;
  if (determinant == 0) return std::nullopt;
  const Vector2 offset = screenPoint - origin;
  return Vector2{up.y * offset.x - up.x * offset.y, right.x * offset.y - right.y * offset.x} / determinant;
}

Rect Placement::BoundsOnScreen(const Rect& area) const {
  const Vector2 center = ToScreen(area.Center());
  // Each axis adds its share to both directions. Turned by 90 degrees, an area of 200 by 50 gets
  // bounds 50 wide and 200 high.
  const Vector2 size{std::abs(right.x * area.width) + std::abs(up.x * area.height),
                     std::abs(right.y * area.width) + std::abs(up.y * area.height)};
  return Rect::Between(center - size / 2, center + size / 2);
}

const std::vector<ShownRect>& CollectShownRects(ShownFor purpose) {
  static std::vector<ShownRect> shown;
  shown.clear();
  Layout::Update();
  for (const Canvas* canvas : Canvas::Roots()) {
    const float pixelsPerUnit = std::abs(canvas->GetTransform().WorldScale().x);
    // Nothing of it could be seen, and the screen's width is divided by this below.
    if (pixelsPerUnit == 0) continue;
    // Collect applies the canvas's own transform, so the walk has to start from the placement of
    // its parent.
    ShownRect outside{.placement = PlacementOf(canvas->GetTransform().Parent()),
                      .clip = Rect::Between({}, Screen::Size()),
                      .sortingOrder = canvas->SortingOrder(),
                      .pixelsPerUnit = pixelsPerUnit,
                      .screenWidth = Screen::Size().x / pixelsPerUnit};
    if (canvas->Object().Get<CanvasScaler>()) outside.canvasWidth = canvas->GetRect().Width();
    Collect(canvas->Object(), outside, purpose, shown);
  }
  const auto isBehind = [](const ShownRect& a, const ShownRect& b) { return a.sortingOrder < b.sortingOrder; };
  if (!std::is_sorted(shown.begin(), shown.end(), isBehind)) std::stable_sort(shown.begin(), shown.end(), isBehind);
  return shown;
}

}  // namespace Engine
