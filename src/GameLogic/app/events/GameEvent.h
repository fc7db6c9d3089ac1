// The event bus, through which features and windows reach each other. The events are declared in
// src/GameProto/schema/events; each interface has a header such as "GameLogic/events/ILoginUI.h".
//
//   ILoginUI::UpdateRandomName(name);                                                  // raises, at once
//   GameEvent::AddListener(ILoginUI::UpdateRandomName, Bind<&LoginSys::OnName>(this));  // for good
//   m_subscription = GameEvent::Subscribe(ILoginUI::UpdateRandomName, [this] { ... });  // while the result lives
//
// A listener takes the event's arguments or none at all; any other does not compile.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

#include "GameLogic/app/events/DEventDispatcher.h"

namespace TzGame {

// Any event, as a value. The default one is no event, and listening to it does nothing.
class EventId {
 public:
  constexpr EventId() = default;
  constexpr explicit EventId(int32_t id) : m_id(id) {}

  constexpr int32_t Id() const { return m_id; }
  std::string_view Name() const;

  constexpr explicit operator bool() const { return m_id != 0; }
  constexpr bool operator==(const EventId& other) const = default;

 private:
  int32_t m_id = 0;
};

template <typename... Args>
class Event : public EventId {
 public:
  using EventId::EventId;
  using Listener = Delegate<void(Args...)>;

  void operator()(Args... args) const {
    const void* const arguments[] = {std::addressof(args)..., nullptr};
    DEventDispatcher::Instance().Send(Id(), arguments);
  }
};

// Listens for as long as it lives.
class [[nodiscard]] EventSubscription {
 public:
  EventSubscription() = default;
  // Stays empty when the handler already listens.
  EventSubscription(EventId event, std::shared_ptr<const EventHandler> handler);
  EventSubscription(EventSubscription&& other) noexcept = default;
  EventSubscription& operator=(EventSubscription&& other) noexcept;
  ~EventSubscription() { End(); }

  void End();
  explicit operator bool() const { return m_handler != nullptr; }

 private:
  EventId m_event;
  std::shared_ptr<const EventHandler> m_handler;
};

class GameEvent {
 public:
  // False, with a report, when the same listener is already there.
  template <typename... Args>
  static bool AddListener(Event<Args...> event, const typename Event<Args...>::Listener& listener) {
    return DEventDispatcher::Instance().AddListener(event.Id(), std::make_shared<TypedEventHandler<Args...>>(listener));
  }

  template <typename... Args>
  static void RemoveListener(Event<Args...> event, const typename Event<Args...>::Listener& listener) {
    DEventDispatcher::Instance().RemoveListener(event.Id(), TypedEventHandler<Args...>(listener));
  }

  template <typename... Args>
  static EventSubscription Subscribe(Event<Args...> event, const typename Event<Args...>::Listener& listener) {
    return {event, std::make_shared<TypedEventHandler<Args...>>(listener)};
  }

  // The same for a listener that wants no arguments.
  static bool AddListener(EventId event, const Delegate<void()>& listener);
  static void RemoveListener(EventId event, const Delegate<void()>& listener);
  static EventSubscription Subscribe(EventId event, const Delegate<void()>& listener);
};

}  // namespace TzGame
