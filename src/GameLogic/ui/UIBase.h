// The root of every window and widget: its scene object, whether it lives, and what it listens to.
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/ui/UIScope.h"

namespace Engine {
class UiRect;
}

namespace TzGame {

template <class T>
concept BareClosure = requires { &T::operator(); } && !requires { &T::operator bool; };

// Handles and bound methods read as null once it is destroyed; its memory lasts until the end of that frame.
class UIBase : public RefTarget {
 public:
  UIBase() = default;
  UIBase(const UIBase&) = delete;
  UIBase& operator=(const UIBase&) = delete;
  virtual ~UIBase() = default;

  // Also true before it is created.
  bool IsDestroyed() const { return m_destroyed; }
  bool IsCreated() const { return !m_destroyed; }
  SceneObject* rootObject() const { return m_root; }
  UiRect* transform() const;
  UIScope& Scope() { return m_scope; }

  // Listens until it is destroyed. The handler takes the event's arguments, or none.
  template <class... Args>
  void AddUIEvent(Event<Args...> event, const typename Event<Args...>::Listener& handler) {
    m_scope.Keep(GameEvent::Subscribe(event, handler));
  }
  void AddUIEvent(EventId event, const Delegate<void()>& handler) {
    m_scope.Keep(GameEvent::Subscribe(event, handler));
  }
  // A lambda belongs to the scope, so that the very event which closes its window does not reach it afterwards.
  template <class EventType, BareClosure Closure>
  void AddUIEvent(EventType event, const Closure& closure) {
    if constexpr (std::is_invocable_v<Closure&>) {
      AddUIEvent(event, Delegate<void()>(&m_scope, closure));
    } else {
      AddUIEvent(event, typename EventType::Listener(&m_scope, closure));
    }
  }

  // Fills now and again on each of the events, once a frame at most.
  template <class... Events>
  void live(const Delegate<void()>& fill, Events... events) {
    m_scope.Live(fill, {events...});
  }

  // Shows a red point on the node for as long as the test holds, asking again on each of the events.
  template <class... Events>
  void red(SceneObject* node, const Delegate<bool()>& test, Events... events) {
    live(RedPointFill(node, test), events...);
  }

 protected:
  Ref<SceneObject> m_root;
  bool m_destroyed = true;

 private:
  static Delegate<void()> RedPointFill(SceneObject* node, const Delegate<bool()>& test);

  UIScope m_scope;
};

}  // namespace TzGame
