// Lines for developers, drawn over the scene in the frame in which they are added.
#pragma once

#include <span>

#include "Engine/Math/Affine.h"
#include "Engine/Math/Color.h"

namespace Engine {
struct Mesh;
}

namespace Engine::DebugLines {

struct Segment {
  Vector3 from, to;
  Color color;
};

// What is added from now on has this colour; at first it is white.
Color CurrentColor();
void SetColor(Color color);

void Add(Vector3 from, Vector3 to);
void AddSphere(Vector3 centre, float radius);
// Each edge of its triangles.
void AddMesh(const Mesh& mesh, const Affine& place);

std::span<const Segment> OfThisFrame();

}  // namespace Engine::DebugLines
