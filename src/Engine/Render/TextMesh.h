// A short text that stands in the scene, centred on its object and facing the camera.
#pragma once

#include <string>

#include "Engine/Render/Quads.h"

namespace Engine {

class TextMesh : public QuadRenderer {
 public:
  static constexpr std::string_view kTypeName = "TextMesh";

  void Draw(EffectLayers& layers) const override;
  void ListFields(Fields& fields) override;

  std::string text;
  float size = .5f;  // of the font, in metres
  Color color;
  Color outline = Color::Clear();
};

}  // namespace Engine
