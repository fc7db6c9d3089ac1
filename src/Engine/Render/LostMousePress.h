// A press of the mouse whose end nobody has heard, since the window was out of sight. SDL hasn't either: it takes the
// next press for a repeat and reports only its end. So the button itself is asked until then.
#pragma once

namespace Engine {

class LostMousePress {
 public:
  void Begin() { m_state = State::IsHeld; }
  // Whether the button has been pressed anew, which nobody else tells. Says so once.
  bool FindNextPress();
  // At the next event of the button: whether a press went before it untold.
  bool End();

 private:
  enum class State { None, IsHeld, IsOver };

  State m_state = State::None;
};

}  // namespace Engine
