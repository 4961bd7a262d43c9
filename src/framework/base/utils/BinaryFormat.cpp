/*
 * Turns a JSON value into a byte record and back. Write puts a header and a library entry in
 * front, lets Writer walk the value depth first and closes with an end mark. Read takes the same
 * parts in the same order through Reader, which keeps the unread rest of the input. The two
 * classes have to change together: a field added to one alone shifts everything after it.
 */
#include "framework/base/utils/BinaryFormat.h"

#include <fmt/format.h>

#include <cstring>

namespace Kestrel::Core::Utils::BinaryFormat {
namespace {

namespace json = boost::json;

// The underlying types matter: Add writes as many bytes as its argument has, so each mark and kind
// takes exactly one.
enum Mark : uint8_t { Header = 0, Class = 5, Text = 6, Primitive = 8, None = 10, End = 11, Library = 12, List = 16 };
enum Kind : uint8_t { Boolean = 1, Double = 6, Int64 = 9, UInt64 = 16 };
constexpr uint8_t AnyType = 2;
constexpr int32_t LibraryId = 1, RootId = 2;

class Writer {
 public:
  template <class T>
  void Add(T number) {
    const auto* start = reinterpret_cast<const uint8_t*>(&number);
    bytes.insert(bytes.end(), start, start + sizeof(T));
  }
  void AddText(std::string_view text) {
    size_t length = text.size();
    // Seven bits at a time, lowest first, with the top bit set while more follow: 300 becomes 0xAC
    // 0x02, and TakeText adds 44 + (2 << 7) to get 300 again.
    for (; length > 0x7F; length >>= 7) Add(static_cast<uint8_t>(length | 0x80));
    Add(static_cast<uint8_t>(length));
    bytes.insert(bytes.end(), text.begin(), text.end());
  }
  void AddValue(const json::value& value, std::string_view className) {
    auto add = [&](Kind kind, auto number) {
      Add(Primitive);
      Add(kind);
      Add(number);
    };
    auto begin = [&](Mark mark) {
      Add(mark);
      // Numbering starts at RootId, so a record that takes a number gets the one the header
      // announces. Null and primitive values take none.
      Add(nextId_++);
    };
    if (value.is_null()) return Add(None);
    if (value.is_bool()) return add(Boolean, value.get_bool());
    if (value.is_int64()) return add(Int64, value.get_int64());
    if (value.is_uint64()) return add(UInt64, value.get_uint64());
    if (value.is_double()) return add(Double, value.get_double());
    if (const auto* text = value.if_string()) {
      begin(Text);
      AddText(*text);
    } else if (const auto* list = value.if_array()) {
      begin(List);
      Add(static_cast<int32_t>(list->size()));
      // Items have no name of their own, so objects in a list get the list's name as their class.
      for (const auto& item : *list) AddValue(item, className);
    } else {
      const json::object& members = value.get_object();
      begin(Class);
      AddText(className);
      Add(static_cast<int32_t>(members.size()));
      for (const auto& member : members) AddText(member.key());
      bytes.insert(bytes.end(), members.size(), AnyType);
      Add(LibraryId);
      for (const auto& member : members) AddValue(member.value(), member.key());
    }
  }

  std::vector<uint8_t> bytes;

 private:
  int32_t nextId_ = RootId;
};

class Reader {
 public:
  explicit Reader(std::span<const uint8_t> bytes) : rest_(bytes) {}

  [[noreturn]] static void Fail() { throw Engine::Json::FormatError("not a stored record"); }

  std::span<const uint8_t> TakeBytes(size_t count) {
    // Every read ends up here, so this one check stops short input and lengths that run past the
    // end.
    if (count > rest_.size()) Fail();
    auto taken = rest_.first(count);
    rest_ = rest_.subspan(count);
    return taken;
  }
  template <class T>
  T Take() {
    T number;
    std::memcpy(&number, TakeBytes(sizeof(T)).data(), sizeof(T));
    return number;
  }
  std::string_view TakeText() {
    size_t length = 0;
    for (int shift = 0; shift < 35; shift += 7) {
      auto part = Take<uint8_t>();
      length |= static_cast<size_t>(part & 0x7F) << shift;
      if (part < 0x80) return {reinterpret_cast<const char*>(TakeBytes(length).data()), length};
    }
    Fail();
  }
  json::value TakePrimitive() {
    switch (Take<uint8_t>()) {
      case Boolean:
        return Take<uint8_t>() != 0;
      case Int64:
        return Take<int64_t>();
      case UInt64:
        return Take<uint64_t>();
      case Double:
        return Take<double>();
      default:
        Fail();
    }
  }
  json::value TakeValue(int depth = 0) {
    auto mark = Take<uint8_t>();
    if (mark == None) return nullptr;
    if (mark == Primitive) return TakePrimitive();
    // Lists and objects are read by recursion, so their depth is capped to spare the stack.
    if (depth > 100) Fail();
    Take<int32_t>();  // its number
    if (mark == Text) return json::value(TakeText());
    if (mark == List) {
      json::array list;
      for (auto count = Take<int32_t>(); count > 0; --count) list.push_back(TakeValue(depth + 1));
      return list;
    }
    if (mark != Class) Fail();
    std::string_view name = TakeText();
    // Only the outermost name is kept for the check in Read; those of nested objects are dropped.
    if (depth == 0) className = name;
    // All names come before the first value, so they wait here until the values are read in the
    // same order.
    std::vector<std::string_view> names;
    for (auto count = Take<int32_t>(); count > 0; --count) names.push_back(TakeText());
    // One type byte per member and the library number: 3 members skip 3 + 4 = 7 bytes.
    TakeBytes(names.size() + sizeof(LibraryId));
    json::object members;
    for (std::string_view name : names) members[name] = TakeValue(depth + 1);
    return members;
  }

  // Points into the input, so it is valid only as long as those bytes.
  std::string_view className;  // of the record itself

 private:
  std::span<const uint8_t> rest_;
};

}  // namespace

std::vector<uint8_t> Write(const json::value& record, std::string_view className) {
  Writer writer;
  writer.Add(Header);
  for (int32_t number : {RootId, -1, 1, 0}) writer.Add(number);  // the last two are the version
  writer.Add(Library);
  writer.Add(LibraryId);
  writer.AddText("Kestrel");
  writer.AddValue(record, className);
  writer.Add(End);
  return std::move(writer.bytes);
}

json::value Read(std::span<const uint8_t> bytes, std::string_view className) {
  Reader reader(bytes);
  if (reader.Take<uint8_t>() != Header) Reader::Fail();
  reader.TakeBytes(4 * sizeof(int32_t));
  if (reader.Take<uint8_t>() != Library) Reader::Fail();
  reader.Take<int32_t>();
  reader.TakeText();
  json::value record = reader.TakeValue();
  if (record.is_object() && reader.className != className)
    throw Engine::InvalidOperationError(fmt::format("The record is a {}, not a {}.", reader.className, className));
  return record;
}

}  // namespace Kestrel::Core::Utils::BinaryFormat
