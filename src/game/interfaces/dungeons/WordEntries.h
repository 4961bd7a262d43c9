#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
struct DungeonWordEntryCfg;
}

namespace App::Runtime::Modules {

/// The rows of these word entries, the special rules of a battle. Unknown ids are left out.
std::vector<const Cfg::DungeonWordEntryCfg*> WordEntries(const std::vector<int32_t>& ids);

}  // namespace App::Runtime::Modules
