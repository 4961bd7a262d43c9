#pragma once
#include "engine/core/Task.h"
#include "features/dungeons/secret/SecretScreenData.h"
#include "game/interfaces/details/EnemyData.h"
#include "game/interfaces/dungeons/secret/SecretDungeonRecords.h"
#include "game/interfaces/items/GeneralItemData.h"

namespace App::Runtime::Modules {

class ISecretDungeonModel;
class ISecretDungeonSystem;

/// The markers on the map of a floor, and what a tap on them does.
class SecretDungeonModuleCtrl {
 public:
  SecretDungeonModuleCtrl(ISecretDungeonSystem& system, ISecretDungeonModel& model) : system_(system), model_(model) {}

  /// The markers of the next `showLayerCount` layers, then the player's own.
  std::vector<SecretModuleData> GetCurShowModuleDataList(const std::string& playerSkeletonData, int32_t playerPos,
                                                         int32_t showLayerCount) const;
  /// The layer, counted from 0, and the place in it, from 1. Throws `ArgumentError` beyond the last layer.
  static std::pair<int32_t, int32_t> PostToLayerAndIndex(int32_t pos);
  void OnClickModule(const SecretModuleData& module);
  /// Goes to a position that the player has confirmed, and starts what waits there once the server agrees.
  Engine::Task<> Go(int32_t pos);

  /// The enemies that may appear in the battle at a position.
  std::vector<EnemyData> GetEnemyDatas(int32_t pos) const;
  std::vector<GeneralItemData> GetRewardList(Cfg::SecretPosType type, bool isAbnormal) const;

 private:
  void Enter(int32_t pos);
  void StartBattle(int32_t pos);
  /// The system's function that requests the offer, if it isn't known yet.
  using Fetch = Engine::Task<> (ISecretDungeonSystem::*)(int32_t pos, std::function<void()> callBack);
  void ShowOffer(int32_t pos, Fetch fetch, std::function<void(const std::vector<int32_t>& ids)> show);

  ISecretDungeonSystem& system_;
  ISecretDungeonModel& model_;
};

}  // namespace App::Runtime::Modules
