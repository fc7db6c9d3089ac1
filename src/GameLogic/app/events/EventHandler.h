// A listener of an event, whatever arguments it takes.
#pragma once

#include <type_traits>
#include <utility>

#include "QorProtoBase/Delegate.h"

namespace TzGame {

// Hides the argument types of a listener, so that handlers of different events can be stored and
// called through one interface. The sender passes an array of argument addresses, and the typed
// subclass casts each one back to the type in its own list. Nothing checks these casts at run
// time, so a handler must belong to an event with the same arguments, or take none.
class EventHandler {
 public:
  virtual ~EventHandler() = default;

  // `arguments` holds the address of each argument of the event.
  virtual void Call(const void* const* arguments) const = 0;
  virtual bool IsSameAs(const EventHandler& other) const = 0;
  virtual bool HasTarget() const = 0;
};

template <typename... Args>
class TypedEventHandler final : public EventHandler {
 public:
  explicit TypedEventHandler(const Delegate<void(Args...)>& delegate) : m_delegate(delegate) {}

  void Call(const void* const* arguments) const override { CallWith(arguments, std::index_sequence_for<Args...>()); }

  // Handlers with different argument lists never match, because the cast then gives null; with
  // equal lists the delegates decide.
  bool IsSameAs(const EventHandler& other) const override {
    const auto* typed = dynamic_cast<const TypedEventHandler*>(&other);
    return typed && typed->m_delegate == m_delegate;
  }

  bool HasTarget() const override { return static_cast<bool>(m_delegate); }

 private:
  template <size_t... Index>
  void CallWith([[maybe_unused]] const void* const* arguments, std::index_sequence<Index...>) const {
    // Arguments are matched by position. With an empty list the array is not read at all, so a
    // listener without arguments can hear any event.
    m_delegate(*static_cast<const std::remove_reference_t<Args>*>(arguments[Index])...);
  }

  Delegate<void(Args...)> m_delegate;
};

}  // namespace TzGame
