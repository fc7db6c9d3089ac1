// Keys and touches as the game polls them; they stand still within a frame.
#pragma once

#include <span>

#include "Engine/Math/Vector.h"

namespace Engine {

// Escape is also a phone's back key.
enum class Key { Escape, Enter, Backspace, Delete, Tab, Space, Up, Down, Left, Right, Home, End, F1, kCount };

struct Touch {
  int fingerId = 0;
  Vector2 position;  // pixels from the screen's lower left corner
};

namespace Input {

bool WentDown(Key key);
// In the order in which the fingers came down.
std::span<const Touch> Touches();

// The window, or a test, reports; the next frame sees it.
void ReportKeyDown(Key key);
void ReportTouch(Touch touch);
void ReportTouchEnd(int fingerId);

void StartFrame();

}  // namespace Input
}  // namespace Engine
