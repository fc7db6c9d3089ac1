// The surface on which the interface lies. The interface's world space is its pixels, counted from its centre.
#pragma once

#include "Engine/Math/Rect.h"

namespace Engine::Screen {

// The size for which all templates are drawn, and the screen's size until a display reports another.
inline constexpr Vector2 kDesignSize{750, 1334};

Vector2 Size();
void SetSize(Vector2 pixels);
// How large a unit of the design is shown, so that all of the design is in sight.
float PixelsPerUnit();
// How many rows at the top a camera's cut-out hides.
float NotchHeight();
void SetNotchHeight(float pixels);

// Screen points count from the lower left corner.
inline Vector3 ToWorld(Vector2 point) { return {point.x - Size().x / 2, point.y - Size().y / 2, 0}; }
inline Vector2 FromWorld(Vector3 point) { return point.XY() + Size() / 2; }

}  // namespace Engine::Screen
