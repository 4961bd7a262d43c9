#pragma once
#include "features/dungeons/secret/SecretDungeonRecords.h"

namespace App::Runtime::Modules {

class ISecretDungeonModel;
class ISecretDungeonSystem;

/// The buffs that an encounter offers. The server has drawn them.
class SecretDungeonBuffCtrl {
 public:
  SecretDungeonBuffCtrl(ISecretDungeonModel& model, ISecretDungeonSystem& system) : model_(model), system_(system) {}

  /// With the levels that the player has of them.
  std::vector<SecretBuffData> GetShowRandomBuffData(int32_t pos) const;
  /// The player's choice.
  void AddBuff(int32_t pos, int32_t buffId);

 private:
  ISecretDungeonModel& model_;
  ISecretDungeonSystem& system_;
};

}  // namespace App::Runtime::Modules
