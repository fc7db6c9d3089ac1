// Opening a window, at once or on an event.
#pragma once

#include "GameLogic/ui/UISys.h"

namespace TzGame {

// Shows the method's window and calls it; nothing happens when it can't be created.
template <class Window, class... Params, class... Args>
void ShowWith(void (Window::*method)(Params...), Args&&... args) {
  if (Window* window = UISys::Mgr().ShowWindow<Window>()) (window->*method)(std::forward<Args>(args)...);
}

// The same with the event's arguments.
template <class... Args, class Window, class... Params>
void ShowOn(Event<Args...> event, void (Window::*method)(Params...)) {
  GameEvent::AddListener(event, [method](Args... args) { ShowWith(method, args...); });
}

// For a window that needs no arguments.
template <class Window>
void ShowOn(EventId event) {
  GameEvent::AddListener(event, [] { UISys::Mgr().ShowWindow<Window>(); });
}

template <class Window>
void CloseOn(EventId event) {
  GameEvent::AddListener(event, [] { UISys::Mgr().CloseWindow<Window>(); });
}

}  // namespace TzGame
