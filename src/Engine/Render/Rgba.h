// Colours as the graphics card takes them: four bytes, alpha not multiplied in.
#pragma once

#include <cstdint>

#include "Engine/Math/Color.h"

namespace Engine {

struct Rgba {
  static Rgba From(const Color& color);
  Color ToColor() const;

  Rgba Faded(float alpha) const { return {r, g, b, static_cast<uint8_t>(static_cast<float>(a) * alpha + 0.5f)}; }
  friend Rgba operator*(Rgba left, Rgba right) {
    const auto product = [](int first, int second) { return static_cast<uint8_t>(first * second / 255); };
    return {product(left.r, right.r), product(left.g, right.g), product(left.b, right.b), product(left.a, right.a)};
  }
  bool operator==(const Rgba&) const = default;

  uint8_t r = 0;
  uint8_t g = 0;
  uint8_t b = 0;
  uint8_t a = 0;
};

inline constexpr Rgba kWhiteRgba{255, 255, 255, 255};

Rgba Mix(Rgba from, Rgba to, float share);

// A colour that may change from the upper edge of a shape to the lower.
struct Shade {
  Shade() = default;
  Shade(Rgba both) : top(both), bottom(both) {}
  Shade(Rgba upper, Rgba lower) : top(upper), bottom(lower) {}

  friend Shade operator*(Shade left, Shade right) { return {left.top * right.top, left.bottom * right.bottom}; }
  bool operator==(const Shade&) const = default;

  Rgba top;
  Rgba bottom;
};

}  // namespace Engine
