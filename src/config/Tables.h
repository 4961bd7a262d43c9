#pragma once
#include "config/Each.h"
#include "config/RowNames.h"
#include "config/Table.h"

namespace Cfg {

template <class Row>
class Rows : public Table {
 public:
  /// Every row in the order of the data.
  std::span<const Row> DataList() const { return {static_cast<const Row*>(rows_), count_}; }
};

template <class Field>
using KeyArgument = std::conditional_t<std::is_same_v<Field, std::string>, std::string_view, Field>;

/// `KeyField` gives the type of the key once the row's header is included.
template <class Row, class KeyField>
class MapTable : public Rows<Row> {
 public:
  /// The row with a key, or null.
  template <class R = Row>
  const Row* GetOrDefault(KeyArgument<typename KeyField::template Of<R>> key) const {
    return static_cast<const Row*>(this->Find(0, {key}));
  }
  /// The row with a key; throws `KeyNotFoundError` when there is none.
  template <class R = Row>
  const Row& Get(KeyArgument<typename KeyField::template Of<R>> key) const {
    return *static_cast<const Row*>(this->Need(key));
  }
  template <class R = Row>
  const Row& operator[](KeyArgument<typename KeyField::template Of<R>> key) const {
    return Get(key);
  }
};

/// A table of exactly one row: `tables.Vertical->PlayerNameLength`.
template <class Row>
class OneTable : public Table {
 public:
  const Row& Data() const { return *static_cast<const Row*>(rows_); }
  const Row* operator->() const { return static_cast<const Row*>(rows_); }
};

/// A table whose rows are found by several fields together, in the order of the table list.
template <class Row>
class UnionTable : public Rows<Row> {
 public:
  /// The row with these keys, or null.
  template <class... Keys>
  const Row* Get(const Keys&... keys) const {
    return static_cast<const Row*>(this->Find(0, {keys...}));
  }
};

/// Every configuration table, each a member named as in TableList.inc: `tables.TbHero.Get(id).Name`. Include the header
/// of the rows you read.
///
/// Rows point to each other, so whoever keeps one has to keep the `shared_ptr<const Tables>` too.
class Tables {
 public:
  /// Returns the data of a table by its entry's name.
  using Loader = std::function<TableBuffer(const std::string& entry)>;
  /// Reads every table, then finds the rows that others refer to. Throws `TableDecodeError`, naming the table.
  explicit Tables(const Loader& load);
  Tables(const Tables&) = delete;
  Tables& operator=(const Tables&) = delete;

  static const std::vector<TableInfo>& Infos();
  const std::vector<Table*>& All() const { return all_; }

#define MAP(space, table, Row, key) \
  struct table##Key {               \
    template <class R>              \
    using Of = decltype(R::key);    \
  };                                \
  MapTable<struct Row, table##Key> table;
#define ONE(space, table, Row) OneTable<struct Row> table;
#define UNION(space, table, Row, ...) UnionTable<struct Row> table;
#define LIST(space, table, Row, ...)           \
  struct table##Rows : Rows<struct Row> {      \
    enum class Index : size_t { __VA_ARGS__ }; \
    CFG_EACH(CFG_GET_BY, Row, __VA_ARGS__)     \
  } table;
#define CFG_GET_BY(Row, key)                                                        \
  template <class R = Row>                                                          \
  const Row* GetBy##key(KeyArgument<decltype(R::key)> value) const {                \
    return static_cast<const Row*>(Find(static_cast<size_t>(Index::key), {value})); \
  }
#include "config/TableList.inc"
#undef MAP
#undef ONE
#undef UNION
#undef LIST
#undef CFG_GET_BY

 private:
  std::vector<Table*> all_;  // in the order of the list
};

}  // namespace Cfg
