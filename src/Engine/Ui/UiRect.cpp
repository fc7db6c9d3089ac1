/*
 * Works out rectangles from anchors, pivot, position and size delta, measured against a copy of
 * the parent's area that each one keeps. Whatever changes a shape ends in OnShapeChanged, which
 * asks for a new layout and hands the area down to the children. That copy is right only as long
 * as each change is handed down. A mere move hands nothing down and concerns at most the layout
 * group of the parent.
 */
#include "Engine/Ui/UiRect.h"

#include <unordered_map>

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Graphic.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/LayoutGroup.h"
#include "Engine/Ui/PointerHandler.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

// What a component is to its rectangle; the same for all of its class.
struct Role {
  explicit Role(const Component& component)
      : isGraphic(dynamic_cast<const Graphic*>(&component)),
        isLayout(dynamic_cast<const LayoutGroup*>(&component)),
        isCanvas(dynamic_cast<const Canvas*>(&component)),
        handlesPointer(dynamic_cast<const PointerHandler*>(&component)) {}

  bool isGraphic, isLayout, isCanvas, handlesPointer;
};

const Role& RoleOf(const Component& component) {
  static auto& roles = *new std::unordered_map<const ComponentType*, Role>;
  // The casts run only for the first component of a type, since try_emplace builds no Role when
  // the key is there.
  return roles.try_emplace(&component.Type(), component).first->second;
}

}  // namespace

UiRect& UiRect::Create(std::string_view name, SceneObject* parent) {
  SceneObject& object = SceneObject::Create(name, parent, TypeOf<UiRect>());
  if (parent) object.SetLayer(parent->Layer());
  return *Of(&object);
}

void UiRect::SetAnchors(Vector2 min, Vector2 max) {
  if (min == m_anchorMin && max == m_anchorMax) return;
  m_anchorMin = min;
  m_anchorMax = max;
  OnShapeChanged();
}

void UiRect::SetPivot(Vector2 pivot) {
  if (std::exchange(m_pivot, pivot) != pivot) OnShapeChanged();
}

void UiRect::SetPivotWithoutMoving(Vector2 pivot) {
  // The size delta is enough even for a stretched rectangle, because AnchorPoint itself moves with
  // the pivot by the stretched part. Without stretching, a width of 100 and a pivot going from 0
  // to 0.5 move the position by 50. This has to precede SetPivot, which overwrites the old pivot.
  m_anchoredPosition += Scaled(m_sizeDelta, pivot - m_pivot);
  SetPivot(pivot);
}

void UiRect::SetAnchoredPosition(Vector2 position) {
  if (std::exchange(m_anchoredPosition, position) == position) return;
  UiRect* parent = Of(Object().Parent());
  // A layout group decides where its children stand, so it must arrange them again after a move
  // from elsewhere.
  if (parent && Layout::GroupOf(*parent)) Layout::Invalidate(*parent);
}

void UiRect::SetSizeDelta(Vector2 delta) {
  if (std::exchange(m_sizeDelta, delta) != delta) OnShapeChanged();
}

void UiRect::SetOffsets(Vector2 min, Vector2 max) {
  // The size comes first, as the position is derived from it: offsets 10 and 50 with pivot 0.5
  // give a delta of 40 and a position of 30.
  SetSizeDelta(max - min);
  SetAnchoredPosition(min + Scaled(m_sizeDelta, m_pivot));
}

// The delta is what the size adds to the stretched part: in a parent 400 wide with anchors 0 and
// 1, a width of 300 needs -100.
void UiRect::SetSize(Vector2 size) { SetSizeDelta(size - Scaled(m_parentArea.Size(), m_anchorMax - m_anchorMin)); }

void UiRect::SetExtent(Axis axis, float extent) {
  Vector2 delta = m_sizeDelta;
  On(delta, axis) = extent - On(m_parentArea.Size(), axis) * On(m_anchorMax - m_anchorMin, axis);
  SetSizeDelta(delta);
}

void UiRect::PlaceInParent(Axis axis, float inset, float extent) {
  const bool horizontal = axis == Axis::Horizontal;
  // Insets count from the left or from the top, so a rectangle that doesn't stretch is anchored to
  // that edge.
  if (!Stretches(axis)) On(m_anchorMin, axis) = On(m_anchorMax, axis) = horizontal ? 0 : 1;
  SetExtent(axis, extent);
  const float lowEdge = horizontal ? m_parentArea.x + inset : m_parentArea.Max().y - inset - extent;
  // Written directly, because SetAnchoredPosition would invalidate the parent's layout group. With
  // the parent's top at 200, inset 10, extent 50 and pivot 0.5, the low edge is 140 and the pivot
  // 165, which is -35 from an anchor at the top.
  On(m_anchoredPosition, axis) = lowEdge + extent * On(m_pivot, axis) - On(AnchorPoint(), axis);
}

std::array<Vector3, 4> UiRect::LocalCorners() const {
  const Vector2 min = Area().Min();
  const Vector2 max = Area().Max();
  // Clockwise from the lower left. Corners 0 and 2 are opposite each other, and TapGuard builds
  // its rectangle from these two.
  return {{{min.x, min.y, 0}, {min.x, max.y, 0}, {max.x, max.y, 0}, {max.x, min.y, 0}}};
}

std::array<Vector3, 4> UiRect::WorldCorners() const {
  std::array<Vector3, 4> corners = LocalCorners();
  for (Vector3& corner : corners) corner = PointToWorld(corner);
  return corners;
}

Vector2 UiRect::ScreenToLocal(Vector2 screenPoint) const { return PointToLocal(Screen::ToWorld(screenPoint)).XY(); }

Vector2 UiRect::CenterOnScreen() const {
  const Vector2 center = Area().Center();
  return Screen::FromWorld(PointToWorld({center.x, center.y, 0}));
}

void UiRect::SetFollowsContent(Axis axis, bool follows) {
  (axis == Axis::Horizontal ? m_fitWidth : m_fitHeight) = follows;
  Layout::Invalidate(*this);
}

void UiRect::SetIgnoresLayout(bool ignores) {
  m_ignoresLayout = ignores;
  Layout::Invalidate(*this);
}

const UiRect::Companions& UiRect::GetCompanions() {
  const auto& components = Object().Components();
  // The count alone would miss that one component went and another came between two calls, so the
  // last one is compared as well.
  if (components.size() == m_knownComponentCount && components.back()->Life() == m_knownLastComponent) {
    return m_companions;
  }
  m_knownComponentCount = components.size();
  m_knownLastComponent = components.back()->Life();
  m_companions = {};
  for (const auto& component : std::span(components).subspan(1)) {
    const Role& role = RoleOf(*component);
    if (role.isGraphic) {
      // The first graphic takes slot 0. A later one takes slot 1, and there the last one counts.
      m_companions.graphics[m_companions.graphics[0] ? 1 : 0] = static_cast<Graphic*>(component.get());
    } else if (role.isLayout) {
      m_companions.layout = static_cast<LayoutGroup*>(component.get());
    } else if (role.isCanvas) {
      m_companions.canvas = static_cast<Canvas*>(component.get());
    }
    // Tested apart from the chain above, since a graphic or a layout may handle the pointer as
    // well.
    if (role.handlesPointer) m_companions.hasPointerHandler = true;
  }
  return m_companions;
}

Vector3 UiRect::LocalPosition() const {
  const Vector2 position = AnchorPoint() + m_anchoredPosition;
  return {position.x, position.y, Transform::LocalPosition().z};
}

void UiRect::SetLocalPosition(Vector3 position) {
  // Transform keeps only the depth. The other two coordinates live in the anchored position, and
  // LocalPosition puts them together again.
  Transform::SetLocalPosition({0, 0, position.z});
  SetAnchoredPosition(position.XY() - AnchorPoint());
}

void UiRect::ListFields(Fields& fields) {
  Transform::ListFields(fields);
  fields("anchorMin", m_anchorMin);
  fields("anchorMax", m_anchorMax);
  fields("pivot", m_pivot);
  fields("anchoredPosition", m_anchoredPosition);
  fields("sizeDelta", m_sizeDelta);
  fields("alpha", m_alpha);
  fields("fitWidth", m_fitWidth);
  fields("fitHeight", m_fitHeight);
  fields("ignoresLayout", m_ignoresLayout);
  fields("clips", m_clips);
  fields("grey", m_grey);
}

void UiRect::OnParentChanged() {
  if (const SceneObject* parent = Object().Parent()) {
    m_parentArea = Of(parent) ? Of(parent)->Area() : Rect();
  } else {
    // Without a parent the screen itself is the area, centred on the origin: a width of 1080 runs
    // from -540 to 540.
    m_parentArea = Rect::Between(Screen::Size() / -2, Screen::Size() / 2);
  }
  Layout::Invalidate(*this);
  // Everything below is renewed, even where sizes stay equal.
  HandAreaDown(/*toAllBelow=*/true);
}

void UiRect::OnPartsChanged() { Layout::Invalidate(*this); }

Vector2 UiRect::AnchorPoint() const {
  // The pivot picks a point between the anchors. In a parent from -200 to 200, anchors 0.25 and
  // 0.75 with pivot 0 give -200 + 400 * 0.25 = -100.
  return m_parentArea.Min() + Scaled(m_parentArea.Size(), m_anchorMin + Scaled(m_anchorMax - m_anchorMin, m_pivot));
}

void UiRect::OnShapeChanged() {
  Layout::Invalidate(*this);
  HandAreaDown(/*toAllBelow=*/false);
}

void UiRect::HandAreaDown(bool toAllBelow) {
  const Rect area = Area();
  for (SceneObject* object : Object().Children()) {
    UiRect* child = Of(object);
    if (!child) continue;
    const Vector2 oldSize = child->Size();
    child->m_parentArea = area;
    // The old size must be read before the new area is stored. A child that keeps its size has
    // nothing new to hand on, so the descent ends there unless all below are wanted.
    const bool hasNewSize = child->Size() != oldSize;
    if (hasNewSize) Layout::Invalidate(*child);
    if (toAllBelow || hasNewSize) child->HandAreaDown(toAllBelow);
  }
}

UiRect& UiComponent::GetRect() const {
  UiRect* rect = UiRect::Of(&Object());
  if (!rect) throw GameError(std::string(Type().name) + " needs a rectangle, which " + Object().Path() + " is not");
  return *rect;
}

}  // namespace Engine
