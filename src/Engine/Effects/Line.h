// A beam through points; with `jag` it flickers like lightning.
#pragma once

#include "Engine/Effects/EffectRenderer.h"

namespace Engine {

class Line : public EffectRenderer {
 public:
  static constexpr std::string_view kTypeName = "Line";

  std::vector<Vector3> WorldPoints() const;

  void Draw(EffectLayers& layers) const override;
  void ListFields(Fields& fields) override;

  std::vector<Vector3> points;
  bool inWorldSpace = true;  // else the points move with its object
  // Another line whose points it shows instead of its own: the layers of one beam.
  Ref<Line> along;
  float width = .3f, jag = 0;
  float every = 0;    // metres after which the sprite begins anew; 0 spreads it over the whole line
  uint32_t seed = 1;  // layers with the same seed bend alike
};

}  // namespace Engine
