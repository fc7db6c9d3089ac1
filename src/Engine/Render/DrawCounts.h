// How much a frame has asked of the graphics driver.
#pragma once

#include <cstddef>

namespace Engine {

struct DrawCounts {
  int drawCalls = 0;
  size_t triangles = 0;
};

}  // namespace Engine
