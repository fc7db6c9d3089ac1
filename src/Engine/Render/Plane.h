// One number a pixel over a rectangle of a picture: the working material of the sprite painter.
#pragma once

#include <cstddef>
#include <vector>

namespace Engine {

struct Plane {
  Plane() = default;
  Plane(int firstColumn, int firstRow, int columns, int rows);

  // Counted from the plane's own corner.
  float& At(int x, int y) { return values[static_cast<size_t>(y * width + x)]; }
  float At(int x, int y) const { return values[static_cast<size_t>(y * width + x)]; }
  // The edge repeats outwards.
  float Nearest(int x, int y) const;
  // Counted from the picture's corner; 0 outside the plane.
  float InPicture(int x, int y) const;

  // Three box blurs, which are nearly a Gaussian one.
  void Blur(float radius);

  int left = 0;
  int top = 0;
  int width = 0;
  int height = 0;
  std::vector<float> values;
};

}  // namespace Engine
