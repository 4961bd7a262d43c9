#pragma once
#include <algorithm>
#include <bit>
#include <cstdint>
#include <cstring>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Errors.h"

namespace Cfg {

/// The data of a table does not fit its records.
struct TableDecodeError : Engine::Error {
  using Error::Error;
  TableDecodeError(const std::string& entry, size_t row, const std::string& fault)
      : Error(entry + ": " + fault), entry(entry), row(row), fault(fault) {}
  // Set once it is known which table is broken:
  std::string entry;
  size_t row = 0;  // counted from 0
  std::string fault;
};

/// A key that has to be unique occurs twice.
struct DuplicateKeyError : Engine::Error {
  using Error::Error;
};

/// Reads the values of a table one after another from bytes that it does not own. Every read that would go past their
/// end throws `TableDecodeError`. Fixed-width numbers are little-endian; integers are compact: the leading 1 bits of
/// the first byte tell how many bytes follow.
class TableBuffer {
 public:
  explicit TableBuffer(std::span<const uint8_t> bytes) : at_(bytes.data()), end_(bytes.data() + bytes.size()) {}

  /// How many bytes are left.
  size_t Size() const { return static_cast<size_t>(end_ - at_); }
  bool ReadBool() { return *Take(1) != 0; }
  int32_t ReadInt() {
    uint8_t first = *Take(1);
    if (first < 0x80) return first;
    int more = std::min(std::countl_one(first), 4);
    return static_cast<int32_t>(BigEndian(more < 4 ? first & (0x7F >> more) : 0, more));
  }
  /// A count or length.
  int32_t ReadSize() { return ReadInt(); }
  int64_t ReadLong() {
    uint8_t first = *Take(1);
    int more = std::countl_one(first);
    return static_cast<int64_t>(BigEndian(first & (0x7F >> more), more));
  }
  float ReadFloat() { return Fixed<float>(); }
  double ReadDouble() { return Fixed<double>(); }
  /// UTF-8; broken sequences become the replacement character.
  std::string ReadString();

 private:
  const uint8_t* Take(size_t count) {
    if (Size() < count) throw TableDecodeError("the data ends too early");
    return std::exchange(at_, at_ + count);
  }
  uint64_t BigEndian(int first, int count) {
    auto value = static_cast<uint64_t>(first);
    const uint8_t* bytes = Take(static_cast<size_t>(count));
    for (int i = 0; i < count; ++i) value = value << 8 | bytes[i];
    return value;
  }
  template <class T>
  T Fixed() {
    static_assert(std::endian::native == std::endian::little);
    T value;
    std::memcpy(&value, Take(sizeof value), sizeof value);
    return value;
  }

  const uint8_t* at_;
  const uint8_t* end_;
};

/// Writes what `TableBuffer` reads, each integer in its shortest form.
class TableWriter {
 public:
  void WriteBool(bool value) { bytes.push_back(value); }
  void WriteInt(int32_t value);
  void WriteLong(int64_t value);
  void WriteFloat(float value) { Append(&value, sizeof value); }
  void WriteDouble(double value) { Append(&value, sizeof value); }
  void WriteString(std::string_view value);
  void Append(const void* data, size_t size) {
    auto from = static_cast<const uint8_t*>(data);
    bytes.insert(bytes.end(), from, from + size);
  }

  std::vector<uint8_t> bytes;

 private:
  void Compact(uint64_t value, int longest);
};

}  // namespace Cfg
