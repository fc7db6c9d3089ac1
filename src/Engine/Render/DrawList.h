// What one frame draws over the scene: triangles in screen pixels, in batches that share their settings.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "Engine/Math/Rect.h"
#include "Engine/Render/Rgba.h"
#include "QorProtoBase/NamedEnum.h"

namespace Engine {

class Texture;

// A rounded rectangle that the shader draws. Its vertices' uv0 is their offset from the centre, in the same unit.
struct BoxShape {
  Vector2 halfSize;
  float radius = 0;
  float borderWidth = 0;
  float softness = 0;
  Rgba borderColor;
};

struct DrawVertex {
  // From the screen's lower left corner.
  Vector2 position;
  Vector2 uv0;
  // The place within the whole graphic, from 0 to 1 and y up, on which circle and fill work.
  Vector2 uv1;
  Rgba color;
  BoxShape box;
};

enum class Paint : uint8_t { Box, Glyph, Picture };

// From which side an image that is not full is filled.
NAMED_ENUM(FillMethod, uint8_t, Left, Right, Bottom, Top, Clockwise, Anticlockwise);

struct DrawLook {
  bool operator==(const DrawLook&) const = default;

  bool grey = false;
  bool circle = false;
  FillMethod fillMethod = FillMethod::Left;
  float fillAmount = 1;
};

// How far from each edge of its clip a picture fades out, in pixels.
struct SoftEdges {
  bool operator==(const SoftEdges&) const = default;

  float left = 0, bottom = 0, right = 0, top = 0;
};

struct DrawSettings {
  bool operator==(const DrawSettings&) const = default;

  Paint paint = Paint::Box;
  Texture* texture = nullptr;
  Rect clip;
  SoftEdges softEdges;
  // Most of a list lies clear of them.
  bool isAtSoftEdge = false;
  DrawLook look;
};

class DrawList {
 public:
  struct Batch {
    DrawSettings settings;
    uint32_t firstIndex = 0;
    uint32_t indexCount = 0;
  };

  void Clear();
  // Gives four vertices to fill in, clockwise.
  std::span<DrawVertex, 4> AddQuad(const DrawSettings& settings);
  void AddTriangle(const DrawSettings& settings, std::span<const DrawVertex, 3> corners);

  const std::vector<DrawVertex>& Vertices() const { return m_vertices; }
  const std::vector<uint32_t>& Indices() const { return m_indices; }
  const std::vector<Batch>& Batches() const { return m_batches; }

 private:
  void AddIndices(const DrawSettings& settings, std::span<const uint32_t> offsets);

  std::vector<DrawVertex> m_vertices;
  std::vector<uint32_t> m_indices;
  std::vector<Batch> m_batches;
};

}  // namespace Engine
