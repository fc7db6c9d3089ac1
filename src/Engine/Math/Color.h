// A colour with channels from 0 to 1.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace Engine {

struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  static constexpr Color White() { return {}; }
  static constexpr Color Black() { return {0, 0, 0, 1}; }
  static constexpr Color Clear() { return {0, 0, 0, 0}; }
  static constexpr Color FromRgba(uint32_t rgba) {
    return {(rgba >> 24) / 255.f, (rgba >> 16 & 255) / 255.f, (rgba >> 8 & 255) / 255.f, (rgba & 255) / 255.f};
  }
  static constexpr Color FromRgb(uint32_t rgb) { return FromRgba(rgb << 8 | 255); }
  // "RRGGBB" or "RRGGBBAA", with or without "#".
  static std::optional<Color> Parse(std::string_view text);

  bool operator==(const Color&) const = default;
  constexpr Color operator+(Color other) const { return {r + other.r, g + other.g, b + other.b, a + other.a}; }
  constexpr Color operator-(Color other) const { return {r - other.r, g - other.g, b - other.b, a - other.a}; }
  constexpr Color operator*(Color other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
  constexpr Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }

  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  // 0xRRGGBBAA.
  uint32_t ToRgba() const;
};

}  // namespace Engine
