/*
 * Looks the row up anew on each call, so it follows a changed `DungeonId`.
 */
#include "game/interfaces/dungeons/secret/SecretDungeonRecords.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"

namespace App::Runtime::Modules {

const Cfg::SecretDungeonCfg* DungeonDetail::Cfg() const { return Rows().SecretDungeon.GetOrDefault(DungeonId); }

}  // namespace App::Runtime::Modules
