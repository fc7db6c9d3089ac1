// PNG and JPEG files as pixels. Pictures may come from other players, so their size is limited before decoding.
#pragma once

#include <optional>

#include "Engine/Io/Bytes.h"

namespace Engine::Pictures {

struct Pixels {
  int width = 0;
  int height = 0;
  Bytes rgba;  // Four bytes a pixel, top row first.
};

struct Limits {
  int maxSide = 4096;
  std::size_t maxFileBytes = std::size_t{16} << 20;
};

// None for other formats, damaged files and pictures beyond the limits.
std::optional<Pixels> Decode(ByteView file, const Limits& limits = {});
// No side is longer afterwards, and its shape stays. A smaller picture stays as it is.
Pixels Shrunk(Pixels pixels, int longestSide);
Bytes EncodePng(const Pixels& pixels);
// For pictures that are only looked at; it drops the alpha.
Bytes EncodeJpeg(const Pixels& pixels);

}  // namespace Engine::Pictures
