/*
 * Enciphers and deciphers a byte range in place with XXTEA, taken as little-endian 32-bit words.
 * Both directions work through a Block, which covers whole 16-byte groups and supplies the mixing
 * step; bytes after the last whole group stay unchanged. Deciphering goes through rounds and words
 * backwards and subtracts what enciphering added.
 */
#include "QorGameLib/cipher/FastXXTEA.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstring>

namespace TzGame {
namespace {

static_assert(std::endian::native == std::endian::little, "words are loaded as they lie in memory");

constexpr uint32_t kDelta = 0x9E3779B9;
constexpr size_t kWordBytes = 4;
constexpr size_t kGroupBytes = 16;

class Block {
 public:
  // A range of 39 bytes holds two groups, so 8 words are worked on and the last 7 bytes are left
  // alone.
  Block(std::span<uint8_t> range, FastXXTEA::Key key)
      : m_bytes(range.data()), m_wordCount(range.size() / kGroupBytes * (kGroupBytes / kWordBytes)) {
    // A key of fewer than four words is filled up with zeros; words past the fourth are ignored.
    std::copy_n(key.begin(), std::min(key.size(), m_key.size()), m_key.begin());
  }

  bool IsEmpty() const { return m_wordCount == 0; }
  size_t LastIndex() const { return m_wordCount - 1; }
  // Eight words give 6 + 6 = 12 rounds. The count must not be 0, so callers test IsEmpty first.
  uint32_t Rounds() const { return static_cast<uint32_t>(6 + 52 / m_wordCount); }

  uint32_t Word(size_t index) const {
    // Copied bytewise, since the range need not be aligned for words.
    uint32_t word = 0;
    std::memcpy(&word, m_bytes + index * kWordBytes, kWordBytes);
    return word;
  }

  uint32_t SetWord(size_t index, uint32_t word) {
    std::memcpy(m_bytes + index * kWordBytes, &word, kWordBytes);
    return word;
  }

  uint32_t Mix(size_t index, uint32_t before, uint32_t after, uint32_t sum) const {
    const uint32_t keyWord = m_key[(index ^ (sum >> 2)) & 3];
    return (((before >> 5) ^ (after << 2)) + ((after >> 3) ^ (before << 4))) ^ ((sum ^ after) + (keyWord ^ before));
  }

 private:
  uint8_t* m_bytes;
  size_t m_wordCount;
  std::array<uint32_t, 4> m_key{};
};

}  // namespace

std::vector<uint32_t> FastXXTEA::ToUInt32Array(std::span<const uint8_t> data, IncludeLength length) {
  std::vector<uint32_t> words((data.size() + kWordBytes - 1) / kWordBytes);
  // Five bytes give two words, the second with its upper three bytes 0. With the length included,
  // a third word holding 5 follows.
  for (size_t i = 0; i < data.size(); ++i) words[i / kWordBytes] |= uint32_t{data[i]} << (i % kWordBytes * 8);
  if (length == IncludeLength::Yes) words.push_back(static_cast<uint32_t>(data.size()));
  return words;
}

void FastXXTEA::DoxxV2(std::span<uint8_t> range, Key key) {
  Block block(range, key);
  if (block.IsEmpty()) return;
  const size_t last = block.LastIndex();
  uint32_t before = block.Word(last);
  for (uint32_t round = 1; round <= block.Rounds(); ++round) {
    const uint32_t sum = round * kDelta;
    for (size_t i = 0; i < last; ++i) {
      before = block.SetWord(i, block.Word(i) + block.Mix(i, before, block.Word(i + 1), sum));
    }
    before = block.SetWord(last, block.Word(last) + block.Mix(last, before, block.Word(0), sum));
  }
}

void FastXXTEA::DexxV2(std::span<uint8_t> range, Key key) {
  Block block(range, key);
  if (block.IsEmpty()) return;
  const size_t last = block.LastIndex();
  uint32_t after = block.Word(0);
  for (uint32_t round = block.Rounds(); round > 0; --round) {
    // Unsigned wrap-around is intended, and gives each round the same sum in both directions.
    const uint32_t sum = round * kDelta;
    for (size_t i = last; i > 0; --i) {
      after = block.SetWord(i, block.Word(i) - block.Mix(i, block.Word(i - 1), after, sum));
    }
    // The last word was restored earlier in this round, so it again has the value that enciphering
    // mixed into word 0.
    after = block.SetWord(0, block.Word(0) - block.Mix(0, block.Word(last), after, sum));
  }
}

}  // namespace TzGame
