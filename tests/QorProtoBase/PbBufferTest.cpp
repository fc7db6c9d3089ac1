/*
 * Checks the byte format of PbWriteBuf and PbReadBuf and the codes their calls answer with: 0 when
 * done, -1 without room, -3 for a text that is too long, -4 for a length below 1, -22 for a buffer
 * without bytes. Bytes are given and compared as hex, and the last test sends one record through a
 * writer and then a reader.
 */
#include <gtest/gtest.h>

#include "QorProtoBase/CSSecPkgPart.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "Support/QorProtoBase/Hex.h"

namespace {

using namespace std::string_view_literals;

TEST(PbWriteBuf, NumbersTravelBigEndian) {
  PbWriteBuf out(32);
  out.writeInt32(258);
  out.writeFloat(1);
  // The type of each argument sets its width, hence the braces: 2, 8 and 1 bytes. -2 is FF FE in
  // two's complement.
  out.write(int16_t{-2}, int64_t{1}, uint8_t{7});
  EXPECT_EQ(ToHex(out.getUsedBytes()), "00 00 01 02 3F 80 00 00 FF FE 00 00 00 00 00 00 00 01 07");
}

TEST(PbWriteBuf, Texts) {
  // maxSize and the length in front both count the final zero: "abc" has length 4 and takes 4 + 4
  // = 8 bytes, so room for 7 fails and leaves not even the length behind. 侠 is three bytes in
  // UTF-8 and would need a maxSize of 4.
  const struct {
    std::string_view text;
    size_t maxSize, room;
    int code;
    const char* bytes;
  } cases[] = {
      {"", 0, 5, 0, "00 00 00 01 00"},
      {"abc", 4, 8, 0, "00 00 00 04 61 62 63 00"},
      {"abc\0"sv, 4, 8, 0, "00 00 00 04 61 62 63 00"},
      {"abc", 3, 8, -3, ""},
      {"侠", 3, 8, -3, ""},
      {"abc", 4, 7, -1, ""},
  };
  for (const auto& [text, maxSize, room, code, bytes] : cases) {
    PbWriteBuf out(room);
    EXPECT_EQ(out.writeString(text, maxSize), code) << text;
    EXPECT_EQ(ToHex(out.getUsedBytes()), bytes) << text;
  }
}

TEST(PbWriteBuf, NeverWritesPastItsEnd) {
  PbWriteBuf out(3);
  EXPECT_EQ(out.writeInt32(1), -1);
  EXPECT_EQ(out.reserve(4), -1);
  EXPECT_EQ(out.writeAt(2, int16_t{1}), -1);
  // SIZE_MAX + 2 wraps round to 1, which a check by plain addition would let through.
  EXPECT_EQ(out.writeAt(SIZE_MAX, int16_t{1}), -1);
  EXPECT_EQ(out.writeAt(1, int16_t{1}), 0);
  EXPECT_EQ(out.getUsedSize(), 0u);
}

TEST(PbBuffers, WithoutBytesTheyAnswerArgIsNull) {
  int32_t number = 5;
  std::string text = "old";
  EXPECT_EQ(PbWriteBuf().writeUInt8(1), -22);
  EXPECT_EQ(PbWriteBuf().writeString("", 8), -22);
  EXPECT_EQ(PbWriteBuf().writeString("a", 8), -1);
  EXPECT_EQ(PbReadBuf().readInt32(number), -22);
  EXPECT_EQ(PbReadBuf().readString(text, 8), -22);
  EXPECT_EQ(number, 0);
  EXPECT_EQ(text, "");
}

TEST(PbReadBuf, AMissingNumberReadsAsZeroAndLeavesItsBytesToNarrowerOnes) {
  const Bytes bytes = FromHex("01 02 03");
  PbReadBuf in(bytes);
  int32_t wide = 5;
  uint16_t narrow = 0;
  // Four bytes are wanted and three are there, so wide becomes 0 without moving on, and narrow
  // takes 01 02. The call still answers 0; only ranShort tells.
  EXPECT_EQ(in.read(wide, narrow), 0);
  EXPECT_EQ(wide, 0);
  EXPECT_EQ(narrow, 0x0102);
  EXPECT_TRUE(in.ranShort());

  in.setUsedSize(3);
  EXPECT_EQ(in.getUsedSize(), 2u);
  in.set(bytes);
  EXPECT_FALSE(in.ranShort());
}

TEST(PbReadBuf, Texts) {
  const struct {
    const char* fault;
    const char* bytes;
    int code;
    const char* text;
  } cases[] = {
      {"as long as allowed", "00 00 00 04 61 62 63 00", 0, "abc"},
      {"the final byte is not looked at", "00 00 00 02 61 62", 0, "a"},
      {"too long", "00 00 00 05 61 62 63 64 00", -3, ""},
      {"longer than the data", "00 00 00 04 61 62 63", -3, ""},
      {"length 0", "00 00 00 00", -4, ""},
      {"negative length", "FF FF FF FF 00", -4, ""},
      {"missing", "00 00", -4, ""},
  };
  for (const auto& [fault, hex, code, expected] : cases) {
    const Bytes bytes = FromHex(hex);
    std::string text = "old";
    EXPECT_EQ(PbReadBuf(bytes).readString(text, 4), code) << fault;
    EXPECT_EQ(text, expected) << fault;
  }
}

TEST(CSSecPkgPart, IsTenKnownBytes) {
  const net::CSSecPkgPart part{.Body = {.Crc = 258, .Seq = 7}};
  PbWriteBuf out(net::CSSecPkgPart::kSize);
  ASSERT_EQ(part.pack(out), 0);
  EXPECT_EQ(ToHex(out.getUsedBytes()), "32 45 00 00 00 00 01 02 00 07");

  net::CSSecPkgPart read;
  PbReadBuf in(out.getUsedBytes());
  ASSERT_EQ(read.unpack(in), 0);
  EXPECT_EQ(read.Body.Crc, 258u);
  EXPECT_EQ(read.Body.Seq, 7);

  PbWriteBuf tooSmall(9);
  EXPECT_EQ(part.pack(tooSmall), -1);
}

}  // namespace
