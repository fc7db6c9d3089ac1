/*
 * Gathers quads and triangles in one vertex and one index array. A new batch starts only where the
 * settings differ from those of the last one, so the batches keep the order in which shapes were
 * added.
 */
#include "Engine/Render/DrawList.h"

namespace Engine {

void DrawList::Clear() {
  m_vertices.clear();
  m_indices.clear();
  m_batches.clear();
}

std::span<DrawVertex, 4> DrawList::AddQuad(const DrawSettings& settings) {
  static constexpr uint32_t kTwoTriangles[] = {0, 1, 2, 2, 3, 0};
  // Must come before the vertices grow, since their present count is the base: a second quad gets
  // 4, 5, 6, 6, 7, 4.
  AddIndices(settings, kTwoTriangles);
  m_vertices.resize(m_vertices.size() + 4);
  // Points into m_vertices, so it holds only until the next shape is added.
  return std::span(m_vertices).last<4>();
}

void DrawList::AddTriangle(const DrawSettings& settings, std::span<const DrawVertex, 3> corners) {
  static constexpr uint32_t kTriangle[] = {0, 1, 2};
  AddIndices(settings, kTriangle);
  m_vertices.insert(m_vertices.end(), corners.begin(), corners.end());
}

void DrawList::AddIndices(const DrawSettings& settings, std::span<const uint32_t> offsets) {
  if (m_batches.empty() || m_batches.back().settings != settings) {
    m_batches.push_back({settings, static_cast<uint32_t>(m_indices.size()), 0});
  }
  m_batches.back().indexCount += static_cast<uint32_t>(offsets.size());
  const auto firstVertex = static_cast<uint32_t>(m_vertices.size());
  for (const uint32_t offset : offsets) m_indices.push_back(firstVertex + offset);
}

}  // namespace Engine
