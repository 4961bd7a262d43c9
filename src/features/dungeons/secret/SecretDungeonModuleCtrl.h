#pragma once
#include "features/dungeons/secret/SecretDungeonRecords.h"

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

 private:
  ISecretDungeonSystem& system_;
  ISecretDungeonModel& model_;
};

}  // namespace App::Runtime::Modules
