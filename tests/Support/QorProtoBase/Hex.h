// Bytes as tests write them: "00 01 FE".
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

inline Bytes FromHex(std::string_view hex) {
  Bytes bytes;
  for (const std::string& pair : Split(hex, ' ')) {
    // Empty pieces come from doubled or outer spaces and are skipped.
    if (!pair.empty()) bytes.push_back(ParseNumber<uint8_t>(pair, 16).value());
  }
  return bytes;
}

inline std::string ToHex(std::span<const uint8_t> bytes) {
  std::string hex;
  // Only the first byte goes without a leading space, so 0 and 254 give "00 FE", which FromHex
  // reads back.
  for (const uint8_t byte : bytes) hex += Format(hex.empty() ? "{0:X2}" : " {0:X2}", byte);
  return hex;
}
