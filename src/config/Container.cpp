/*
 * Packs named blocks of bytes into one container, and reads them back to build the tables. The
 * layout is the number of entries and an ignored number, then for each entry the length of its
 * name, the name, the size of its data and the data. Writer and reader have to agree on this
 * order, as nothing in the bytes marks where a part begins. The read helpers move the front of the
 * caller's span past what they took.
 */
#include "config/Container.h"

#include "config/TableBuffer.h"
#include "config/Tables.h"
#include "engine/base/Utf8.h"

namespace Cfg {
namespace {

int32_t ReadFixed(std::span<const uint8_t>& from) {
  if (from.size() < 4) throw TableDecodeError("the table container is cut short");
  int32_t value;
  // Copied rather than cast, as the number may stand at an unaligned address.
  std::memcpy(&value, from.data(), sizeof value);
  from = from.subspan(4);
  return value;
}

/// The length of a name: groups of seven bits, the lowest first.
size_t ReadLength(std::span<const uint8_t>& from) {
  uint64_t length = 0;
  // Five groups at most, which is 35 bits; a fifth byte that still announces another one means a
  // broken name.
  for (int shift = 0; shift < 35; shift += 7) {
    if (from.empty()) throw TableDecodeError("the table container is cut short");
    uint8_t byte = from[0];
    from = from.subspan(1);
    length |= static_cast<uint64_t>(byte & 0x7F) << shift;
    if (byte < 0x80) return length;
  }
  throw TableDecodeError("the table container has a broken name");
}

}  // namespace

std::vector<uint8_t> WriteContainer(const std::map<std::string, std::vector<uint8_t>>& entries) {
  TableWriter to;
  auto fixed = [&](size_t value) {
    auto number = static_cast<int32_t>(value);
    to.Append(&number, sizeof number);
  };
  fixed(entries.size());
  fixed(0);  // never read
  for (const auto& [name, data] : entries) {
    size_t length = name.size();
    // A length of 300 becomes 0xAC 0x02: its low seven bits, 44, with the high bit set to announce
    // another byte, then 300 >> 7 = 2.
    for (; length >= 0x80; length >>= 7) to.bytes.push_back(static_cast<uint8_t>(length | 0x80));
    to.bytes.push_back(static_cast<uint8_t>(length));
    to.Append(name.data(), name.size());
    fixed(data.size());
    to.Append(data.data(), data.size());
  }
  return to.bytes;
}

std::map<std::string, std::span<const uint8_t>> ReadContainer(std::span<const uint8_t> from) {
  std::map<std::string, std::span<const uint8_t>> entries;
  int32_t count = ReadFixed(from);
  ReadFixed(from);
  for (; count > 0; --count) {
    size_t length = ReadLength(from);
    if (length > from.size()) throw TableDecodeError("the table container is cut short");
    std::string name = Engine::Utf8::Sanitize({reinterpret_cast<const char*>(from.data()), length});
    from = from.subspan(length);
    int32_t size = ReadFixed(from);
    // The sign is tested first, because a negative size would turn into a huge unsigned one.
    if (size < 0 || static_cast<size_t>(size) > from.size())
      throw TableDecodeError(name + ": the table container is cut short");
    if (!entries.emplace(name, from.first(static_cast<size_t>(size))).second)
      throw DuplicateKeyError(name + ": the table container holds it twice");
    from = from.subspan(static_cast<size_t>(size));
  }
  return entries;
}

std::shared_ptr<const Tables> LoadTables(std::span<const uint8_t> container) {
  auto entries = ReadContainer(container);
  return std::make_shared<const Tables>([&](const std::string& entry) {
    auto at = entries.find(entry);
    // Entries are looked up only when the tables ask for them, so an extra one raises no error
    // here.
    if (at == entries.end()) throw TableDecodeError("the table container lacks it");
    return TableBuffer(at->second);
  });
}

}  // namespace Cfg
