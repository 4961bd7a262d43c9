#pragma once
#include "engine/core/Task.h"
#include "features/dungeons/secret/SecretDungeonRecords.h"
#include "game/core/details/EnemyData.h"
#include "game/core/items/GeneralItemData.h"

namespace App::Runtime::Modules {

class ISecretDungeonModel;
class ISecretDungeonSystem;

/// What the map shows of a floor, and what a tap on it does.
class SecretDungeonModuleCtrl {
 public:
  SecretDungeonModuleCtrl(ISecretDungeonSystem& system, ISecretDungeonModel& model) : system_(system), model_(model) {}

  /// The markers of so many layers ahead, then the player's own.
  std::vector<SecretModuleData> GetCurShowModuleDataList(const std::string& playerSkeletonData, int32_t playerPos,
                                                         int32_t showLayerCount) const;
  /// From 0, and from 1 within it. Throws `ArgumentError` beyond the last layer.
  static std::pair<int32_t, int32_t> PostToLayerAndIndex(int32_t pos);
  void OnClickModule(const SecretModuleData& module);
  /// The player has confirmed: what waits there begins once the server lets him go.
  Engine::Task<> Go(int32_t pos);

  /// Who may come in the battle there.
  std::vector<EnemyData> GetEnemyDatas(int32_t pos) const;
  std::vector<GeneralItemData> GetRewardList(Cfg::SecretPosType type, bool isAbnormal) const;

 private:
  void Enter(int32_t pos);
  void StartBattle(int32_t pos);
  /// Fetches it where it isn't known.
  using Fetch = Engine::Task<> (ISecretDungeonSystem::*)(int32_t pos, std::function<void()> callBack);
  void ShowOffer(int32_t pos, Fetch fetch, std::function<void(const std::vector<int32_t>& ids)> show);

  ISecretDungeonSystem& system_;
  ISecretDungeonModel& model_;
};

}  // namespace App::Runtime::Modules
