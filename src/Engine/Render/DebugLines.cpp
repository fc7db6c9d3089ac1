/*
 * Collects coloured line segments for the current frame; spheres and meshes are broken down into
 * calls of Add. Adding and reading both go through Segments, which empties the list when a new
 * frame has begun.
 */
#include "Engine/Render/DebugLines.h"

#include <set>

#include "Engine/Frame/Clock.h"
#include "Engine/Render/Mesh.h"

namespace Engine::DebugLines {
namespace {

constexpr int kSegmentsPerCircle = 24;

Color g_lineColor;

std::vector<Segment>& Segments() {
  static auto& segments = *new std::vector<Segment>;
  static int64_t frame = 0;
  // Only the first access in a frame finds an older number here, so only that one clears.
  if (std::exchange(frame, Clock::FrameCount()) != Clock::FrameCount()) segments.clear();
  return segments;
}

}  // namespace

Color CurrentColor() { return g_lineColor; }

void SetColor(Color color) { g_lineColor = color; }

void Add(Vector3 from, Vector3 to) { Segments().push_back({from, to, g_lineColor}); }

void AddSphere(Vector3 centre, float radius) {
  for (const Vector3 axis : {Vector3::Right(), Vector3::Up(), Vector3::Forward()}) {
    const Quaternion step = Quaternion::AngleAxis(360.f / kSegmentsPerCircle, axis);
    // Shifting the coordinates round gives a spoke at right angles to the axis: (1, 0, 0) becomes
    // (0, 0, 1).
    Vector3 spoke = Vector3{axis.y, axis.z, axis.x} * radius;
    for (int i = 0; i < kSegmentsPerCircle; ++i, spoke = step * spoke) Add(centre + spoke, centre + step * spoke);
  }
}

void AddMesh(const Mesh& mesh, const Affine& place) {
  std::set<std::pair<size_t, size_t>> edges;
  for (const auto& [a, b, c] : mesh.SoundTriangles()) {
    // With the smaller index first, an edge shared by two triangles is the same entry and is drawn
    // once.
    edges.insert({std::minmax(a, b), std::minmax(b, c), std::minmax(c, a)});
  }
  for (const auto& [from, to] : edges) Add(place.Point(mesh.vertices[from]), place.Point(mesh.vertices[to]));
}

// The span holds only until the next line is added or the next frame clears the list.
std::span<const Segment> OfThisFrame() { return Segments(); }

}  // namespace Engine::DebugLines
