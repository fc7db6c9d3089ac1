/*
 * Builds triangle meshes, lets a filter share one or own a private copy, and turns them into
 * corners for the quad lists. Both the normals and the drawing go through SoundTriangles, so a bad
 * index in a mesh drops its triangle instead of reading outside the vertices.
 */
#include "Engine/Render/Mesh.h"

#include "Engine/Math/Blend.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Image.h"

namespace Engine {

std::shared_ptr<const Mesh> Mesh::Cube() {
  static const auto cube = [] {
    Mesh mesh;
    // The bits of i choose the sides: 5 is binary 101, so x and z are .5 and y is -.5.
    for (int i = 0; i < 8; ++i) mesh.vertices.push_back({i & 1 ? .5f : -.5f, i & 2 ? .5f : -.5f, i & 4 ? .5f : -.5f});
    mesh.triangles = {0, 2, 3, 0, 3, 1, 5, 7, 6, 5, 6, 4, 4, 6, 2, 4, 2, 0,
                      1, 3, 7, 1, 7, 5, 2, 6, 7, 2, 7, 3, 4, 0, 1, 4, 1, 5};
    mesh.RecalculateNormals();
    return std::make_shared<const Mesh>(std::move(mesh));
  }();
  return cube;
}

std::vector<std::array<size_t, 3>> Mesh::SoundTriangles() const {
  std::vector<std::array<size_t, 3>> sound;
  // Stops before an incomplete last triangle: seven indices give two triangles.
  for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
    const auto corner = [&](size_t which) { return static_cast<size_t>(triangles[i + which]); };
    // A negative index has become a huge size_t by now, so this one comparison rejects it too.
    if (std::max({corner(0), corner(1), corner(2)}) < vertices.size()) {
      sound.push_back({corner(0), corner(1), corner(2)});
    }
  }
  return sound;
}

void Mesh::RecalculateNormals() {
  normals.assign(vertices.size(), {});
  for (const auto [a, b, c] : SoundTriangles()) {
    // Each triangle's normal has length 1 before it is added, so small and large triangles weigh
    // the same at a shared corner.
    const Vector3 facing = Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]).Normalized();
    for (const size_t corner : {a, b, c}) normals[corner] += facing;
  }
  for (Vector3& normal : normals) normal = normal.Normalized();
}

bool ParseField(std::string_view name, std::shared_ptr<const Mesh>& mesh) {
  if (name == "Cube") mesh = Mesh::Cube();
  if (name == "Empty") mesh = std::make_shared<Mesh>();
  return name == "Cube" || name == "Empty";
}

void MeshFilter::SetSharedMesh(std::shared_ptr<const Mesh> mesh) {
  m_mesh = std::move(mesh);
  // Forgets the private copy, so that the next OwnMesh copies the new mesh and never changes the
  // shared one.
  m_own = nullptr;
}

// m_own points into the mesh that m_mesh keeps alive, so the two must change together. While it is
// set, later calls return the same mesh without copying again.
Mesh* MeshFilter::OwnMesh() {
  if (m_own || !m_mesh) return m_own;
  const auto copy = std::make_shared<Mesh>(*m_mesh);
  m_mesh = copy;
  return m_own = copy.get();
}

void MeshFilter::ListFields(Fields& fields) { fields("mesh", m_mesh); }

void MeshFilter::CopyFrom(const Component& original) {
  Component::CopyFrom(original);
  // An original with a mesh of its own may go on changing it, so the copy takes its own at once.
  if (static_cast<const MeshFilter&>(original).m_own) OwnMesh();
}

void MeshRenderer::Draw(EffectLayers& layers) const {
  const MeshFilter* filter = Object().Get<MeshFilter>();
  const std::shared_ptr<const Mesh> mesh = filter ? filter->SharedMesh() : nullptr;
  if (!mesh) return;
  const Affine place = layers.view * Affine::World(GetTransform());
  // Without a sprite the corners sample the solid tile, and the colour alone shows.
  const Tile tile = sprite ? SceneAtlas::Find(sprite) : SceneAtlas::Solid();
  const bool hasColors = mesh->colors.size() == mesh->vertices.size();
  const bool hasUv = mesh->uv.size() == mesh->vertices.size();
  Quads& quads = onGround ? layers.ground : layers.air;
  for (const std::array<size_t, 3>& triangle : mesh->SoundTriangles()) {
    for (const size_t corner : triangle) {
      const Vector2 uv = hasUv ? mesh->uv[corner] : Vector2{.5f, .5f};
      // v runs from v1 to v0 because the mesh counts uv from the lower left: uv.y of 0 gives v1,
      // and 1 gives v0.
      quads.vertices.push_back({place.Point(mesh->vertices[corner]),
                                {Lerp(tile.u0, tile.u1, uv.x), Lerp(tile.v1, tile.v0, uv.y)},
                                Quads::Blended(hasColors ? color * mesh->colors[corner] : color)});
    }
  }
}

void MeshRenderer::ListFields(Fields& fields) {
  Renderer::ListFields(fields);
  fields("sprite", sprite);
  fields("color", color);
  fields("onGround", onGround);
}

}  // namespace Engine
