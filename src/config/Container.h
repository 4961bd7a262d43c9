#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Cfg {
class Tables;

/// The container holds the data of every table under the name of its entry.
std::vector<uint8_t> WriteContainer(const std::map<std::string, std::vector<uint8_t>>& entries);
/// The entries of a container, as parts of its bytes. Throws `TableDecodeError` for one that is cut short or broken and
/// `DuplicateKeyError` for an entry that is there twice.
std::map<std::string, std::span<const uint8_t>> ReadContainer(std::span<const uint8_t> container);

/// All tables of a container. Throws an `Engine::Error` that names the table at fault.
std::shared_ptr<const Tables> LoadTables(std::span<const uint8_t> container);

}  // namespace Cfg
