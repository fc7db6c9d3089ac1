#include "Engine/Render/Texture.h"

#include <algorithm>
#include <utility>

#include "QorProtoBase/GameError.h"

namespace Engine {

Bitmap::Bitmap(int columns, int rows, Format pixelFormat) : width(columns), height(rows), format(pixelFormat) {
  bytes.resize(BytesPerRow() * static_cast<size_t>(height));
}

Bitmap Bitmap::FromStraightRgba(int width, int height, std::span<const uint8_t> rgba) {
  Bitmap bitmap(width, height, Format::PremultipliedRgba);
  if (rgba.size() != bitmap.bytes.size()) throw GameError("the pixels do not fit the picture's size");
  for (size_t pixel = 0; pixel < rgba.size(); pixel += 4) {
    const uint8_t alpha = rgba[pixel + 3];
    for (size_t i = pixel; i < pixel + 3; ++i) bitmap.bytes[i] = static_cast<uint8_t>(rgba[i] * alpha / 255);
    bitmap.bytes[pixel + 3] = alpha;
  }
  return bitmap;
}

Texture::Texture(Bitmap pixels) : m_pixels(std::move(pixels)) {}

Texture::Texture(int width, int height, Bitmap::Format format) {
  m_pixels.width = width;
  m_pixels.height = height;
  m_pixels.format = format;
}

}  // namespace Engine
