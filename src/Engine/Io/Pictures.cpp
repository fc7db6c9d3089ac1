/*
 * Converts between PNG or JPEG files and RGBA pixels with the stb libraries, and scales pictures
 * down. Decode turns input away by returning nothing and checks the cheap things first: file size,
 * signature, stated dimensions, then the pixels themselves. Shrunk and the encoders throw instead.
 * They share one layout, four bytes a pixel in packed rows, which ByteCount measures.
 */
#include "Engine/Io/Pictures.h"

#include <stb/stb_image.h>
#include <stb/stb_image_resize.h>
#include <stb/stb_image_write.h>

#include <algorithm>
#include <climits>
#include <memory>

#include "QorProtoBase/GameError.h"

namespace Engine::Pictures {
namespace {

constexpr int kChannels = 4;

// The decoder knows more formats than the game needs; outside input reaches only these two.
bool IsPngOrJpeg(ByteView file) {
  return AsText(file).starts_with("\x89PNG\r\n\x1a\n") || AsText(file).starts_with("\xff\xd8\xff");
}

std::size_t ByteCount(const Pixels& pixels) {
  return static_cast<std::size_t>(pixels.width) * static_cast<std::size_t>(pixels.height) * kChannels;
}

// The stb writers call this with one piece of the file after another; `output` is the Bytes object
// that the encoder passed along.
void Append(void* output, void* data, int count) {
  const auto* first = static_cast<const std::uint8_t*>(data);
  Bytes& file = *static_cast<Bytes*>(output);
  file.insert(file.end(), first, first + count);
}

}  // namespace

std::optional<Pixels> Decode(ByteView file, const Limits& limits) {
  if (file.size() > limits.maxFileBytes || file.size() > INT_MAX || !IsPngOrJpeg(file)) return std::nullopt;
  const int length = static_cast<int>(file.size());
  Pixels pixels;
  int storedChannels = 0;
  // Reads just the header, so that a small file that claims a huge picture is refused before
  // memory is taken for its pixels.
  if (!stbi_info_from_memory(file.data(), length, &pixels.width, &pixels.height, &storedChannels)) return std::nullopt;
  if (pixels.width > limits.maxSide || pixels.height > limits.maxSide) return std::nullopt;

  const std::unique_ptr<stbi_uc, void (*)(void*)> decoded(
      stbi_load_from_memory(file.data(), length, &pixels.width, &pixels.height, &storedChannels, kChannels),
      stbi_image_free);
  if (!decoded) return std::nullopt;
  pixels.rgba.assign(decoded.get(), decoded.get() + ByteCount(pixels));
  return pixels;
}

Pixels Shrunk(Pixels pixels, int longestSide) {
  const int side = std::max(pixels.width, pixels.height);
  if (side <= longestSide) return pixels;
  // With a longest side of 1000, 2000 x 500 becomes 1000 x 250. A 4000 x 1 strip would round down
  // to height 0, hence the minimum of 1.
  const auto shorten = [&](int length) { return std::max(1, length * longestSide / side); };
  Pixels small = {shorten(pixels.width), shorten(pixels.height), {}};
  small.rgba.resize(ByteCount(small));
  constexpr int kPackedRows = 0, kAlphaChannel = 3, kNoFlags = 0;
  // Naming the alpha channel weights the colours by it, so that transparent pixels don't tint the
  // edges.
  if (!stbir_resize_uint8_srgb(pixels.rgba.data(), pixels.width, pixels.height, kPackedRows, small.rgba.data(),
                               small.width, small.height, kPackedRows, kChannels, kAlphaChannel, kNoFlags)) {
    throw GameError("the memory for shrinking a picture is missing");
  }
  return small;
}

Bytes EncodePng(const Pixels& pixels) {
  Bytes file;
  // The writer reads width * height * 4 bytes without knowing the buffer's length, so a mismatch
  // must stop here.
  if (pixels.rgba.empty() || pixels.rgba.size() != ByteCount(pixels) ||
      !stbi_write_png_to_func(Append, &file, pixels.width, pixels.height, kChannels, pixels.rgba.data(), 0)) {
    throw GameError("the pixels can't be written as a PNG file");
  }
  return file;
}

Bytes EncodeJpeg(const Pixels& pixels) {
  constexpr int kQuality = 85;
  Bytes file;
  if (pixels.rgba.empty() || pixels.rgba.size() != ByteCount(pixels) ||
      !stbi_write_jpg_to_func(Append, &file, pixels.width, pixels.height, kChannels, pixels.rgba.data(), kQuality)) {
    throw GameError("the pixels can't be written as a JPEG file");
  }
  return file;
}

}  // namespace Engine::Pictures
