// The components that mirror, repeat and dye the shapes of a model.
#pragma once

#include <array>
#include <optional>

#include "Engine/Math/Vector.h"
#include "Engine/Render/Rgba.h"
#include "Engine/Scene/Component.h"

namespace Engine {

// Adds the left-right image of the node and all below. What hangs on a bone "ArmR" hangs there on "ArmL".
struct Mirror : Component {
  static constexpr std::string_view kTypeName = "Mirror";
};

// Copies of the node in a row, in a circle about its parent's origin, in a grid, or strewn about.
struct Repeat : Component {
  static constexpr std::string_view kTypeName = "Repeat";
  void ListFields(Fields& fields) override;

  int count = 1;
  int rows = 1;
  Vector3 step, rowStep, turn;
  Vector3 jitter, wobble;  // the most that a copy is moved and turned by chance
  float vary = 0;          // of the size
  float mottle = 0;        // of the brightness
  uint32_t seed = 1;
};

// Gives values to the colours "$main", "$trim" ... of all shapes below. The outermost one that names a colour wins.
struct Dye : Component {
  static constexpr std::string_view kTypeName = "Dye";
  static constexpr std::array<std::string_view, 5> kNames{"main", "trim", "accent", "skin", "hair"};

  void ListFields(Fields& fields) override;

  std::array<std::optional<Shade>, kNames.size()> colors;
};
bool ParseField(std::string_view text, std::optional<Shade>& value);

}  // namespace Engine
