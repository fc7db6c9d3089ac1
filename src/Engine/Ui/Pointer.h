// Turns presses and moves on the screen into the actions of pointer handlers, at once. The window and tests call it.
#pragma once

#include <vector>

#include "Engine/Math/Vector.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class SceneObject;
struct ShownRect;

namespace Pointer {

inline constexpr int kMouseId = -1;

void Press(int pointerId, Vector2 position);
void Move(int pointerId, Vector2 position);
void Release(int pointerId, Vector2 position);
// Ends a press where it is, without a click.
void Cancel(int pointerId);
// Gives a press that is under way to another object, as if it had come down there.
void HandOver(int pointerId, SceneObject& object);
void TurnWheel(Vector2 position, Vector2 notches);

// The topmost object there that blocks the pointer or handles it.
SceneObject* HitTest(Vector2 position);
// While it lives nothing on the screen changes, so that many hit tests are quick.
class StillScreen {
 public:
  StillScreen();
  ~StillScreen();
  StillScreen(const StillScreen&) = delete;
  StillScreen& operator=(const StillScreen&) = delete;

  // All that is shown, the topmost last.
  const std::vector<ShownRect>& Rects() const;
};
// Itself or the nearest ancestor that wants a press or a click.
SceneObject* TapReceiver(SceneObject* hit);
// The same for a click alone.
SceneObject* ClickReceiver(SceneObject* hit);
// A list above it is gliding too fast for anybody to aim at what it carries.
bool GlidesPast(SceneObject* hit);

// Raised before each press with what it hit, which may be null.
Multicast<void(SceneObject* hit)>& OnPress();
// For its listeners: this press does nothing, nor does a second tap that follows it closely. False, and without
// meaning, at any other time.
bool RefusePress();
// Raised before each click with what takes it.
Multicast<void(const SceneObject& clicked)>& OnClick();

}  // namespace Pointer
}  // namespace Engine
