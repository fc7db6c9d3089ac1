// One number a pixel over a rectangle of a picture: the working material of the sprite painter.
#pragma once

#include <cstddef>
#include <vector>

namespace Engine {

// What the planes of a picture leave behind is used again for the next ones: the system maps each large block anew.
struct PlaneMemory {
  using value_type = float;
  template <class>
  struct rebind {
    using other = PlaneMemory;
  };

  float* allocate(size_t count);
  void deallocate(float* block, size_t count);
  bool operator==(const PlaneMemory&) const = default;

  // Gives this thread's unused blocks back, for when it has no picture to paint.
  static void Release();
};

struct Plane {
  Plane() = default;
  Plane(int firstColumn, int firstRow, int columns, int rows);

  // Counted from the plane's own corner.
  float& At(int x, int y) { return values[static_cast<size_t>(y * width + x)]; }
  float At(int x, int y) const { return values[static_cast<size_t>(y * width + x)]; }
  float* Row(int y) { return values.data() + static_cast<size_t>(y * width); }
  const float* Row(int y) const { return values.data() + static_cast<size_t>(y * width); }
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
  std::vector<float, PlaneMemory> values;
};

}  // namespace Engine
