// The shapes of a sprite's layers, read from their text.
#pragma once

#include <string_view>
#include <vector>

#include "Engine/Render/Sprite.h"

namespace Engine {

// The commands M, L, H, V, Q, C and Z; small letters count from the last point. Throws GameError.
std::vector<Contour> ReadPath(std::string_view text);

Contour OvalContour(const SpriteLayer::Oval& oval);

}  // namespace Engine
