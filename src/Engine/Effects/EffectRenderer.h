// What particles, lines and trails have in common: a sprite in a colour that changes along their life or their length.
#pragma once

#include <span>

#include "Engine/Render/Quads.h"

namespace Engine {

// As in the palette: "#first,#last", or one colour.
struct ColorRun {
  Color At(float share) const;

  Color first, last;
};
bool ParseField(std::string_view text, ColorRun& value);

class EffectRenderer : public QuadRenderer {
 public:
  static constexpr std::string_view kTypeName = "EffectRenderer";

  void ListFields(Fields& fields) override;
  void OnCreated() override;

  std::string sprite = "fx_dot";
  ColorRun color;
  float glow = 0;
  float front = .5f;   // metres towards the camera, so that bodies do not cut it
  std::string shader;  // in place of the plain look

 protected:
  // Its object's, by which all its measures grow.
  float Scale() const;
  // A band through points of the world that faces the camera; the sprite's top lies at the first. It spans the whole
  // band, or begins anew after so many points.
  void DrawRibbon(EffectLayers& layers, std::span<const Vector3> points, float width, size_t pointsPerSprite = 0) const;
};

}  // namespace Engine
