// Borrowed bytes, and copies between bytes and text.
#pragma once

#include "QorProtoBase/Text.h"

namespace Engine {

using ::Bytes;
using ByteView = std::span<const std::uint8_t>;

inline Bytes ToBytes(std::string_view text) { return {text.begin(), text.end()}; }

inline std::string CopyText(ByteView bytes) { return std::string(AsText(bytes)); }

}  // namespace Engine
