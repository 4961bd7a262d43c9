#pragma once
#include "battle/levels/ModeLevels.h"

namespace App::Runtime::Modules {
class ISecretDungeonModel;
struct ISecretModuleData;
}  // namespace App::Runtime::Modules

namespace Game::Runtime::System::Battle {

/// A battle in a run through the secret dungeon. Its waves follow at once. Each battle won before gives a pick, besides
/// those at the start of the run; whoever fights one again has made his already. The run keeps every pick.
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
  /// What is being fought for; none in a battle outside of a run.
  static App::Runtime::Modules::ISecretModuleData* Position();
  static void OfferJoker();
  static void OnSelectHero(int heroId);
  static void OnSelectJoker(int jokerId);

  int choices_ = 0;     // jokers of bosses that wait
  int passedWave_ = 0;  // the level is won once they are taken
};

}  // namespace Game::Runtime::System::Battle
