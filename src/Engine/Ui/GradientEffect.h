// Tints a graphic from top to bottom and from left to right. Call Rebuild after changing a setting.
#pragma once

#include <span>

#include "Engine/Ui/Graphic.h"

namespace Engine {

class GradientEffect : public MeshEffect {
 public:
  static constexpr std::string_view kTypeName = "GradientEffect";

  void ModifyMesh(UiMesh& mesh) override;
  void ListFields(Fields& fields) override;

  Color colorTop;
  Color colorBottom;
  Color colorLeft;
  Color colorRight;
  // From -1 to 1: how far the blend is shifted towards the top colour and towards the right one.
  float offsetVertical = 0;
  float offsetHorizontal = 0;
  // Each character of a text gets the whole gradient.
  bool splitText = false;

 private:
  void Tint(std::span<MeshQuad> quads) const;
};

}  // namespace Engine
