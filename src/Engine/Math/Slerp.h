// Blends that turn at an even pace. The share is clamped to 0 to 1.
#pragma once

#include "Engine/Math/Quaternion.h"

namespace Engine {

// The shorter way round.
Quaternion Slerp(Quaternion from, Quaternion to, float share);
// Turns the direction and blends the length.
Vector3 Slerp(Vector3 from, Vector3 to, float share);

}  // namespace Engine
