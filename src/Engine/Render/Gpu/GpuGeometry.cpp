/*
 * Keeps vertex arrays and buffers for baked meshes, and draws from them. A mesh is sent once, at
 * its first Send or Draw, and later calls only bind its array. Keep stamps a mesh with the current
 * frame, and BeginFrame advances that number and drops meshes by their stamps. Quads share one
 * buffer that is filled anew for each draw. A software driver gets a mesh in pieces and is made to
 * finish them as they add up.
 */
#include "Engine/Render/Gpu/GpuGeometry.h"

#include <GLES3/gl3.h>

#include "Engine/Model/BakedMesh.h"

namespace Engine {
namespace {

// On the graphics card. It is enough for the monsters of the next stages, and for a few windows.
constexpr size_t kMeshByteBudget = size_t{16} << 20;
// Below every frame number, so a forgotten mesh counts as the idlest.
constexpr int64_t kForgotten = -1;

enum class Numbers { AsTheyAre, AsShares };

template <class Vertex>
void DescribeAttribute(GLuint location, GLint count, GLenum type, size_t offset, Numbers numbers = Numbers::AsTheyAre) {
  // Records the array buffer bound at this moment in the vertex array bound at this moment, so
  // both must be bound before.
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, count, type, numbers == Numbers::AsShares, sizeof(Vertex),
                        reinterpret_cast<const void*>(offset));
}

size_t ByteCount(const BakedMesh& mesh) {
  return std::span(mesh.vertices).size_bytes() + std::span(mesh.indices).size_bytes();
}

template <class T>
void FillBuffer(GLenum kind, GLuint buffer, const std::vector<T>& items) {
  glBindBuffer(kind, buffer);
  glBufferData(kind, static_cast<GLsizeiptr>(std::span(items).size_bytes()), items.data(), GL_STATIC_DRAW);
}

}  // namespace

GpuGeometry::GpuGeometry(Driver driver) : m_driver(driver) {
  using Vertex = Quads::Vertex;
  // An array without attributes, for CoverTarget.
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

// GL skips names that are 0, so this also suits a mesh that was kept but never sent, and the quads
// with their single buffer.
void GpuGeometry::Free(const HeldMesh& held) {
  glDeleteBuffers(2, held.buffers.data());
  glDeleteVertexArrays(1, &held.array);
}

void GpuGeometry::BeginFrame() {
  counts = {};
  ++m_frame;
  for (;;) {
    // False sorts before true, so meshes that only this map holds come first, the longest idle in
    // front.
    const auto idlest = std::ranges::min_element(
        m_meshes, {}, [](const auto& entry) { return std::pair(entry.first.use_count() > 1, entry.second.lastFrame); });
    // If the first is held elsewhere, so are all the others. In frame 10, a mesh stamped 9 stays
    // and one stamped 8 may go.
    if (idlest == m_meshes.end() || idlest->first.use_count() > 1 || idlest->second.lastFrame >= m_frame - 1) break;
    // Forgotten meshes go even within the budget; the others only while it is exceeded.
    if (idlest->second.lastFrame != kForgotten && m_meshBytes <= kMeshByteBudget) break;
    Drop(idlest);
  }
}

void GpuGeometry::Keep(const std::shared_ptr<const BakedMesh>& mesh) {
  const auto [entry, isNew] = m_meshes.try_emplace(mesh);
  entry->second.lastFrame = m_frame;
  if (!isNew) return;
  // Measured before Send drops the triangles, and counted from now on, even if the mesh is never
  // drawn.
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

void GpuGeometry::Send(const std::shared_ptr<const BakedMesh>& mesh) {
  using Vertex = BakedMesh::Vertex;
  Keep(mesh);
  HeldMesh& held = m_meshes[mesh];
  // The array remembers its attributes and index buffer, so binding it is enough.
  if (held.array != 0) return glBindVertexArray(held.array);
  glGenVertexArrays(1, &held.array);
  glBindVertexArray(held.array);
  glGenBuffers(2, held.buffers.data());
  FillBuffer(GL_ARRAY_BUFFER, held.buffers[0], mesh->vertices);
  // The index buffer becomes part of the bound array, while the vertex buffer stays bound for the
  // attributes below.
  FillBuffer(GL_ELEMENT_ARRAY_BUFFER, held.buffers[1], mesh->indices);
  // Only after both buffers are filled, since glBufferData has copied the data by then.
  mesh->DropTriangles();
  DescribeAttribute<Vertex>(0, 3, GL_FLOAT, offsetof(Vertex, position));
  DescribeAttribute<Vertex>(1, 3, GL_FLOAT, offsetof(Vertex, normal));
  DescribeAttribute<Vertex>(2, 2, GL_FLOAT, offsetof(Vertex, uv));
  DescribeAttribute<Vertex>(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color), Numbers::AsShares);
  // Not scaled to shares: bone 3 reaches the shader as 3.0.
  DescribeAttribute<Vertex>(4, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, bone));
}

void GpuGeometry::Draw(const std::shared_ptr<const BakedMesh>& mesh, size_t firstIndex, size_t endIndex) {
  Send(mesh);
  // On a software driver, 150,000 corners go as 60,000, 60,000 and 30,000. A card gets the whole
  // range at once.
  const size_t atOnce = m_driver == Driver::Software ? kCornersAtOnce : mesh->indexCount;
  for (size_t first = firstIndex; first < endIndex; first += atOnce) {
    const size_t count = std::min(endIndex - first, atOnce);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(first * sizeof(uint32_t)));
    Count(count);
    if (m_driver == Driver::Software) AwaitDriver(count);
  }
}

void GpuGeometry::AwaitDriver(size_t newCorners) {
  // Adds up across meshes: 40,000 corners wait, and 30,000 more make 70,000, which is over the
  // limit and brings on glFinish.
  m_cornersWaiting += newCorners;
  if (m_cornersWaiting < kCornersAtOnce) return;
  glFinish();
  m_cornersWaiting = 0;
}

void GpuGeometry::Draw(std::span<const Quads::Vertex> vertices) {
  glBindVertexArray(m_quads.array);
  // The array buffer's binding is not part of the vertex array, so it has to be bound again for
  // filling.
  glBindBuffer(GL_ARRAY_BUFFER, m_quads.buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size_bytes()), vertices.data(), GL_STREAM_DRAW);
  glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(vertices.size()));
  Count(vertices.size());
}

void GpuGeometry::CoverTarget() {
  glBindVertexArray(m_nothing.array);
  // No attributes are read, so the vertex shader has to place the three corners by itself.
  glDrawArrays(GL_TRIANGLES, 0, 3);
  Count(3);
}

void GpuGeometry::Count(size_t corners) {
  ++counts.drawCalls;
  counts.triangles += corners / 3;
}

}  // namespace Engine
