// All shapes of a model baked into one list of triangles, outline included, so that it takes one draw call.
#pragma once

#include <string>
#include <vector>

#include "Engine/Math/Affine.h"
#include "Engine/Render/Rgba.h"

namespace Engine {

class SceneObject;

struct BakedMesh {
  static constexpr float kLineSteps = 64;

  struct Vertex {
    Vector3 position, normal;
    Vector2 uv;
    Rgba color;  // alpha: how much of the decal shows
    uint8_t bone, line, glow, gloss;
  };

  struct Box {
    // How far it reaches from its centre across and along, in the space that it is placed in.
    Vector2 ReachIn(const Affine& place) const;

    Vector3 centre;
    Vector3 half{-1, -1, -1};  // of a bone that moves nothing
  };

  // On any thread, for a template that stays as it is. A faulty shape is left out and named in `faults`.
  static BakedMesh Bake(const SceneObject& model, const std::vector<std::string>& boneNames, float detail);
  // The same triangles in the same order, each part with about so many vertices of its own.
  std::vector<BakedMesh> CutUp(size_t vertexCount) const;

  // Finds all below from the triangles.
  void Measure(size_t boneCount);
  // For the graphics card, which then has the only copy.
  void DropTriangles() const { vertices = {}, indices = {}; }

  mutable std::vector<Vertex> vertices;
  mutable std::vector<uint32_t> indices;
  size_t indexCount = 0;
  // Plain bodies come first, then those with a decal or gloss, which cost more to shade, and the outline last.
  size_t firstDecoratedIndex = 0, firstOutlineIndex = 0;
  float radius = 0;  // about the origin, at rest
  // For each bone a box about all that moves with it, at rest.
  std::vector<Box> boxes;
  int atlasGeneration = 0;
  std::vector<std::string> faults;
};

}  // namespace Engine
