#include "Engine/Render/Gpu/GpuGeometry.h"

#include <GLES3/gl3.h>

#include "Engine/Model/BakedMesh.h"

namespace Engine {
namespace {

// On the graphics card. It is enough for the monsters of the next stages, and for a few windows.
constexpr size_t kMeshByteBudget = size_t{16} << 20;
constexpr int64_t kForgotten = -1;

// A busy phone copies no more in a few milliseconds.
constexpr size_t kBytesAtOnce = size_t{1} << 20;

enum class Numbers { AsTheyAre, AsShares };

template <class Vertex>
void DescribeAttribute(GLuint location, GLint count, GLenum type, size_t offset, Numbers numbers = Numbers::AsTheyAre) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, count, type, numbers == Numbers::AsShares, sizeof(Vertex),
                        reinterpret_cast<const void*>(offset));
}

size_t ByteCount(const BakedMesh& mesh) {
  return std::span(mesh.vertices).size_bytes() + std::span(mesh.indices).size_bytes();
}

void MakeRoom(GLenum kind, GLuint buffer, size_t byteCount) {
  glBindBuffer(kind, buffer);
  glBufferData(kind, static_cast<GLsizeiptr>(byteCount), nullptr, GL_STATIC_DRAW);
}

}  // namespace

GpuGeometry::GpuGeometry(Driver driver) : m_driver(driver) {
  using Vertex = Quads::Vertex;
  glGenVertexArrays(1, &m_nothing.array);
  glGenVertexArrays(1, &m_quads.array);
  glBindVertexArray(m_quads.array);
  glGenBuffers(1, m_quads.buffers.data());
  glBindBuffer(GL_ARRAY_BUFFER, m_quads.buffers[0]);
  DescribeAttribute<Vertex>(0, 3, GL_FLOAT, offsetof(Vertex, position));
  DescribeAttribute<Vertex>(1, 2, GL_FLOAT, offsetof(Vertex, uv));
  DescribeAttribute<Vertex>(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color), Numbers::AsShares);
}

GpuGeometry::~GpuGeometry() {
  for (const auto& [mesh, held] : m_meshes) Free(held);
  Free(m_quads);
  Free(m_nothing);
}

void GpuGeometry::Free(const HeldMesh& held) {
  glDeleteBuffers(2, held.buffers.data());
  glDeleteVertexArrays(1, &held.array);
}

void GpuGeometry::BeginFrame() {
  counts = {};
  ++m_frame;
  for (;;) {
    const auto idlest = std::ranges::min_element(
        m_meshes, {}, [](const auto& entry) { return std::pair(entry.first.use_count() > 1, entry.second.lastFrame); });
    if (idlest == m_meshes.end() || idlest->first.use_count() > 1 || idlest->second.lastFrame >= m_frame - 1) break;
    if (idlest->second.lastFrame != kForgotten && m_meshBytes <= kMeshByteBudget) break;
    Drop(idlest);
  }
}

void GpuGeometry::Keep(const std::shared_ptr<const BakedMesh>& mesh) {
  const auto [entry, isNew] = m_meshes.try_emplace(mesh);
  entry->second.lastFrame = m_frame;
  if (!isNew) return;
  entry->second.byteCount = ByteCount(*mesh);
  m_meshBytes += entry->second.byteCount;
}

void GpuGeometry::Forget(const std::shared_ptr<const BakedMesh>& mesh) {
  if (const auto entry = m_meshes.find(mesh); entry != m_meshes.end()) entry->second.lastFrame = kForgotten;
}

void GpuGeometry::Drop(HeldMeshes::iterator mesh) {
  m_meshBytes -= mesh->second.byteCount;
  Free(mesh->second);
  m_meshes.erase(mesh);
}

bool GpuGeometry::SendPart(const std::shared_ptr<const BakedMesh>& mesh) {
  using Vertex = BakedMesh::Vertex;
  Keep(mesh);
  HeldMesh& held = m_meshes[mesh];
  const bool hasAll = held.array != 0 && held.bytesSent == held.byteCount;
  const auto vertices = std::as_bytes(std::span(mesh->vertices)), indices = std::as_bytes(std::span(mesh->indices));
  if (held.array == 0) {
    glGenVertexArrays(1, &held.array);
    glBindVertexArray(held.array);
    glGenBuffers(2, held.buffers.data());
    MakeRoom(GL_ARRAY_BUFFER, held.buffers[0], vertices.size());
    MakeRoom(GL_ELEMENT_ARRAY_BUFFER, held.buffers[1], indices.size());
    DescribeAttribute<Vertex>(0, 3, GL_FLOAT, offsetof(Vertex, position));
    DescribeAttribute<Vertex>(1, 3, GL_FLOAT, offsetof(Vertex, normal));
    DescribeAttribute<Vertex>(2, 2, GL_FLOAT, offsetof(Vertex, uv));
    DescribeAttribute<Vertex>(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color), Numbers::AsShares);
    DescribeAttribute<Vertex>(4, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, bone));
  }
  glBindVertexArray(held.array);
  if (hasAll) return true;
  size_t budget = kBytesAtOnce;
  const auto sendPart = [&](GLenum kind, GLuint buffer, std::span<const std::byte> items, size_t bytesBefore) {
    const size_t first = std::min(held.bytesSent - bytesBefore, items.size());
    const size_t count = std::min(items.size() - first, budget);
    if (count == 0) return;
    glBindBuffer(kind, buffer);
    glBufferSubData(kind, static_cast<GLintptr>(first), static_cast<GLsizeiptr>(count), items.data() + first);
    held.bytesSent += count;
    budget -= count;
  };
  sendPart(GL_ARRAY_BUFFER, held.buffers[0], vertices, 0);
  if (held.bytesSent >= vertices.size()) {
    sendPart(GL_ELEMENT_ARRAY_BUFFER, held.buffers[1], indices, vertices.size());
  }
  if (held.bytesSent < held.byteCount) return false;
  mesh->DropTriangles();
  return true;
}

void GpuGeometry::Draw(const std::shared_ptr<const BakedMesh>& mesh, size_t firstIndex, size_t endIndex) {
  while (!SendPart(mesh)) {
  }
  const size_t end = std::min(endIndex, mesh->indexCount);
  const size_t atOnce = m_driver == Driver::Software ? kCornersAtOnce : end;
  for (size_t first = firstIndex; first < end; first += atOnce) {
    const size_t count = std::min(end - first, atOnce);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(first * sizeof(uint32_t)));
    Count(count);
    if (m_driver == Driver::Software) AwaitDriver(count);
  }
}

void GpuGeometry::AwaitDriver(size_t newCorners) {
  m_cornersWaiting += newCorners;
  if (m_cornersWaiting < kCornersAtOnce) return;
  glFinish();
  m_cornersWaiting = 0;
}

void GpuGeometry::Draw(std::span<const Quads::Vertex> vertices) {
  glBindVertexArray(m_quads.array);
  glBindBuffer(GL_ARRAY_BUFFER, m_quads.buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size_bytes()), vertices.data(), GL_STREAM_DRAW);
  glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(vertices.size()));
  Count(vertices.size());
}

void GpuGeometry::CoverTarget() {
  glBindVertexArray(m_nothing.array);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  Count(3);
}

void GpuGeometry::Count(size_t corners) {
  ++counts.drawCalls;
  counts.triangles += corners / 3;
}

}  // namespace Engine
