/*
 * Keeps pairs of an action and a callback, and passes a pointer event to those whose action
 * matches.
 */
#include "Engine/Ui/EventTrigger.h"

#include <algorithm>

namespace Engine {

bool EventTrigger::Wants(PointerAction action) const {
  return std::any_of(m_entries.begin(), m_entries.end(), [action](const auto& entry) { return entry.first == action; });
}

void EventTrigger::OnPointer(PointerAction action, const PointerEvent& event) {
  // Walks over a copy, since a callback may itself call Add or Clear.
  for (const auto& [wanted, callback] : std::vector(m_entries)) {
    if (wanted == action) callback(event);
  }
}

}  // namespace Engine
