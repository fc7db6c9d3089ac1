// Checks a wanted move against the border of the walkable area.
#pragma once

#include <optional>

#include "Engine/Math/Vector.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

namespace InputMoveCtrlAgent {

// The share of his speed that the hero keeps, less than 1 when he slides along the border; none when he walks straight
// into it. The direction's x and y are the ground's x and z.
std::optional<float> CheckColliderWall(Vector3 heroPos, Vector2 prefDir);

}  // namespace InputMoveCtrlAgent

}  // namespace TzGame
