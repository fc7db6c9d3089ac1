// What the Enter key does in an input field of one line, whose editing it ends.
#pragma once

#include "Engine/Frame/Input.h"
#include "Engine/Ui/Handles.h"
#include "GameLogic/ui/UIBase.h"

namespace TzGame {

// The key has gone down in the frame that begins after the editing's end.
inline void OnEnter(UIBase& owner, const Engine::InputHandle& field, const Delegate<void()>& action) {
  field.ended([&owner, action](const std::string&) {
    owner.Scope().After(0, [action] {
      if (Engine::Input::WentDown(Engine::Key::Enter)) action();
    });
  });
}

}  // namespace TzGame
