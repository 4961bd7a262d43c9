#pragma once
#include "battle/levels/ModeLevels.h"

namespace App::Runtime::Modules {
class ISecretDungeonModel;
struct ISecretModuleData;
}  // namespace App::Runtime::Modules

namespace Game::Runtime::System::Battle {

/// A battle in a run through the secret dungeon. Its waves follow at once. Besides the picks at the start of the run,
/// there is one for each battle won so far. A player who repeats a battle has used his picks already. The run stores
/// every pick.
class SecretDungeonEnemyBattleLevelCtrl final : public ModeBattleLevelCtrl {
 public:
  using ModeBattleLevelCtrl::ModeBattleLevelCtrl;

  void OnEnter() override;
  void OnStart() override;
  void OnEnd() override;
  std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int chapterId) override;
  bool IsSpawnNextWaveEnemy(float) override { return true; }
  void OnBossDie(int wave, int maxWave) override;
  void OnPassLevel(int wave) override;
  int GetProcess() override { return CurWave(); }
  std::vector<CardJobAttrLevelData> GetCardJobAttrLevelDataList() override { return {}; }

 private:
  static App::Runtime::Modules::ISecretDungeonModel* Dungeon();
  /// The position in the dungeon that is being fought for; null in a battle outside a run.
  static App::Runtime::Modules::ISecretModuleData* Position();
  static void OfferJoker();
  static void OnSelectHero(int heroId);
  static void OnSelectJoker(int jokerId);

  int choices_ = 0;     // jokers of bosses that are still to be chosen
  int passedWave_ = 0;  // the wave to report as passed once they are
};

}  // namespace Game::Runtime::System::Battle
