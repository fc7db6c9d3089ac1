// The colours in which models are lit, and the direction from which. Of several, the highest priority counts.
#pragma once

#include <array>
#include <memory>

#include "Engine/Math/Color.h"
#include "Engine/Math/Vector.h"
#include "Engine/Scene/Component.h"

namespace Engine {

class Texture;

enum class LitPlace { Scene, Windows };

class Light : public Component {
 public:
  static constexpr std::string_view kTypeName = "Light";

  // The newest among equals; daylight while none is switched on.
  static const Light& Of(LitPlace place);

  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  void OnDisabled() override;

  Color sun = Color::FromRgb(0xfffdf6);
  Color shade = Color::FromRgb(0xb4b0d4);
  Color rim = Color::FromRgb(0x5a6a70);
  Color shadow = Color::FromRgba(0x14304070);
  // Shines along its object's forward direction; else from the upper left of the screen, as in the icons.
  bool directional = false;
  bool forWindows = false;
  int priority = 0;
};

// The light from all round, as authoring tools set it up before they bake it into an asset.
struct AmbientLight {
  static AmbientLight& Current();

  // For red, green and blue: the nine spherical harmonics up to the second order.
  std::array<std::array<float, 9>, 3> probe{};
  float intensity = 1;
  std::shared_ptr<Texture> reflectionCube;
  float reflectionIntensity = 1;
};

}  // namespace Engine
