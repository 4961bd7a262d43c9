#pragma once
#include <boost/json.hpp>
#include <string_view>
#include <vector>

#include "config/Table.h"
#include "engine/base/Errors.h"

/// The rows of a table as people write them.
namespace Cfg {

/// A mistake in a text, and its line.
struct RowError : Engine::Error {
  RowError(const std::string& what, size_t line) : Error(what), line(line) {}
  size_t line;
};

struct Row {
  boost::json::value value;
  size_t line;  // where it begins
};

/// Reads a list of rows, or the single object of a table of one row. `$like` and `$levels` are expanded: a row that
/// stands for several levels becomes several rows. Throws `RowError`.
std::vector<Row> ReadRows(const TableInfo& table, std::string_view text);

struct Translation {
  std::string source, text;
  size_t line;
};

/// Reads a language: {"source": "translation", …}. Throws `RowError`.
std::vector<Translation> ReadLanguage(std::string_view text);

}  // namespace Cfg
