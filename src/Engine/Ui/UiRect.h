// The transform of an interface object: a rectangle that hangs on anchors in its parent's. y points up.
#pragma once

#include <array>

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Alignment.h"

namespace Engine {

class Canvas;
class Graphic;
class LayoutGroup;

class UiRect final : public Transform {
 public:
  static constexpr std::string_view kTypeName = "UiRect";

  // The components beside it that layout and drawing ask for in every pass, enabled or not.
  struct Companions {
    std::array<Graphic*, 2> graphics{};
    LayoutGroup* layout = nullptr;
    Canvas* canvas = nullptr;
    bool hasPointerHandler = false;
  };

  // A new object of 100 by 100 in the middle of its parent, and on its parent's layer.
  static UiRect& Create(std::string_view name, SceneObject* parent);
  // Null for no object and for one with a plain transform.
  static UiRect* Of(const SceneObject* object) {
    if (!object || &object->GetTransform().Type() != &TypeOf<UiRect>()) return nullptr;
    return static_cast<UiRect*>(&object->GetTransform());
  }

  // Shares of the parent's rectangle, which for an object without a parent is the screen.
  Vector2 AnchorMin() const { return m_anchorMin; }
  Vector2 AnchorMax() const { return m_anchorMax; }
  void SetAnchors(Vector2 min, Vector2 max);
  bool Stretches(Axis axis) const { return On(m_anchorMin, axis) != On(m_anchorMax, axis); }
  Vector2 Pivot() const { return m_pivot; }
  void SetPivot(Vector2 pivot);
  void SetPivotWithoutMoving(Vector2 pivot);

  // Where the pivot lies, from the anchors.
  Vector2 AnchoredPosition() const { return m_anchoredPosition; }
  void SetAnchoredPosition(Vector2 position);
  // What it is larger than the span of its anchors.
  Vector2 SizeDelta() const { return m_sizeDelta; }
  void SetSizeDelta(Vector2 delta);
  // Where the lower left and the upper right corner lie, from their anchors.
  Vector2 OffsetMin() const { return m_anchoredPosition - Scaled(m_sizeDelta, m_pivot); }
  Vector2 OffsetMax() const { return OffsetMin() + m_sizeDelta; }
  void SetOffsets(Vector2 min, Vector2 max);

  Vector2 Size() const { return Scaled(m_parentArea.Size(), m_anchorMax - m_anchorMin) + m_sizeDelta; }
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  // Whatever the anchors are.
  void SetSize(Vector2 size);
  void SetExtent(Axis axis, float extent);
  // `inset` counts from the parent's left or upper edge, at which it then hangs unless it stretches.
  void PlaceInParent(Axis axis, float inset, float extent);

  // In its own space, where the pivot is the origin.
  Rect Area() const { return {-m_pivot.x * Width(), -m_pivot.y * Height(), Width(), Height()}; }
  // Lower left, upper left, upper right, lower right.
  std::array<Vector3, 4> LocalCorners() const;
  std::array<Vector3, 4> WorldCorners() const;
  Vector2 ScreenToLocal(Vector2 screenPoint) const;
  Vector2 CenterOnScreen() const;

  // The layout gives it the extent of its text or of its children.
  bool FollowsContent(Axis axis) const { return axis == Axis::Horizontal ? m_fitWidth : m_fitHeight; }
  void SetFollowsContent(Axis axis, bool follows);
  bool IgnoresLayout() const { return m_ignoresLayout; }
  void SetIgnoresLayout(bool ignores);

  // These four hold for everything below it too.
  bool Clips() const { return m_clips; }
  void SetClips(bool clips) { m_clips = clips; }
  float Alpha() const { return m_alpha; }
  void SetAlpha(float alpha) { m_alpha = alpha; }
  bool IsGrey() const { return m_grey; }
  void SetGrey(bool grey) { m_grey = grey; }
  // About its centre, and for the eye only: neither layout nor taps know of it.
  float DrawnScale() const { return m_drawnScale; }
  void SetDrawnScale(float scale) { m_drawnScale = scale; }

  const Companions& GetCompanions();

  // The layout's own: something has changed in it or below it.
  bool isLayoutDue = true;

  Vector3 LocalPosition() const override;
  void SetLocalPosition(Vector3 position) override;
  void ListFields(Fields& fields) override;
  void OnParentChanged() override;
  void OnPartsChanged() override;

 private:
  Vector2 AnchorPoint() const;
  void OnShapeChanged();
  void HandAreaDown(bool toAllBelow);

  Vector2 m_anchorMin{0.5f, 0.5f};
  Vector2 m_anchorMax{0.5f, 0.5f};
  Vector2 m_pivot{0.5f, 0.5f};
  Vector2 m_anchoredPosition;
  Vector2 m_sizeDelta{100, 100};
  Rect m_parentArea;
  float m_alpha = 1;
  float m_drawnScale = 1;
  bool m_fitWidth = false;
  bool m_fitHeight = false;
  bool m_ignoresLayout = false;
  bool m_clips = false;
  bool m_grey = false;

  Companions m_companions;
  // The companions hold while the object has this many components and this one last.
  size_t m_knownComponentCount = 0;
  Lifeline m_knownLastComponent;
};

// A component that needs its object to be a rectangle.
class UiComponent : public Component {
 public:
  // Throws GameError on an object with a plain transform.
  UiRect& GetRect() const;
};

}  // namespace Engine
