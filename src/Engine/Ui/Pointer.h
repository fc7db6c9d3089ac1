// Turns presses and moves on the screen into the actions of pointer handlers, at once. The window and tests call it.
#pragma once

#include "Engine/Math/Vector.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class SceneObject;

namespace Pointer {

inline constexpr int kMouseId = -1;

void Press(int pointerId, Vector2 position);
void Move(int pointerId, Vector2 position);
void Release(int pointerId, Vector2 position);
// Ends a press where it is, without a click.
void Cancel(int pointerId);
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
};
// Whether a tap there now hits what its player can't have seen: it doesn't click. A list glides by there, or the tap
// follows another too closely, near it or on the control that took it. That control may be repeated, and windows may be
// closed one after another.
bool ComesUnseen(SceneObject* hit, Vector2 position);
// What the program says of a control that takes taps. Cells that only inform may be tapped as soon as the last one's
// tips are closed.
enum class TapPurpose { Act, Close, Inform };
Delegate<TapPurpose(const SceneObject& control)>& PurposeOfTap();
// Gives the player the same time from now on: where the last tap was, once that has brought something new, and on the
// whole screen for a window that comes up by itself. A choice that can't be taken back needs longer.
enum class Place { OfLastTap, WholeScreen };
inline constexpr double kExtraForLastingChoice = 0.7;
void LetBeSeen(Place place = Place::OfLastTap, double extraSeconds = 0);
// What the last tap asked for has come only now: that time begins anew. Its control may still be repeated.
void AnswerLastTap();
// Itself or the nearest ancestor that wants a press or a click.
SceneObject* TapReceiver(SceneObject* hit);

// Raised before each press with what it hit, which may be null.
Multicast<void(SceneObject* hit)>& OnPress();
// For its listeners: this press does nothing, nor does a second tap that follows it closely. False, and without
// meaning, at any other time.
bool RefusePress();
// Raised before each click with what takes it.
Multicast<void(const SceneObject& clicked)>& OnClick();

}  // namespace Pointer
}  // namespace Engine
