// The five shapes that all models are made of.
#pragma once

#include <array>
#include <map>

#include "Engine/Render/Sprite.h"
#include "Engine/Scene/Component.h"

namespace Engine {

// One number stands for all three.
struct Extent : Vector3 {};
bool ParseField(std::string_view text, Extent& value);

// The side from which a decal is thrown onto its shape.
enum class DecalSide { Front, Back, Top, Sides };
bool ParseField(std::string_view text, DecalSide& value);

// As in the palette; either end of the gradient may be a "$name" of a Dye above.
struct ShapeColor {
  struct End {
    std::string dye;  // or else
    Shade shade = kWhiteRgba;
  };
  // Throws GameError for a name that `dyes` lacks.
  Shade Resolve(const std::map<std::string, Shade>& dyes) const;

  End top, bottom;
};
bool ParseField(std::string_view text, ShapeColor& value);

struct Surface {
  std::vector<Vector3> points;
  std::vector<std::array<uint32_t, 3>> triangles;
  // For each point its place in the gradient. Without them the gradient runs from top to bottom.
  std::vector<float> shares;
};

class Shape : public Component {
 public:
  static constexpr std::string_view kTypeName = "Shape";

  // `detail` 1 is fine enough at the battle's 60 pixels a metre.
  virtual Surface Build(float detail) const = 0;
  // Throws GameError when its fields make no shape; Build relies on that.
  virtual void Check() const {}
  void ListFields(Fields& fields) override;

  ShapeColor color;
  SpritePtr decal;
  DecalSide from = DecalSide::Front;
  float line = 1;  // width of the outline; 0 saves half of the triangles
  float glow = 0;  // 1 takes no shade
  float gloss = 0;
  float rough = 0;  // how far the points are pushed about
  bool facets = false;
};

struct Ball : Shape {
  static constexpr std::string_view kTypeName = "Ball";
  Surface Build(float detail) const override;
  void ListFields(Fields& fields) override;

  Extent r{{.5f, .5f, .5f}};
  float taper = 1;  // width at the top against that at the bottom
};

struct Box : Shape {
  static constexpr std::string_view kTypeName = "Box";
  Surface Build(float detail) const override;
  void ListFields(Fields& fields) override;

  Extent size{{1, 1, 1}};
  float round = .04f;
  float taper = 1;
};

// A profile of "radius,height" from the bottom up, turned about y. A point written twice makes a corner.
struct Lathe : Shape {
  static constexpr std::string_view kTypeName = "Lathe";
  Surface Build(float detail) const override;
  void Check() const override;
  void ListFields(Fields& fields) override;

  std::vector<Vector2> profile;
  int sides = 0;  // 0 is round
  int pleats = 0;
  float flare = 0;  // lifts the corners of a roof
  bool smooth = true;
};

// A curve through "x,y,z,radius" with round ends: limbs, horns, tails, locks of hair, ribbons.
struct Tube : Shape {
  static constexpr std::string_view kTypeName = "Tube";
  Surface Build(float detail) const override;
  void Check() const override;
  void ListFields(Fields& fields) override;

  std::vector<Vector4> path;
  Extent section{{1, 1, 1}};  // squeezes the cross-section along the node's axes
};

// An outline in the x-y plane, written like a sprite's path but in metres with y up, with a sharpened rim.
struct Plate : Shape {
  static constexpr std::string_view kTypeName = "Plate";
  Plate() { facets = true; }
  Surface Build(float detail) const override;
  void Check() const override;
  void ListFields(Fields& fields) override;

  std::string path;
  float depth = .04f;
  float bevel = .015f;
};

}  // namespace Engine
