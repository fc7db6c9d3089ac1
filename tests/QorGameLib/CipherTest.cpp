/*
 * Checks the CRC-32 sum and the in-place block cipher against fixed results. The checksum is built
 * up in pieces and compared with the one-call form, while the cipher runs over counted bytes, is
 * compared by digest and then undone with the same key.
 */
#include <gmock/gmock.h>

#include <numeric>

#include "Engine/Io/Digest.h"
#include "QorGameLib/cipher/Crc32.h"
#include "QorGameLib/cipher/FastXXTEA.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// These 19 bytes give five words, one more than the four of an XXTEA key.
const std::vector<uint32_t> kKey = FastXXTEA::ToUInt32Array(AsBytes("0123456789abcdefXYZ"));

Bytes Counting(size_t length) {
  Bytes bytes(length);
  std::iota(bytes.begin(), bytes.end(), uint8_t{0});
  return bytes;
}

TEST(Crc32, IsTheSameForDataInPieces) {
  Crc32 crc;
  crc.StartComputed();
  // The empty piece must leave the running sum unchanged.
  for (const char* piece : {"1234", "", "56789"}) crc.AppendData(AsBytes(piece));
  crc.Finish();
  EXPECT_EQ(crc.crc(), 0xCBF43926u);
  EXPECT_EQ(crc.crc(), Crc32::ComputeChecksum(AsBytes("123456789")));
}

// The digests come from an independent implementation of the published cipher.
TEST(FastXXTEA, EnciphersWholeGroupsAsOneBlockAndLeavesTheTail) {
  const std::pair<size_t, const char*> cases[] = {
      {15, "58b7ce493ac99c66058538dacb1e3c94"},  {16, "1c93f639c65d9372c7d562344b90c87c"},
      {31, "6f45d35a0a3f591a1d0f18d0de8af2bc"},  {32, "58622502608205d8fec5e202402e6427"},
      {250, "24dce2bd8a705b67a787552903059acf"},
  };
  for (const auto& [length, digest] : cases) {
    Bytes data = Counting(length);
    FastXXTEA::DoxxV2(data, kKey);
    EXPECT_EQ(Engine::Digest::Md5Hex(data), digest) << length;
    // Deciphering must restore every byte, including any tail left after the whole groups.
    FastXXTEA::DexxV2(data, kKey);
    EXPECT_EQ(data, Counting(length)) << length;
  }
}

TEST(FastXXTEA, ShortKeysAreFilledWithZeros) {
  const std::vector<uint32_t> shortKey = FastXXTEA::ToUInt32Array(Bytes{1, 2, 3, 4, 5});
  EXPECT_THAT(shortKey, ElementsAre(0x04030201u, 5u));
  // Bytes fill each word from its low end. With the length included, the byte count 3 follows as a
  // word of its own.
  EXPECT_THAT(FastXXTEA::ToUInt32Array(Bytes{1, 2, 3}, FastXXTEA::IncludeLength::Yes), ElementsAre(0x00030201u, 3u));

  Bytes data = Counting(16);
  FastXXTEA::DoxxV2(data, shortKey);
  FastXXTEA::DexxV2(data, std::vector<uint32_t>{0x04030201, 5, 0, 0});
  EXPECT_EQ(data, Counting(16));
}

}  // namespace
}  // namespace TzGame
