/*
 * Turns the type of a level into the object that holds its rules. A constant table pairs each
 * listed type with a function that builds the matching class, and `CreateLevelCtrl` searches it
 * from the top. A new mode with rules of its own needs a row here and the include of its header.
 */
#include "battle/levels/ArtifactEnemyBattleLevelCtrl.h"
#include "battle/levels/DamageRaceLevelCtrl.h"
#include "battle/levels/EndlessTrialsEnemyBattleLevelCtrl.h"
#include "battle/levels/NormalEnemyBattleLevelCtrl.h"
#include "battle/levels/PvpArenaEnemyBattleLevelCtrl.h"
#include "battle/levels/SecretDungeonEnemyBattleLevelCtrl.h"
#include "battle/levels/TowerEnemyBattleLevelCtrl.h"

namespace Game::Runtime::System::Battle {

// Each instance has the same signature whatever class it builds, which lets their addresses share
// one table.
template <class Rules>
static std::unique_ptr<IEnemyBattleLevelCtrl> Make(EnemyBattleProcessCtrl& process) {
  return std::make_unique<Rules>(process);
}

// One row for each mode.
static constexpr std::pair<LevelType, std::unique_ptr<IEnemyBattleLevelCtrl> (*)(EnemyBattleProcessCtrl&)> Modes[] = {
    {LevelType::Normal, Make<NormalEnemyBattleLevelCtrl>},
    {LevelType::Elite, Make<EliteEnemyBattleLevelCtrl>},
    {LevelType::ArtifactDungeon, Make<ArtifactEnemyBattleLevelCtrl>},
    {LevelType::TowerDungeon, Make<TowerEnemyBattleLevelCtrl>},
    {LevelType::SecretDungeon, Make<SecretDungeonEnemyBattleLevelCtrl>},
    {LevelType::PvpArena, Make<PvpArenaEnemyBattleLevelCtrl>},
    {LevelType::FlushTowerDungeon, Make<FlushTowerEnemyBattleLevelCtrl>},
    {LevelType::ConquerDragon, Make<DragonEnemyBattleLevelCtrl>},
    {LevelType::PeakHunt, Make<PeakHuntEnemyBattleLevelCtrl>},
    {LevelType::EndlessTrials, Make<EndlessTrialsEnemyBattleLevelCtrl>},
    {LevelType::GuildBoss, Make<GuildBossBattleLevelCtrl>},
};

std::unique_ptr<IEnemyBattleLevelCtrl> CreateLevelCtrl(LevelType levelType, EnemyBattleProcessCtrl& process) {
  for (auto [type, make] : Modes)
    if (type == levelType) return make(process);
  // A type without a row is played by the rules of a normal chapter, so a forgotten row shows up
  // as wrong rules, not as an error.
  return Make<NormalEnemyBattleLevelCtrl>(process);
}

}  // namespace Game::Runtime::System::Battle
