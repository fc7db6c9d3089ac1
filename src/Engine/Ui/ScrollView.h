// Moves its content within its viewport by dragging, with momentum and springy ends.
#pragma once

#include <optional>

#include "Engine/Ui/Control.h"

namespace Engine {

class Scrollbar;

// What happens at the content's ends.
NAMED_ENUM(ScrollMovement, int, Unrestricted, Elastic, Clamped);

class ScrollView : public Control {
 public:
  static constexpr std::string_view kTypeName = "ScrollView";

  // Unless a template names others: its first child, and the first child of that. Null when they are missing.
  UiRect* Viewport() const;
  UiRect* Content() const;

  bool Scrolls(Axis axis) const { return axis == Axis::Horizontal ? m_horizontal : m_vertical; }
  void SetScrolls(Axis axis, bool scrolls) { (axis == Axis::Horizontal ? m_horizontal : m_vertical) = scrolls; }
  void SetMovement(ScrollMovement movement) { m_movement = movement; }
  void SetInertia(bool inertia) { m_inertia = inertia; }
  void StopMovement() { m_velocity = {}; }
  bool IsDragged() const { return m_draggingPointer.has_value(); }
  // Pages, which a tap doesn't stop.
  bool IsTurnedByOthers() const { return !m_inertia && m_movement == ScrollMovement::Unrestricted; }

  // How much of the content lies left of or above the viewport, and how much can at most.
  float Scrolled(Axis axis) const;
  float ScrollRange(Axis axis) const;
  void SetScrolled(Axis axis, float distance);
  // From 0 at the left and at the bottom to 1 at the right and at the top.
  float NormalizedPosition(Axis axis) const;
  void SetNormalizedPosition(Axis axis, float position);

  bool Wants(PointerAction action) const override;
  bool WantsDragTowards(Vector2 direction) const override;
  void ListFields(Fields& fields) override;
  void OnCreated() override;
  void OnLateUpdate() override;
  void OnDisabled() override;

  // Late in a frame in which the content has moved, with the normalized position.
  Multicast<void(Vector2 position)> onValueChanged;

 private:
  void Operate(PointerAction action, const PointerEvent& event) override;
  Axis WheelAxis() const { return m_vertical ? Axis::Vertical : Axis::Horizontal; }
  // How far the content must move along the axis to be within its ends again.
  float WayBack(Axis axis) const;
  void MoveContent(Axis axis, float distance);
  void DragBy(Axis axis, float distance);
  void Glide(Axis axis, float seconds);
  void ReportPosition();
  void OnScrollbarMoved(float value);

  Ref<UiRect> m_viewport;
  Ref<UiRect> m_content;
  Ref<Scrollbar> m_scrollbar;
  bool m_horizontal = false;
  bool m_vertical = true;
  bool m_inertia = true;
  ScrollMovement m_movement = ScrollMovement::Elastic;

  // While one finger drags, the others count for nothing.
  std::optional<int> m_draggingPointer;
  bool m_settingScrollbar = false;
  Vector2 m_velocity;
  Vector2 m_draggedThisFrame;
  Vector2 m_reportedPosition;
};

}  // namespace Engine
