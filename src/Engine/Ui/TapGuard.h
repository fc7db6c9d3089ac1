// Keeps a hasty tap from what its player can't have seen. Pointer asks it before each click, and tells it of each tap.
#pragma once

#include "Engine/Math/Vector.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class SceneObject;

namespace TapGuard {

// Whether a tap there now hits what its player can't have seen: it doesn't click. A list glides by there, or the tap
// follows another too closely, near it or on the control that took it. That control may be repeated while it says the
// same and stands in the same entry of its list, and windows may be closed one after another.
bool ComesUnseen(SceneObject* hit, Vector2 position);
// What the program says of a control that takes taps. Cells that only inform may be tapped as soon as the last one's
// tips are closed.
enum class TapPurpose { Act, Close, Inform };
Delegate<TapPurpose(const SceneObject& control)>& PurposeOfTap();
// To be called when something new has come up: for a moment no tap clicks there. `OfLastTap`: the last tap has brought
// it. `WholeScreen`: it came by itself. A choice that can't be taken back needs the extra seconds.
enum class Place { OfLastTap, WholeScreen };
inline constexpr double kExtraForLastingChoice = 0.7;
void LetBeSeen(Place place = Place::OfLastTap, double extraSeconds = 0);
// What the last tap asked for has come only now: that time begins anew. Its control may still be repeated.
void AnswerLastTap();

// For Pointer, before the control hears of its click.
void NoteTap(SceneObject& control, Vector2 position);
// What a tap there would have done is not done at its double tap either.
void NoteRefusedTap(SceneObject* hit, Vector2 position);

}  // namespace TapGuard
}  // namespace Engine
