// Pixels in memory that the renderer copies to the graphics card when they have changed.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace Engine {

// Rows run from the top down.
struct Bitmap {
  enum class Format { Coverage, PremultipliedRgba };

  Bitmap() = default;
  Bitmap(int columns, int rows, Format pixelFormat);

  // From four bytes a pixel as picture files have them, with alpha not multiplied in.
  static Bitmap FromStraightRgba(int width, int height, std::span<const uint8_t> rgba);

  size_t BytesPerPixel() const { return format == Format::Coverage ? 1 : 4; }
  size_t BytesPerRow() const { return BytesPerPixel() * static_cast<size_t>(width); }

  int width = 0;
  int height = 0;
  Format format = Format::Coverage;
  std::vector<uint8_t> bytes;
};

class Texture : public std::enable_shared_from_this<Texture> {
 public:
  struct Rows {
    int first = 0;
    int end = 0;
  };

  explicit Texture(Bitmap pixels);

  const Bitmap& Pixels() const { return m_pixels; }
  // The piece must lie inside and have the texture's format.
  void Paste(const Bitmap& piece, int x, int y);
  Rows TakeChangedRows();

 private:
  Bitmap m_pixels;
  Rows m_changed;
};

using TexturePtr = std::shared_ptr<Texture>;

}  // namespace Engine
