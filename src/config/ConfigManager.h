#pragma once
#include <cstdint>
#include <memory>
#include <span>

namespace Cfg {
class Tables;
}

namespace Kestrel::App::Config {

/// Holds the tables that the game plays by.
class ConfigManager {
 public:
  /// Publishes the tables of a container. Throws an `Engine::Error` that names the table at fault; what was published
  /// before then stays.
  static void Load(std::span<const uint8_t> container);
  /// Null before the first load. Loading again publishes new tables, so keep this pointer for as long as you keep rows.
  static const std::shared_ptr<const Cfg::Tables>& Tables();
};

}  // namespace Kestrel::App::Config

namespace App::Runtime {

/// The tables, for immediate use: `Rows().TbHero.Get(id)`. Throws before the first load. Include "config/Tables.h" and
/// the header of the rows, too.
const Cfg::Tables& Rows();

/// The rows of one table: `RowsOf(&Cfg::Tables::TbHero)`. Empty before the first load.
template <class Table>
auto RowsOf(Table Cfg::Tables::* table) {
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  using List = decltype(((*tables).*table).DataList());
  return tables ? ((*tables).*table).DataList() : List();
}
/// The row with a key, or null.
template <class Table, class Key>
auto FindRow(Table Cfg::Tables::* table, const Key& key) {
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  return tables ? ((*tables).*table).GetOrDefault(key) : nullptr;
}

}  // namespace App::Runtime
