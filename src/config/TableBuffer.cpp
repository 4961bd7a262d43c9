/*
 * Turns table bytes into UTF-8 texts, and writes texts and integers in the compact form that
 * TableBuffer reads back.
 */
#include "config/TableBuffer.h"

#include "engine/base/Utf8.h"

namespace Cfg {

namespace {

bool IsWellFormed(std::string_view text) {
  while (!text.empty()) {
    uint64_t eight;
    if (text.size() >= sizeof eight) {
      std::memcpy(&eight, text.data(), sizeof eight);
      // No byte has its top bit set, so these eight are ASCII and need no decoding.
      if ((eight & 0x8080808080808080) == 0) {
        text.remove_prefix(sizeof eight);
        continue;
      }
    }
    if (static_cast<unsigned char>(text[0]) < 0x80)
      text.remove_prefix(1);
    else if (Engine::Utf8::Next(text) == Engine::Utf8::Replacement)
      return false;
  }
  return true;
}

}  // namespace

std::string TableBuffer::ReadString() {
  int32_t size = ReadSize();
  if (size <= 0) return {};
  std::string_view text(reinterpret_cast<const char*>(Take(static_cast<size_t>(size))), static_cast<size_t>(size));
  return IsWellFormed(text) ? std::string(text) : Engine::Utf8::Sanitize(text);
}

// 300 is 0x12C: it needs more than 7 bits but fits in 14, so more is 1 and the bytes are 0x81 (one
// leading 1, then the high part 1) and 0x2C. When more reaches longest, the first byte holds just
// the prefix.
void TableWriter::Compact(uint64_t value, int longest) {
  int more = 0;  // bytes after the first; each costs the first one a bit
  while (more < longest && value >> (7 + 7 * more)) ++more;
  uint64_t highest = more < longest ? value >> (8 * more) : 0;
  bytes.push_back(static_cast<uint8_t>(0xFF00 >> more | highest));
  for (int i = more - 1; i >= 0; --i) bytes.push_back(static_cast<uint8_t>(value >> (8 * i)));
}

// The cast to uint32_t keeps a negative number from being widened to 64 bits: -1 takes 5 bytes,
// 0xF0 and four times 0xFF.
void TableWriter::WriteInt(int32_t value) { Compact(static_cast<uint32_t>(value), 4); }
void TableWriter::WriteLong(int64_t value) { Compact(static_cast<uint64_t>(value), 8); }

void TableWriter::WriteString(std::string_view value) {
  WriteInt(static_cast<int32_t>(value.size()));
  Append(value.data(), value.size());
}

}  // namespace Cfg
