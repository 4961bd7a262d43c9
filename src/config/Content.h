#pragma once
#include <cstdint>
#include <filesystem>
#include <iosfwd>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Errors.h"

/// Tables as people write them.
namespace Cfg {

/// What is wrong with the written tables: a line for each fault, with file and row.
struct ContentError : Engine::Error {
  using Error::Error;
};

/// The container made from JSON texts, by the entry's name: a list of rows, or one object for a table of one row.
/// Comments are allowed, and a field that isn't named keeps its default. A table without a text is empty or has its one
/// default row. Throws `ContentError` for fields, names and keys that don't fit, references to rows that don't exist
/// (other than 0 and the empty text, which mean none), and chains that run in a circle.
std::vector<uint8_t> PackTables(const std::map<std::string, std::string>& texts);
/// The same from a folder of files such as items_item.json.
std::vector<uint8_t> PackTables(const std::filesystem::path& folder);

/// Lists all tables in their order and the fields of their records, a line each.
void DescribeTables(std::ostream& to);

}  // namespace Cfg
