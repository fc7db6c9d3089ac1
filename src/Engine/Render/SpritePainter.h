// Paints the path layers of a sprite; one light and one outline make all icons look drawn by one hand.
#pragma once

#include "Engine/Render/Sprite.h"
#include "Engine/Render/Texture.h"

namespace Engine {

Bitmap PaintSprite(const Sprite& sprite, int width, int height);

}  // namespace Engine
