// A picture that an image can show: layers described in text, or a decoded bitmap.
#pragma once

#include <array>
#include <limits>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Math/Vector.h"
#include "Engine/Render/Rgba.h"
#include "Engine/Render/Texture.h"

namespace Engine {

struct Sprite;
using SpritePtr = std::shared_ptr<const Sprite>;

// A run of lines and curves on the sprite's drawing board, where y points down.
struct Contour {
  enum class PointKind { OnCurve, QuadraticControl, CubicControl };
  struct Point {
    Vector2 position;
    PointKind kind = PointKind::OnCurve;
  };

  std::vector<Point> points;
};

struct SpriteLayer {
  enum class Kind { Box, Path, Corners };
  // A distance from an edge: units plus a share of the image's extent.
  struct Inset {
    float units = 0;
    float share = 0;
  };
  struct Oval {
    Vector2 centre;
    Vector2 radii;
  };

  Kind kind = Kind::Box;
  Shade shade;
  float softness = 0;
  // The border of a box, or the stroke of a path that is not filled.
  float lineWidth = 0;
  Rgba lineColor;

  // Left, top, right, bottom.
  std::array<Inset, 4> insets;
  // The radius of a box's corners, or the size of an ornament.
  float radius = 0;
  SpritePtr ornament;

  std::vector<Contour> contours;
  bool closed = false;
  // With softness, an oval is an exact round glow and not a blurred shape.
  Oval oval;
  float lightRadius = 0;
  bool mirrored = false;
  bool clipped = false;
  bool flat = false;
};

struct Sprite {
  static SpritePtr FromTexture(std::string name, TexturePtr texture);
  // Null unless the bytes are a PNG or JPEG file of an allowed size. It is shrunk where a side would be longer.
  static SpritePtr FromPictureFile(std::string name, std::span<const uint8_t> file,
                                   int longestSide = std::numeric_limits<int>::max());

  std::string name;
  // The drawing board, and the size that Image::SetNativeSize takes.
  Vector2 size{100, 100};
  std::vector<SpriteLayer> layers;
  TexturePtr texture;
  // Below 1, paths are rasterised more coarsely than the screen.
  float resolution = 1;
  bool keepsAspect = true;
  // Solid layers are lit from the upper left, and the whole gets a dark outline.
  bool isIcon = false;
};

}  // namespace Engine
