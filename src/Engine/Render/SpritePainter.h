// Paints the path layers of a sprite; one light and one outline make all icons look drawn by one hand.
#pragma once

#include "Engine/Render/Sprite.h"
#include "Engine/Render/Texture.h"

namespace Engine {

// The thread that draws can paint so many pixels without holding up its frame: they take less than a millisecond.
constexpr int kSmallPixels = 160 * 160;

Bitmap PaintSprite(const Sprite& sprite, int width, int height);

}  // namespace Engine
