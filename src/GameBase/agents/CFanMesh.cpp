/*
 * Turns world points into the local space of the object that shows them, then fills that object's
 * own mesh with vertices, UVs and triangles and has its normals recalculated.
 */
#include "GameBase/agents/CFanMesh.h"

#include "Engine/Render/Mesh.h"

namespace TzGame {

namespace {

Mesh* MeshOf(const SceneObject& object) {
  MeshFilter* filter = object.Get<MeshFilter>();
  return filter ? filter->OwnMesh() : nullptr;
}

}  // namespace

bool CFanMesh::BuildFan(const SceneObject& fanDispObject, std::span<const FanSection> sections) {
  Mesh* mesh = sections.size() > 1 ? MeshOf(fanDispObject) : nullptr;
  if (!mesh) return false;
  const Affine toLocal = Affine::World(fanDispObject.GetTransform()).Inverse();
  const int last = static_cast<int>(sections.size()) - 1;
  mesh->vertices.clear();
  mesh->uv.clear();
  mesh->triangles.clear();
  for (int i = 0; i <= last; ++i) {
    // Three sections give u = 0, 0.5 and 1; the demand for two sections keeps the divisor above
    // zero.
    const float u = static_cast<float>(i) / static_cast<float>(last);
    mesh->vertices.insert(mesh->vertices.end(), {toLocal.Point(sections[i].point1), toLocal.Point(sections[i].point0)});
    mesh->uv.insert(mesh->uv.end(), {{u, 0}, {u, 1}});
    if (i == last) break;
    // Vertex 2i is a section's point1 and 2i+1 its point0. Section 0 yields triangles 0,1,2 and
    // 2,1,3, section 1 yields 2,3,4 and 4,3,5; the last section adds only vertices.
    for (const int corner : {0, 1, 2, 2, 1, 3}) mesh->triangles.push_back(2 * i + corner);
  }
  mesh->colors.assign(mesh->vertices.size(), Color::White());
  mesh->RecalculateNormals();
  return true;
}

bool CFanMesh::BuildRect(const SceneObject& fanDispObject, const RectSection& section) {
  Mesh* mesh = MeshOf(fanDispObject);
  if (!mesh) return false;
  const Affine toLocal = Affine::World(fanDispObject.GetTransform()).Inverse();
  mesh->vertices = {section.LeftDown, section.RightDown, section.LeftUp, section.RightUp};
  for (Vector3& vertex : mesh->vertices) vertex = toLocal.Point(vertex);
  // Colours left by a longer or shorter strip would not match these four vertices.
  mesh->colors.clear();
  mesh->uv = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
  mesh->triangles = {0, 1, 2, 1, 3, 2};
  mesh->RecalculateNormals();
  return true;
}

}  // namespace TzGame
