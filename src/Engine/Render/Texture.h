// Pixels on their way to the graphics card.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <utility>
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

struct Patch {
  int x = 0, y = 0;
  Bitmap pixels;
};

class Texture : public std::enable_shared_from_this<Texture> {
 public:
  // Its pixels stay in memory, where others may read them.
  explicit Texture(Bitmap pixels);
  // Consists of what is pasted into it, which leaves the memory once the renderer has taken it.
  Texture(int width, int height, Bitmap::Format format);

  // A texture of the second kind has only its size and format here.
  const Bitmap& Pixels() const { return m_pixels; }
  size_t ByteCount() const { return m_pixels.BytesPerRow() * static_cast<size_t>(m_pixels.height); }
  // The piece must lie inside and have the texture's format.
  void Paste(Bitmap piece, int x, int y) { m_newPatches.push_back({x, y, std::move(piece)}); }
  std::vector<Patch> TakeNewPatches() { return std::exchange(m_newPatches, {}); }

 private:
  Bitmap m_pixels;
  std::vector<Patch> m_newPatches;
};

using TexturePtr = std::shared_ptr<Texture>;

}  // namespace Engine
