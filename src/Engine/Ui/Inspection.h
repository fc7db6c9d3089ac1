// For tests and the viewer: taps that go through the real hit test, and the search for faults that the eye would find.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Math/Vector.h"

namespace Engine {

class SceneObject;
class UiRect;

// Its middle lies outside the viewport of a scroll view above it.
bool IsScrolledOutOfSight(const UiRect& rect);

// Presses and releases on the middle of the object at `path`, which may be empty. Answers an empty text, or why the
// tap did not arrive: "button is hidden", "button is covered by panel/picture".
[[nodiscard]] std::string Tap(SceneObject& root, std::string_view path = {});
// Presses on its middle, moves by so many pixels and releases.
void Drag(SceneObject& object, Vector2 way);

// Among all that is shown below `root`: texts that do not fit their rectangles, and controls that are covered, off
// the screen or under its notch. What a scroll view has moved out of sight is no fault, nor what lies
// under a dialog that fills the screen.
std::vector<std::string> FindLayoutFaults(SceneObject& root);

// Texts whose letters stand on those of others. Ask only a window in use: a template shows what never comes together.
std::vector<std::string> FindTouchingTexts(SceneObject& root);

}  // namespace Engine
