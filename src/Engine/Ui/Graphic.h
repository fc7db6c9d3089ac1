// What a rectangle shows, as a mesh of quads that is built again only after a change; and the hook to alter it.
#pragma once

#include <array>
#include <vector>

#include "Engine/Render/Atlas.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Ui/UiRect.h"

namespace Engine {

struct MeshVertex {
  // In the rectangle's own space.
  Vector2 position;
  Vector2 uv0;
  // The place within the picture, from 0 to 1 and y up; the circle and the fill work on it.
  Vector2 uv1;
  Rgba color;
};

struct MeshQuad {
  // An upright quad that shows the tile; uv1 is its place within `whole`.
  static MeshQuad Over(const Rect& area, const Rect& whole, Shade shade, Paint paint, const Tile& tile);

  Vector2 Center() const { return (vertices[0].position + vertices[2].position) / 2; }
  void MoveBy(Vector2 offset);

  // Upper left, upper right, lower right, lower left.
  std::array<MeshVertex, 4> vertices;
  Paint paint = Paint::Box;
  Texture* texture = nullptr;
  BoxShape box;
};

using UiMesh = std::vector<MeshQuad>;

class Graphic : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "Graphic";

  // The upper colour, if it has two.
  Color GetColor() const { return m_color; }
  void SetColor(Color color) { SetColors(color, color); }
  virtual void SetColors(Color top, Color bottom);
  void SetAlpha(float alpha) { SetColors(m_color.WithAlpha(alpha), m_bottomColor.WithAlpha(alpha)); }

  // For this graphic alone; see UiRect for a whole branch.
  void SetGrey(bool grey) { m_look.grey = grey; }
  const DrawLook& Look() const { return m_look; }

  // Whether a tap on it stops here, however faint it is. Pictures do unless told otherwise, texts don't.
  virtual bool BlocksPointer() const { return m_blocksPointer; }
  void SetBlocksPointer(bool blocks) { m_blocksPointer = blocks; }

  // What a rectangle that follows its content takes; 0 for no wish.
  virtual float PreferredExtent(Axis /*axis*/) { return 0; }

  // A picture covers its rectangle and the overhang.
  const UiMesh& Mesh(float pixelsPerUnit, const Sides& overhang = {});
  void InvalidateMesh() { m_meshIsValid = false; }

  void ListFields(Fields& fields) override;

 protected:
  explicit Graphic(bool blocksPointer) : m_blocksPointer(blocksPointer) {}

  // The rectangle's area with the overhang.
  const Rect& CoveredArea() const { return m_builtFor.area; }
  Shade GetShade() const { return {Rgba::From(m_color), Rgba::From(m_bottomColor)}; }
  virtual void BuildMesh(UiMesh& mesh, float pixelsPerUnit) = 0;
  // After the mesh effects.
  virtual void FinishMesh(UiMesh& /*mesh*/, float /*pixelsPerUnit*/) {}

  DrawLook m_look;

 private:
  struct MeshConditions {
    bool operator==(const MeshConditions&) const = default;

    Rect area;
    float pixelsPerUnit = 0;
    int tileGeneration = 0;
  };

  Color m_color;
  Color m_bottomColor;
  bool m_blocksPointer;
  bool m_meshIsValid = false;
  MeshConditions m_builtFor;
  UiMesh m_mesh;
};

// Alters the mesh of the graphic beside it each time that is built. Several work in the order of the components.
class MeshEffect : public UiComponent {
 public:
  virtual void ModifyMesh(UiMesh& mesh) = 0;
  // To be called after a change of settings.
  void Rebuild();

  void OnEnabled() override { Rebuild(); }
  void OnDisabled() override { Rebuild(); }
};

}  // namespace Engine
