#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <iosfwd>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Errors.h"

/// Tables as people write them.
namespace Cfg {

/// What is wrong with the written tables: a line for each fault, with the file and its line.
struct ContentError : Engine::Error {
  using Error::Error;
};

struct UnlockCondition;

/// What rows may use besides other rows; not checked where the function is missing.
struct Usable {
  std::function<bool(const std::string& name)> sprite;  // "Atlas/Name"
  std::function<bool(const UnlockCondition& condition)> condition;
};

/// The container made from JSON texts, by the entry's name; `README.md` tells how they are written. A table without a
/// text is empty or has its one default row. Throws `ContentError` for fields, names and keys that don't fit,
/// references to rows that don't exist (other than 0 and the empty text, which mean none), and chains that run in a
/// circle.
std::vector<uint8_t> PackTables(const std::map<std::string, std::string>& texts, const Usable& usable = {});
/// The same from a folder of assets.
std::vector<uint8_t> PackTables(const std::filesystem::path& assets, const Usable& usable = {});
/// The texts of all tables in a folder of assets: those of files such as tables/items_item.json, and the text table,
/// whose columns are the languages in files such as text/German.json.
std::map<std::string, std::string> ReadTables(const std::filesystem::path& assets);

/// Lists all tables in their order, their records with the type of each field, and the choices that enumerations and
/// families offer. The meaning and unit of each field come from the comments in the folder `headers`.
void DescribeTables(std::ostream& to, const std::filesystem::path& headers);

}  // namespace Cfg
