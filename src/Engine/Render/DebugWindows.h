// Immediate-mode windows for developers, over everything else. Components show theirs in OnDebugWindows.
#pragma once

#include <string>

#include "Engine/Math/Color.h"
#include "Engine/Math/Rect.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class DrawList;

namespace DebugWindows {

struct WindowOptions {
  int id = 0;
  std::string title;
  Color tint;
  bool draggable = true;
};

// `place` counts from the screen's upper left corner, and follows when the window is dragged. `content` makes the
// calls below. Outside of drawing, as in tests, nothing happens.
void Window(const WindowOptions& options, Rect& place, const Delegate<void()>& content);
void Label(const std::string& text);
// In the middle of the window.
void CenteredLabel(const std::string& text);
// True in the frame in which it was clicked. Without a size it fits its text, of which "##" hides the rest.
bool Button(const std::string& text, Vector2 size = {});
// From 0 to `most`.
void Slider(const std::string& label, float& value, float most);

// These three are for the display and the frame.
void ReportPointer(Vector2 position, bool isDown);
bool CoversPoint(Vector2 position);
void Draw(DrawList& list);

}  // namespace DebugWindows
}  // namespace Engine
