/*
 * Tests the compact byte form of numbers and texts in both directions, and that input which ends
 * too early throws instead of giving a wrong value. TableWriter makes the bytes and TableBuffer
 * takes them apart, getting smaller with each read.
 */
#include "config/TableBuffer.h"

#include <gtest/gtest.h>

namespace Cfg {
namespace {

using Bytes = std::vector<uint8_t>;

TEST(TableBuffer, CompactIntegers) {
  // The leading one bits of the first byte tell how many bytes follow; its other bits are the top
  // of the value. So 300, or 0x12C, becomes 0x81, 0x2C. Negative numbers take the longest form of
  // their type.
  struct {
    int64_t value;
    Bytes bytes;
    bool isInt;
  } cases[] = {
      {0, {0x00}, true},
      {127, {0x7F}, true},
      {128, {0x80, 0x80}, true},
      {300, {0x81, 0x2C}, true},
      {16384, {0xC0, 0x40, 0x00}, true},
      {(1 << 21) - 1, {0xDF, 0xFF, 0xFF}, true},
      {1 << 21, {0xE0, 0x20, 0x00, 0x00}, true},
      {1743409123, {0xF0, 0x67, 0xEA, 0x4F, 0xE3}, true},
      {-1, {0xF0, 0xFF, 0xFF, 0xFF, 0xFF}, true},
      {1743409123, {0xF0, 0x67, 0xEA, 0x4F, 0xE3}, false},
      {1LL << 34, {0xF4, 0x00, 0x00, 0x00, 0x00}, false},
      {1LL << 35, {0xF8, 0x08, 0x00, 0x00, 0x00, 0x00}, false},
      {1LL << 42, {0xFC, 0x04, 0x00, 0x00, 0x00, 0x00, 0x00}, false},
      {1LL << 49, {0xFE, 0x02, 0x00, 0x00, 0x00, 0x00, 0x00, 0x00}, false},
      {1LL << 56, {0xFF, 0x01, 0x00, 0x00, 0x00, 0x00, 0x00, 0x00, 0x00}, false},
      {-2, {0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFE}, false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.value);
    TableWriter to;
    c.isInt ? to.WriteInt(static_cast<int32_t>(c.value)) : to.WriteLong(c.value);
    EXPECT_EQ(to.bytes, c.bytes);
    TableBuffer from(c.bytes);
    EXPECT_EQ(c.isInt ? from.ReadInt() : from.ReadLong(), c.value);
    EXPECT_EQ(from.Size(), 0u);
    // Without its last byte a number must be refused at each length; for one-byte values the
    // buffer is then empty.
    TableBuffer cut(std::span(c.bytes).first(c.bytes.size() - 1));
    EXPECT_THROW(c.isInt ? cut.ReadInt() : cut.ReadLong(), TableDecodeError);
  }
  Bytes odd{0xF5, 0x00, 0x00, 0x01, 0x00};  // the low bits of the first byte mean nothing here
  EXPECT_EQ(TableBuffer(odd).ReadInt(), 256);
}

TEST(TableBuffer, Texts) {
  // Three good texts, then one that claims five bytes where a single one is left. The byte 0xFF
  // isn't valid UTF-8 and is replaced.
  Bytes bytes{0x03, 'a', 'b', 'c', 0xF0, 0xFF, 0xFF, 0xFF, 0xFF, 0x02, 0xFF, 'x', 0x05, 'y'};
  TableBuffer from(bytes);
  EXPECT_EQ(from.ReadString(), "abc");
  EXPECT_EQ(from.ReadString(), "");  // a negative length
  EXPECT_EQ(from.ReadString(), "\uFFFDx");
  EXPECT_THROW(from.ReadString(), TableDecodeError);
}

}  // namespace
}  // namespace Cfg
