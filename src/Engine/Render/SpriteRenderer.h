// A sprite that stands in the scene instead of on a canvas, centred on its object. Only its paths or its bitmap show.
#pragma once

#include "Engine/Render/Quads.h"
#include "Engine/Render/Sprite.h"

namespace Engine {

class SpriteRenderer : public QuadRenderer {
 public:
  static constexpr std::string_view kTypeName = "SpriteRenderer";

  void Draw(EffectLayers& layers) const override;
  void ListFields(Fields& fields) override;

  SpritePtr sprite;
  Color color;
  float width = 1;          // metres; the height follows
  bool facesCamera = true;  // else it lies in its object's x-y plane
};

}  // namespace Engine
