/*
 * Looks up the ids one by one, keeping order and duplicates; the result never holds null, but its
 * indexes may differ from those of `ids`.
 */
#include "game/interfaces/dungeons/WordEntries.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"

namespace App::Runtime::Modules {

std::vector<const Cfg::DungeonWordEntryCfg*> WordEntries(const std::vector<int32_t>& ids) {
  std::vector<const Cfg::DungeonWordEntryCfg*> entries;
  for (int32_t id : ids)
    if (const auto* row = Rows().DungeonWordEntry.GetOrDefault(id)) entries.push_back(row);
  return entries;
}

}  // namespace App::Runtime::Modules
