#include "Engine/Math/Color.h"

#include "QorProtoBase/Numbers.h"
#include "QorProtoBase/Text.h"

namespace Engine {

std::optional<Color> Color::Parse(std::string_view text) {
  if (text.starts_with('#')) text.remove_prefix(1);
  const std::optional<uint32_t> number = ParseNumber<uint32_t>(text, 16);
  if (number && text.size() == 6) return FromRgb(*number);
  if (number && text.size() == 8) return FromRgba(*number);
  return std::nullopt;
}

uint32_t Color::ToRgba() const {
  uint32_t rgba = 0;
  for (const float channel : {r, g, b, a}) rgba = rgba << 8 | Saturate<uint8_t>(channel * 255 + 0.5);
  return rgba;
}

}  // namespace Engine
