#pragma once
#include "features/dungeons/secret/SecretScreenData.h"

namespace App::Runtime::Modules {

class ISecretDungeonModel;
class ISecretDungeonSystem;

/// The buffs that an encounter offers. The server chooses them.
class SecretDungeonBuffCtrl {
 public:
  SecretDungeonBuffCtrl(ISecretDungeonModel& model, ISecretDungeonSystem& system) : model_(model), system_(system) {}

  /// The buffs on offer, with the levels that the player already has.
  std::vector<SecretBuffData> GetShowRandomBuffData(int32_t pos) const;
  /// Takes the buff that the player has chosen.
  void AddBuff(int32_t pos, int32_t buffId);

 private:
  ISecretDungeonModel& model_;
  ISecretDungeonSystem& system_;
};

}  // namespace App::Runtime::Modules
