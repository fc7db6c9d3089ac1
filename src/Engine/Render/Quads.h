// What particles, trails, sprites and texts draw: triangles of the scene's atlas, any number of them in one draw call.
#pragma once

#include <array>
#include <vector>

#include "Engine/Math/Affine.h"
#include "Engine/Render/Atlas.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/Rgba.h"

namespace Engine {

// In the camera's space: x to the right, y up, z away from the viewer.
struct Quads {
  struct Vertex {
    Vector3 position;
    Vector2 uv;
    Rgba color;  // see Blended
  };

  // The colour with its alpha multiplied in. `glow` 1 only adds light; 0 covers what is behind.
  static Rgba Blended(Color color, float glow = 0);

  // Corners: upper left, upper right, lower right, lower left of the tile.
  void Add(const std::array<Vector3, 4>& corners, const Tile& tile, Color color, float glow = 0);
  void Add(Vector3 centre, Vector3 right, Vector3 up, const Tile& tile, Color color, float glow = 0);

  std::vector<Vertex> vertices;  // three a triangle
};

struct EffectLayers {
  // From the world to the camera's space. In a window the unit of both is the pixel.
  Affine view;
  // Marks on the ground: below all actors, whatever their renderer's order.
  Quads ground;
  // Drawn at their renderer's place in the order; models of that same order hide what lies behind them.
  Quads air;
};

class QuadRenderer : public Renderer {
 public:
  static constexpr std::string_view kTypeName = "QuadRenderer";

  // With a material, so that it can be clipped and queued.
  QuadRenderer();

  // Called only when a frame is really drawn; tiles ("Engine/Render/SceneAtlas.h") are asked for here and not kept.
  virtual void Draw(EffectLayers& layers) const = 0;
  // Moves it on by hand. A backdrop does so once before it is painted.
  virtual void Simulate(float /*seconds*/) {}
};

}  // namespace Engine
