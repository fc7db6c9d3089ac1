// Triangles that code builds or changes, the component that holds them, and the one that draws them without light.
#pragma once

#include <memory>
#include <vector>

#include "Engine/Render/Quads.h"
#include "Engine/Render/Sprite.h"

namespace Engine {

struct Mesh {
  // Its sides are 1 long, and its centre is the origin.
  static std::shared_ptr<const Mesh> Cube();

  void Clear() { *this = {}; }
  // From the triangles, whose corners run clockwise when seen from the front.
  void RecalculateNormals();
  // Those triangles whose corners all exist.
  std::vector<std::array<size_t, 3>> SoundTriangles() const;

  std::vector<Vector3> vertices;
  // One for each vertex; a list of another length counts as none.
  std::vector<Color> colors;
  std::vector<Vector2> uv;  // from the picture's lower left corner
  std::vector<Vector3> normals;
  // Three indices each.
  std::vector<int> triangles;
};

// In a template: mesh=Cube, or mesh=Empty for one that code fills.
bool ParseField(std::string_view name, std::shared_ptr<const Mesh>& mesh);

class MeshFilter : public Component {
 public:
  static constexpr std::string_view kTypeName = "MeshFilter";

  // What it shows, without copying it; null for none.
  std::shared_ptr<const Mesh> SharedMesh() const { return m_mesh; }
  void SetSharedMesh(std::shared_ptr<const Mesh> mesh);
  // The first call replaces the mesh by a copy that no other filter has. Null when it has none.
  Mesh* OwnMesh();

  void ListFields(Fields& fields) override;
  void CopyFrom(const Component& original) override;

 private:
  std::shared_ptr<const Mesh> m_mesh;
  Mesh* m_own = nullptr;
};

// Shows both sides of the mesh of the filter beside it.
class MeshRenderer : public QuadRenderer {
 public:
  static constexpr std::string_view kTypeName = "MeshRenderer";

  void Draw(EffectLayers& layers) const override;
  void ListFields(Fields& fields) override;

  SpritePtr sprite;
  Color color;
  bool onGround = false;  // below all actors
};

}  // namespace Engine
