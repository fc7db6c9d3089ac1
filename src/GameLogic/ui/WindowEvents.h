// What most lines of a window controller say: this event opens that window, and this one closes it.
#pragma once

#include "GameLogic/ui/UISys.h"

namespace TzGame {

// Shows the method's window and hands the event's arguments to it; nothing happens when it can't be created.
template <class... Args, class Window, class... Params>
void ShowOn(Event<Args...> event, void (Window::*method)(Params...)) {
  GameEvent::AddListener(event, [method](Args... args) {
    if (Window* window = UISys::Mgr().ShowWindow<Window>()) (window->*method)(args...);
  });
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
