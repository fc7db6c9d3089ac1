/*
 * Turns pointer events and the update of each frame into clicks and long presses.
 */
#include "GameBase/ui/QorButton.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"

namespace TzGame {

void QorButton::OnPointer(PointerAction action, const PointerEvent&) {
  if (action == PointerAction::Click) {
    // The flag outlives the release and is cleared by the next Down, so a Click that ends a long
    // press is dropped.
    if (!m_longPressTriggered) onClick();
  } else if (action != PointerAction::Down) {
    m_isPointerDown = false;
    if (durationThreshold > 0) onLongPressCancel();
  } else if (durationThreshold > 0) {
    m_timePressStarted = Clock::Unscaled();
    m_isPointerDown = true;
    m_longPressTriggered = false;
    onLongPressStart();
  }
}

void QorButton::ListFields(Fields& fields) { fields("durationThreshold", durationThreshold); }

void QorButton::OnUpdate() {
  if (!m_isPointerDown || m_longPressTriggered || Clock::Unscaled() - m_timePressStarted <= durationThreshold) return;
  m_longPressTriggered = true;
  onLongPress();
}

}  // namespace TzGame
