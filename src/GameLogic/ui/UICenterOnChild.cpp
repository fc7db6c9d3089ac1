/*
 * Turns drags on a scroll view into the choice of one child, and moves the content until that
 * child's centre meets the viewport's. Init must come first, since it sets the view and the
 * content that the rest read. The end of a drag or a call of CenterOnChild sets m_target and
 * m_isMoving; Update then glides the content frame by frame and clears the flag once it is slow
 * enough.
 */
#include "GameLogic/ui/UICenterOnChild.h"

#include "Engine/Math/Blend.h"
#include "Engine/Ui/EventTrigger.h"
#include "Engine/Ui/Layout.h"
#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {
constexpr float kRestingSpeed = 1;
}

Vector2 OffsetFromViewportCenter(const ScrollView& view, const SceneObject& child) {
  const UiRect& viewport = *view.Viewport();
  const UiRect* rect = UiRect::Of(&child);
  const Vector2 pivot = viewport.PointToLocal(child.GetTransform().Position()).XY();
  // A child's position is that of its pivot, so the centre of its rectangle is added; a child
  // without a rectangle counts as a point.
  return pivot + (rect ? rect->Area().Center() : Vector2()) - viewport.Area().Center();
}

void UICenterOnChild::Init(ScrollView& view, float checkThreshold) {
  m_view = view;
  // Bounds would keep the first and last child out of the middle, and inertia would move the
  // content against the glide.
  view.SetMovement(ScrollMovement::Unrestricted);
  view.SetInertia(false);
  m_content = view.Content();
  m_checkThreshold = checkThreshold;

  EventTrigger& trigger = view.Object().GetOrAdd<EventTrigger>();
  trigger.Add(PointerAction::Drag, Bind<&UICenterOnChild::OnDrag>(this));
  trigger.Add(PointerAction::EndDrag, Bind<&UICenterOnChild::OnEndDrag>(this));
  trigger.Add(PointerAction::BeginDrag, Bind<&UICenterOnChild::OnStartDrag>(this));
}

int UICenterOnChild::ChildCount() const {
  return m_content ? static_cast<int>(m_content->Object().Children().size()) : 0;
}

Vector2 UICenterOnChild::OffsetOfChild(int index) const {
  return OffsetFromViewportCenter(*m_view, *m_content->Object().Children()[index]);
}

// Of equally near children the first wins. Without children it returns 0, so callers check for
// that first.
int UICenterOnChild::NearestChild() const {
  int nearest = 0;
  for (int index = 1; index < ChildCount(); ++index) {
    if (OffsetOfChild(index).Length() < OffsetOfChild(nearest).Length()) nearest = index;
  }
  return nearest;
}

void UICenterOnChild::OnStartDrag(const PointerEvent&) { m_dragStartX = m_content->AnchoredPosition().x; }

void UICenterOnChild::OnDrag(const PointerEvent&) {
  // The finger takes over from a glide under way. Listeners hear the child chosen last, not the
  // one nearest at the moment.
  m_isMoving = false;
  m_onDragCallback(m_target);
}

void UICenterOnChild::OnEndDrag(const PointerEvent&) {
  if (ChildCount() == 0) return;
  m_isMoving = true;
  if (m_checkThreshold == 0) {
    m_target = NearestChild();
    return m_callback(m_target);
  }

  // With a threshold of 50, content dragged 80 to the left gives -80 and turns to the next child,
  // while -30 keeps the target. A turn past either end is clamped; then nobody is told, but the
  // content still glides back.
  const float dragged = m_content->AnchoredPosition().x - m_dragStartX;
  const int turn = dragged > m_checkThreshold ? -1 : dragged < -m_checkThreshold ? 1 : 0;
  const int target = std::clamp(m_target + turn, 0, ChildCount() - 1);
  if (std::exchange(m_target, target) != target) m_callback(target);
}

void UICenterOnChild::CenterOnChild(int index, Arrive arrive) {
  if (index < 0 || index >= ChildCount()) return;
  // Children that were just added or resized have no valid positions until the layout has run, and
  // the offsets are measured from those.
  Layout::Rebuild(*m_content);
  m_target = index;
  if (arrive == Arrive::AtOnce) {
    m_content->SetAnchoredPosition(m_content->AnchoredPosition() - OffsetOfChild(index));
  } else {
    m_isMoving = true;
  }
  m_callback(index);
}

void UICenterOnChild::StayOnChild(int index) {
  Layout::Rebuild(*m_content);
  m_target = index;
  // A glide under way needs no shift here, as Update measures the offset to the new index itself.
  if (!m_isMoving) m_content->SetAnchoredPosition(m_content->AnchoredPosition() - OffsetOfChild(index));
}

void UICenterOnChild::Update() {
  // Children may have been removed since the target was chosen; measuring a missing one would read
  // past the end of the list.
  m_isMoving = m_isMoving && m_target < ChildCount();
  if (!m_isMoving) return;
  const Vector2 position = m_content->AnchoredPosition();
  m_content->SetAnchoredPosition(
      SmoothDamp(position, position - OffsetOfChild(m_target), m_velocity, m_elasticity, GameTime::deltaTime));
  m_isMoving = m_velocity.Length() >= kRestingSpeed;
  m_onDragCallback(m_target);
}

}  // namespace TzGame
