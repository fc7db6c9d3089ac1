/*
 * Ties a listener's registration to the life of a subscription, and passes listeners without
 * arguments on to the typed templates.
 */
#include "GameLogic/app/events/GameEvent.h"

#include "GameLogic/app/events/StringId.h"

namespace TzGame {

std::string_view EventId::Name() const { return StringId::HashToString(m_id); }

EventSubscription::EventSubscription(EventId event, std::shared_ptr<const EventHandler> handler) : m_event(event) {
  // The handler is kept only if the dispatcher accepted it, so a refused duplicate cannot remove
  // the earlier registration when this object ends.
  if (DEventDispatcher::Instance().AddListener(event.Id(), handler)) m_handler = std::move(handler);
}

EventSubscription& EventSubscription::operator=(EventSubscription&& other) noexcept {
  if (this != &other) {
    // Must come before m_event is overwritten, because End() removes the listener under the old
    // id.
    End();
    m_event = other.m_event;
    m_handler = std::move(other.m_handler);
  }
  return *this;
}

void EventSubscription::End() {
  // Moving the handler out empties the member first, so a second End() does nothing.
  if (const auto handler = std::move(m_handler)) DEventDispatcher::Instance().TryRemoveListener(m_event.Id(), *handler);
}

bool GameEvent::AddListener(EventId event, const Delegate<void()>& listener) {
  // The Event<> selects the template overload; passing the EventId itself would call this function
  // again.
  return AddListener(Event<>(event.Id()), listener);
}

void GameEvent::RemoveListener(EventId event, const Delegate<void()>& listener) {
  RemoveListener(Event<>(event.Id()), listener);
}

EventSubscription GameEvent::Subscribe(EventId event, const Delegate<void()>& listener) {
  return Subscribe(Event<>(event.Id()), listener);
}

}  // namespace TzGame
