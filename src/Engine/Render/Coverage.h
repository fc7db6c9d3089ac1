// Which pixels a path layer of a sprite covers, and how much.
#pragma once

#include "Engine/Render/Plane.h"
#include "Engine/Render/Sprite.h"

namespace Engine {

// How the sprite's drawing board lies on the pixels of the picture.
struct Board {
  Vector2 ToPixels(Vector2 point) const { return {point.x * scale.x + offset.x, point.y * scale.y + offset.y}; }

  int width = 0;
  int height = 0;
  Vector2 scale;
  Vector2 offset;
};

struct Coverage {
  // Only as large as the shape and its margin.
  Plane plane;
  // The rows over which the layer's shade runs from its top colour to its bottom colour.
  float shadeTop = 0;
  float shadeHeight = 1;
};

Coverage Cover(const SpriteLayer& layer, const Board& board, float marginPixels);

}  // namespace Engine
