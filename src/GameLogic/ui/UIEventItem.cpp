/*
 * Connects taps, presses and drags on an item's root object to actions stored in the item. A
 * setter replaces the stored action, and adds a hook only if none was stored before; the hook
 * looks the action up when it fires, so binding a row again does not pile up handlers. The root
 * must exist before the first binding, because without it the action is stored but not hooked, and
 * later bindings take the hook for granted.
 */
#include "GameLogic/ui/UIEventItem.h"

#include "Engine/Ui/Button.h"
#include "Engine/Ui/EventTrigger.h"
#include "GameBase/ui/QorButton.h"

namespace TzGame {

void UIEventItemBase::SetEventParam(std::any first, std::any second, std::any third) {
  m_eventParams[0] = std::move(first);
  m_eventParams[1] = std::move(second);
  m_eventParams[2] = std::move(third);
}

void UIEventItemBase::SetClickAction(LongPress longPress, const Delegate<void()>& action) {
  if (std::exchange(m_clickAction, action) || !m_root) return;
  const Delegate<void()> hook(this, [this] { m_clickAction(); });
  if (longPress == LongPress::Yes) {
    m_root->GetOrAdd<QorButton>().onClick += hook;
    return;
  }
  Button& button = m_root->GetOrAdd<Button>();
  // Keeps the button from changing the item's look when it is pressed.
  button.SetTransition(ButtonTransition::None);
  button.onClick += hook;
}

void UIEventItemBase::SetPressAction(const Delegate<void(bool)>& action) {
  if (std::exchange(m_pressAction, action) || !m_root) return;
  EventTrigger& trigger = m_root->GetOrAdd<EventTrigger>();
  trigger.Add(PointerAction::Down, {this, [this](const PointerEvent&) { m_pressAction(true); }});
  trigger.Add(PointerAction::Up, {this, [this](const PointerEvent&) { m_pressAction(false); }});
}

void UIEventItemBase::SetLongPressAction(float thresholdSeconds, const Delegate<void(bool)>& action) {
  // The action shares its slot with SetPressAction, so whichever of the two is bound first decides
  // the hook, and the threshold stays that of the first binding.
  if (std::exchange(m_pressAction, action) || !m_root) return;
  QorButton& button = m_root->GetOrAdd<QorButton>();
  button.durationThreshold = thresholdSeconds;
  button.onLongPress += {this, [this] { m_pressAction(true); }};
  button.onLongPressCancel += {this, [this] { m_pressAction(false); }};
}

void UIEventItemBase::SetDragAction(PointerAction phase, const Delegate<void(const PointerEvent&)>& action) {
  // The lookup makes an empty action for a phase not seen before, so each phase gets a hook of its
  // own on its first binding.
  if (std::exchange(m_dragActions[phase], action) || !m_root) return;
  m_root->GetOrAdd<EventTrigger>().Add(
      phase, {this, [this, phase](const PointerEvent& event) { m_dragActions[phase](event); }});
}

}  // namespace TzGame
