// Turns all canvases into triangles.
#pragma once

namespace Engine {

class DrawList;

void DrawInterface(DrawList& list);

}  // namespace Engine
