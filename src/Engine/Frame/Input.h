// Keys, touches, the mouse and the game pad as the game polls them; they stand still within a frame.
#pragma once

#include <span>

#include "Engine/Math/Vector.h"

namespace Engine {

// Escape is also a phone's back key.
// clang-format off
enum class Key {
  Escape, Enter, Backspace, Delete, Tab, Space, Up, Down, Left, Right, Home, End, W, A, S, D, F1, F6, F7, F8, kCount
};
// clang-format on

struct Touch {
  int fingerId = 0;
  Vector2 position;  // pixels from the screen's lower left corner
};

namespace Input {

bool WentDown(Key key);
bool IsHeld(Key key);
// In the order in which the fingers came down. While its button is down, the mouse is one of them.
std::span<const Touch> Touches();
// Where the arrows, WASD and the game pad's stick point: right and up, each from -1 to 1.
Vector2 Axes();

// The window, or a test, reports; the next update sees it.
void ReportKeyDown(Key key);
void ReportKeyUp(Key key);
void ReportPadStick(Vector2 tilt);
void ReportMouse(Vector2 position);
void ReportWheel(float notches);
void ReportTouch(Touch touch);
void ReportTouchEnd(int fingerId);

void StartFrame();

}  // namespace Input
}  // namespace Engine
