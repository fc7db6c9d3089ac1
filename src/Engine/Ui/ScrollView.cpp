/*
 * Moves a content rectangle within a viewport by drag, wheel, scrollbar or call, and lets it glide
 * on afterwards. Pointer events reach Operate, which moves the content at once and sums up the
 * dragged way. The late update turns that sum into a velocity, glides or springs back while no
 * finger drags, and reports the position last. Positions are not stored but read from the two
 * rectangles, so others may move the content at any time.
 */
#include "Engine/Ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "Engine/Frame/Clock.h"
#include "Engine/Math/Blend.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Slider.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine {
namespace {

constexpr Axis kAxes[] = {Axis::Horizontal, Axis::Vertical};
// A glide of 1000 units per second is down to 135 a second later.
constexpr float kSpeedKeptPerSecond = 0.135f;
constexpr float kSlowestGlide = 1;
constexpr float kFastestToAimAt = 60;
constexpr float kFastestTurnToAimAt = 400;
constexpr float kSpringSeconds = 0.1f;
constexpr float kRestingDistance = 0.05f;
constexpr float kDragShareBeyondEnd = 0.4f;
constexpr float kSpeedSmoothingPerSecond = 20;
constexpr float kWheelStep = 60;

UiRect* FirstChild(const UiRect* parent) {
  return parent && !parent->Object().Children().empty() ? UiRect::Of(parent->Object().Children().front()) : nullptr;
}

// Scrolling on moves the content left, but up.
float Forward(Axis axis) { return axis == Axis::Horizontal ? -1 : 1; }

}  // namespace

UiRect* ScrollView::Viewport() const { return m_viewport ? m_viewport.Get() : FirstChild(&GetRect()); }

UiRect* ScrollView::Content() const { return m_content ? m_content.Get() : FirstChild(Viewport()); }

float ScrollView::Scrolled(Axis axis) const {
  if (!Content()) return 0;
  const Rect view = Viewport()->Area();
  const Rect content = Content()->Area();
  const Vector3 position = Content()->LocalPosition();
  // Compares the left edges, or the upper ones, of viewport and content. The result is negative
  // while the content is pulled beyond its start.
  return axis == Axis::Horizontal ? view.x - position.x - content.x : position.y + content.Max().y - view.Max().y;
}

float ScrollView::ScrollRange(Axis axis) const {
  return Content() ? std::max(0.0f, On(Content()->Size() - Viewport()->Size(), axis)) : 0;
}

void ScrollView::SetScrolled(Axis axis, float distance) {
  MoveContent(axis, (distance - Scrolled(axis)) * Forward(axis));
}

float ScrollView::NormalizedPosition(Axis axis) const {
  // With nothing to scroll the share is 0, which reads as the left end or, turned round below, as
  // the top.
  const float share = ScrollRange(axis) > 0 ? Scrolled(axis) / ScrollRange(axis) : 0;
  return axis == Axis::Horizontal ? share : 1 - share;
}

void ScrollView::SetNormalizedPosition(Axis axis, float position) {
  // The range depends on the content's size, so pending layout has to be done before it is read.
  Layout::Update();
  On(m_velocity, axis) = 0;
  if (ScrollRange(axis) > 0)
    SetScrolled(axis, (axis == Axis::Horizontal ? position : 1 - position) * ScrollRange(axis));
}

bool ScrollView::Wants(PointerAction action) const {
  // A list that has nothing to scroll leaves the wheel to the one that it lies in.
  if (action == PointerAction::Wheel) {
    const Axis axis = WheelAxis();
    return Scrolls(axis) && m_movement != ScrollMovement::Unrestricted && ScrollRange(axis) > kRestingDistance;
  }
  // While it glides too fast for anybody to aim at what it carries, a tap only stops it. Pages that others turn are
  // there in a moment, and may be tapped when they nearly are.
  if (action == PointerAction::Click) {
    const float fastest = m_inertia ? kFastestToAimAt : kFastestTurnToAimAt;
    return std::ranges::any_of(kAxes,
                               [&](Axis axis) { return Scrolls(axis) && std::abs(On(m_velocity, axis)) > fastest; });
  }
  // A press is wanted because Operate stops a glide on it.
  return IsDrag(action) || action == PointerAction::Down;
}

bool ScrollView::WantsDragTowards(Vector2 direction) const {
  // An exact diagonal counts as vertical.
  return Scrolls(std::abs(direction.x) > std::abs(direction.y) ? Axis::Horizontal : Axis::Vertical);
}

void ScrollView::ListFields(Fields& fields) {
  Control::ListFields(fields);
  fields("viewport", m_viewport);
  fields("content", m_content);
  fields("scrollbar", m_scrollbar);
  fields("horizontal", m_horizontal);
  fields("vertical", m_vertical);
  fields("inertia", m_inertia);
  fields("movement", m_movement);
}

void ScrollView::OnCreated() {
  for (const SceneObject* child : Object().Children()) {
    if (!m_scrollbar) m_scrollbar = child->Get<Scrollbar>();
  }
  if (m_scrollbar) m_scrollbar->onValueChanged += Bind<&ScrollView::OnScrollbarMoved>(this);
}

void ScrollView::OnLateUpdate() {
  if (!Content()) return;
  Layout::Update();
  const float seconds = Clock::UnscaledDelta();
  if (IsDragged() && seconds > 0) {
    // Taking the sum also empties it, so a finger that rests before it lifts lets the velocity
    // fade and throws nothing. The blend evens out single frames: one of 0.01 seconds counts for a
    // fifth.
    m_velocity = Lerp(m_velocity, std::exchange(m_draggedThisFrame, {}) / seconds, seconds * kSpeedSmoothingPerSecond);
  }
  const bool isTurned = IsTurnedByOthers();
  if (isTurned && !IsDragged() && seconds > 0) {
    // Nothing glides here; the velocity is only measured, for Wants to tell whether a page still
    // moves too fast to be tapped. It needs the position of the last report, so it must come
    // before ReportPosition.
    m_velocity = (Content()->AnchoredPosition() - m_reportedPosition) / seconds;
  }
  for (const Axis axis : kAxes) {
    if (!isTurned && !IsDragged() && Scrolls(axis)) Glide(axis, seconds);
  }
  ReportPosition();
}

void ScrollView::OnDisabled() {
  // A drag whose end doesn't arrive any more would otherwise keep shutting out the other pointers.
  m_draggingPointer.reset();
  StopMovement();
}

void ScrollView::Operate(PointerAction action, const PointerEvent& event) {
  // Without a drag under way the event is compared with its own pointer, and so passes.
  if (!Content() || m_draggingPointer.value_or(event.pointerId) != event.pointerId) return;
  if (action == PointerAction::Drag) {
    m_draggingPointer = event.pointerId;
    // The difference of two converted points gives the way in the viewport's own units, whatever
    // its scale.
    const Vector2 way =
        Viewport()->ScreenToLocal(event.position) - Viewport()->ScreenToLocal(event.position - event.delta);
    for (const Axis axis : kAxes) {
      if (Scrolls(axis)) DragBy(axis, On(way, axis));
    }
    return;
  }
  m_draggingPointer = action == PointerAction::BeginDrag ? std::optional(event.pointerId) : std::nullopt;
  m_draggedThisFrame = {};
  // Only the end of a drag with inertia keeps the velocity, from which Glide then goes on.
  if (action != PointerAction::EndDrag || !m_inertia) StopMovement();
  if (action == PointerAction::Wheel) {
    const Axis axis = WheelAxis();
    // A notch of -1 moves vertical content up by 60, which scrolls on. What goes beyond an end is
    // taken back at once, also when the ends are elastic.
    MoveContent(axis, -event.delta.y * kWheelStep * Forward(axis));
    MoveContent(axis, WayBack(axis));
  }
}

float ScrollView::WayBack(Axis axis) const {
  if (m_movement == ScrollMovement::Unrestricted) return 0;
  // Content that is smaller than the viewport rests where its pivot says.
  const float spare = std::max(0.0f, On(Viewport()->Size() - Content()->Size(), axis));
  // Content 300 high in a viewport of 500 has 200 to spare: with its pivot at the top it rests at
  // 0, in the middle at -100, at the bottom at -200. Larger content has nothing to spare and stays
  // between 0 and its range.
  const float least = -spare * (axis == Axis::Horizontal ? Content()->Pivot().x : 1 - Content()->Pivot().y);
  const float scrolled = Scrolled(axis);
  return (std::clamp(scrolled, least, least + ScrollRange(axis)) - scrolled) * Forward(axis);
}

void ScrollView::MoveContent(Axis axis, float distance) {
  if (!Content()) return;
  Vector2 position = Content()->AnchoredPosition();
  On(position, axis) += distance;
  Content()->SetAnchoredPosition(position);
}

void ScrollView::DragBy(Axis axis, float distance) {
  On(m_draggedThisFrame, axis) += distance;
  MoveContent(axis, distance);
  const float back = WayBack(axis);
  if (m_movement == ScrollMovement::Clamped) return MoveContent(axis, back);
  // Only the part of this drag that leads outwards and lies beyond the end is slowed. If 10 units
  // overshoot by 4, 2.4 are given back and 1.6 remain. On the way back in, the content follows the
  // finger fully.
  const float newlyBeyond = back * distance < 0 ? std::min(std::abs(back), std::abs(distance)) : 0;
  MoveContent(axis, std::copysign(newlyBeyond, back) * (1 - kDragShareBeyondEnd));
}

void ScrollView::Glide(Axis axis, float seconds) {
  float& speed = On(m_velocity, axis);
  if (m_movement == ScrollMovement::Elastic && std::abs(WayBack(axis)) > kRestingDistance) {
    // Damping from 0 towards the way back yields this frame's step. The speed is a reference into
    // the velocity, so a glide passes into the spring without a jolt.
    return MoveContent(axis, SmoothDamp(0.0f, WayBack(axis), speed, kSpringSeconds, seconds));
  }
  // The power makes the slowing independent of the frame rate. It would never reach zero by
  // itself, hence the lower limit.
  speed = std::abs(speed) < kSlowestGlide ? 0 : speed * std::pow(kSpeedKeptPerSecond, seconds);
  MoveContent(axis, speed * seconds);
  const float back = WayBack(axis);
  if (back != 0 && (m_movement == ScrollMovement::Clamped || std::abs(back) <= kRestingDistance)) {
    MoveContent(axis, back);
    speed = 0;
  }
}

void ScrollView::ReportPosition() {
  const Vector2 position{NormalizedPosition(Axis::Horizontal), NormalizedPosition(Axis::Vertical)};
  if (m_scrollbar) {
    // A change that the scrollbar raises while it is being set must not come back through
    // OnScrollbarMoved, which would scroll and end the glide.
    m_settingScrollbar = true;
    const ScopeExit done([this] { m_settingScrollbar = false; });
    const Axis axis = m_scrollbar->Direction();
    const float visible = On(Viewport()->Size(), axis);
    // With 400 units visible and 600 more to scroll, the share is 0.4.
    m_scrollbar->SetVisibleShare(ScrollRange(axis) > 0 ? visible / (visible + ScrollRange(axis)) : 1);
    m_scrollbar->SetValue(On(position, axis));
  }
  if (!Content()) return;
  const Vector2 moved = Content()->AnchoredPosition();
  // The new position is stored before the listeners run, so content that they move is noticed at
  // the next report.
  if (std::exchange(m_reportedPosition, moved) != moved) onValueChanged(position);
}

void ScrollView::OnScrollbarMoved(float value) {
  if (!m_settingScrollbar) SetNormalizedPosition(m_scrollbar->Direction(), value);
}

}  // namespace Engine
