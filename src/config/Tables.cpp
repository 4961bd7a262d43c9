/*
 * Builds the registry from TableList.inc, which is expanded here once into the tables'
 * descriptions and once into their addresses. Both follow the order of the list, so position i
 * means the same table in Infos() and all_. The constructor first reads the tables, taking the row
 * type from AllRows by record name, and then links their rows.
 */
#include "config/Tables.h"

#include <fmt/format.h>

#include "config/Families.h"
#include "config/Schema.h"

namespace Cfg {

// Built at the first call. If two families list the same record, emplace keeps the first.
const std::map<std::string_view, RowType>& AllRows() {
  static const auto all = [] {
    std::map<std::string_view, RowType> rows;
    for (const auto& family : {SharedRows(), BattleRows(), UnitRows(), ModeRows(), EconomyRows()})
      for (const RowType& row : family) rows.emplace(row.record, row);
    for (const TableInfo& table : Tables::Infos())
      if (!rows.contains(table.record))
        throw Engine::Error(fmt::format("{} has rows of {}, which no family lists.", table.FullName(), table.record));
    return rows;
  }();
  return all;
}

const std::vector<TableInfo>& Tables::Infos() {
  using enum TableInfo::Mode;
#define CFG_KEY(table, key) #key,
#define MAP(space, table, row, key) {#space, #table, #row, Map, {#key}},
#define ONE(space, table, row) {#space, #table, #row, One, {}},
#define UNION(space, table, row, ...) {#space, #table, #row, Union, {CFG_EACH(CFG_KEY, table, __VA_ARGS__)}},
#define LIST(space, table, row, ...) {#space, #table, #row, List, {CFG_EACH(CFG_KEY, table, __VA_ARGS__)}},
  static const std::vector<TableInfo> infos = {
#include "config/TableList.inc"
  };
#undef MAP
#undef ONE
#undef UNION
#undef LIST
  return infos;
}

Tables::Tables(const Loader& load) {
#define MAP(space, table, ...) &table,
#define ONE MAP
#define UNION MAP
#define LIST MAP
  all_ = {
#include "config/TableList.inc"
  };
  for (size_t i = 0; i < all_.size(); ++i) {
    const TableInfo& info = Infos()[i];
    try {
      TableBuffer buffer = load(info.Entry());
      all_[i]->Read(info, AllRows().at(info.record), buffer);
    } catch (const Engine::Error& error) {
      // Adds the table's name to errors that don't know it, such as a repeated key. The row is 0
      // if the loader itself failed.
      throw TableDecodeError(info.Entry(), all_[i]->Count(), error.what());
    }
  }
  // This needs a second pass, because a row may refer to a table later in the list, whose rows
  // have no address before it is read.
  for (Table* table : all_)
    for (size_t row = 0; row < table->Count(); ++row) Schema::Resolve(*table->RowSchema(), table->At(row), *this);
}

}  // namespace Cfg
