// A sprite that stands in the scene instead of on a canvas.
#pragma once

#include "Engine/Math/Color.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/Sprite.h"

namespace Engine {

class SpriteRenderer : public Renderer {
 public:
  static constexpr std::string_view kTypeName = "SpriteRenderer";

  void ListFields(Fields& fields) override;

  SpritePtr sprite;
  Color color;
};

}  // namespace Engine
