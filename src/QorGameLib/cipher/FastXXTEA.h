// The XXTEA cipher of bundles and game packets, in place. All whole groups of 16 bytes form one block of little-endian
// words; the last (length mod 16) bytes stay plain.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace TzGame {

class FastXXTEA {
 public:
  // Missing words count as zero, and words beyond the fourth play no part.
  using Key = std::span<const uint32_t>;

  enum class IncludeLength { No, Yes };

  // The little-endian words of a key text; the last one is filled with zeros. The length in bytes may follow as a word.
  static std::vector<uint32_t> ToUInt32Array(std::span<const uint8_t> data, IncludeLength length = IncludeLength::No);

  // Enciphers.
  static void DoxxV2(std::span<uint8_t> range, Key key);
  // Deciphers.
  static void DexxV2(std::span<uint8_t> range, Key key);
};

}  // namespace TzGame
