// Turns all canvases into triangles, and says where models and effects come between them.
#pragma once

#include <cstdint>
#include <vector>

#include "Engine/Render/DrawItem.h"

namespace Engine {

class DrawList;

// Renderers that follow each other in the interface's order; they share a depth buffer.
struct InterfaceInset {
  uint32_t indicesBefore = 0;  // of the draw list
  std::vector<DrawItem> items;
};

std::vector<InterfaceInset> DrawInterface(DrawList& list);

}  // namespace Engine
