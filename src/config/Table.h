#pragma once
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Errors.h"

namespace Cfg {
class TableBuffer;
class TableWriter;
class Tables;
namespace Schema {
struct Field;
struct Type;
}  // namespace Schema

struct KeyNotFoundError : Engine::Error {
  using Error::Error;
};

/// One part of a key: a number, an enumerator or a text.
struct KeyPart {
  template <class T>
    requires(std::is_integral_v<T> || std::is_enum_v<T>)
  KeyPart(T number) : number(static_cast<int64_t>(number)) {}  // NOLINT: every key becomes one
  KeyPart(std::string_view text) : text(text) {}               // NOLINT
  KeyPart(const std::string& text) : text(text) {}             // NOLINT
  KeyPart(const char* text) : text(text) {}                    // NOLINT
  bool operator==(const KeyPart&) const = default;
  int64_t number = 0;
  std::string_view text;
};
using Key = std::span<const KeyPart>;

/// The registry's information on a table.
struct TableInfo {
  enum class Mode { Map, One, List, Union };
  std::string_view space, table, record;
  Mode mode;
  std::vector<std::string_view> keys;

  std::string FullName() const;  // "Items.Item"
  std::string Entry() const;     // "items_item"
};

/// What a family of tables gives the registry: the type of a table's rows and a way to make them.
struct RowType {
  std::string_view record;
  const Schema::Type* type;
  void* (*make)(size_t count);
  void (*free)(void* rows);

  std::shared_ptr<void> Make(size_t count) const { return {make(count), free}; }
};

/// The rows of one table, in the order of the data, with an index for each key. They never move, and nothing changes
/// them once the registry is built.
class Table {
 public:
  Table() = default;
  Table(const Table&) = delete;
  Table& operator=(const Table&) = delete;

  /// After an error in `Read`, the number of rows before the broken one.
  size_t Count() const { return count_; }
  const TableInfo& Info() const { return *info_; }
  const Schema::Type* RowSchema() const { return type_; }
  void* At(size_t number) const;
  /// "ID 12" for the row with that number, to name it in messages.
  std::string KeyOf(size_t number) const;
  /// The row under a key of an index, or null.
  const void* Find(size_t index, Key key) const;
  const void* Find(size_t index, std::initializer_list<KeyPart> key) const {
    return Find(index, Key(key.begin(), key.size()));
  }

  void Read(const TableInfo& info, const RowType& rows, TableBuffer& from);
  void Write(TableWriter& to) const;

 protected:
  const void* Need(KeyPart key) const;
  void* rows_ = nullptr;
  size_t count_ = 0;

 private:
  /// Finds rows by the hash of the fields that make their key.
  struct Index {
    std::vector<const Schema::Field*> fields;
    std::vector<uint32_t> slots;  // number of a row plus 1, 0 for none
  };
  void Add(Index& index, size_t number);
  /// The slot of the row with a key, or the one where it would go.
  size_t Slot(const Index& index, Key key) const;

  const TableInfo* info_ = nullptr;
  const Schema::Type* type_ = nullptr;
  std::shared_ptr<void> owner_;
  std::vector<Index> indexes_;
};

}  // namespace Cfg
