/*
 * Checks that RingBuffer gives bytes back in the order they came, also across the wrap, and that a
 * refused PushData or Init leaves the content alone.
 */
#include "QorProtoBase/RingBuffer.h"

#include <gmock/gmock.h>

#include "QorProtoBase/Text.h"
#include "Support/QorProtoBase/BaseLogCapture.h"

namespace {

std::string Fetch(RingBuffer& ring, size_t count) {
  Bytes bytes(count);
  bytes.resize(ring.FetchData(bytes));
  return std::string(AsText(bytes));
}

TEST(RingBuffer, KeepsTheOrderWhereverTheBytesWrap) {
  RingBuffer ring(8);
  for (int round = 0; round < 8; ++round) {
    ASSERT_TRUE(ring.PushData(AsBytes("abcde")));
    EXPECT_EQ(Fetch(ring, 2), "ab");
    EXPECT_EQ(ring.GetDataLen(), 3u);
    EXPECT_EQ(Fetch(ring, 10), "cde");
  }
  EXPECT_EQ(Fetch(ring, 1), "");
}

TEST(RingBuffer, RefusesWholeWhatWouldFillTheLastByte) {
  const BaseLogCapture log;
  RingBuffer ring(8);
  ASSERT_TRUE(ring.PushData(AsBytes("abc")));
  // A ring of 8 holds 7 bytes: 3 + 5 is refused and nothing of it is stored, while 3 + 4 fits.
  EXPECT_FALSE(ring.PushData(AsBytes("12345")));
  EXPECT_TRUE(ring.PushData(AsBytes("defg")));
  EXPECT_FALSE(ring.Init(0));
  EXPECT_EQ(Fetch(ring, 8), "abcdefg");
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::EndsWith("ring buffer is full now, in data[3] new data[5]")));
}

}  // namespace
