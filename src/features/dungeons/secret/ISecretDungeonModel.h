#pragma once
#include "features/dungeons/secret/SecretDungeonRecords.h"
#include "framework/base/utils/DateTime.h"

namespace App::Protobuf {
class GetProgressBoxResponse;
class GetSecretDungeonShopResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// The secret dungeon: the player's progress, his run and its shop, as the server has told them last.
class ISecretDungeonModel {
 public:
  virtual ~ISecretDungeonModel() = default;

  /// The open run. None until the server has told of one, and once it is over: ask again after every wait.
  virtual DungeonDetail* GetChallengeDungeonDetail() = 0;
  /// Its `current_dungeon_id` is 0 while no run is open.
  virtual const Protobuf::SecretDungeonData& GetChallengeDungeonData() const = 0;
  virtual void UpdateChallengeDungeonData(const Protobuf::SecretDungeonResponse& data) = 0;

  /// What waits there on the current floor; none if it is of another kind.
  template <class Module>
  Module* GetSecretModuleData(int32_t pos) {
    return dynamic_cast<Module*>(GetSecretPosData(pos));
  }
  virtual ISecretModuleData* GetSecretPosData(int32_t pos) = 0;
  /// From where the gates lead on.
  virtual bool IsPlayerAtLastPos() = 0;
  virtual std::vector<SecretBuffData> GetSecretBuffDataList() = 0;
  /// Whoever has beaten the special third floor need not fight in that dungeon again.
  virtual bool CanSkipBattle() const = 0;
  virtual bool IsPassDungeon(int32_t dungeonId) const = 0;
  virtual int32_t KillBossCount() const = 0;

  /// The position that is being fought for.
  virtual int32_t BattlePos() const = 0;
  virtual void SetBattlePos(int32_t pos) = 0;

  /// Of the box of a floor: 1 not reached, 2 to be opened, 3 opened.
  virtual int32_t GetProgressBoxStatus(int32_t level) = 0;
  virtual void UpdateProgressBox(const Protobuf::GetProgressBoxResponse& data) = 0;

  virtual void UpdateDungeonShopData(const Protobuf::GetSecretDungeonShopResponse& data) = 0;
  virtual int32_t GetShopItemExchangedCount(int32_t id) const = 0;
  virtual int64_t GetShopRefreshTime() const = 0;  // Unix time; 0 before the server has told

  /// When runs are closed, and when the shop's day ends; both local.
  virtual Kestrel::Core::Utils::DateTime GetEndTime() const = 0;
  virtual Kestrel::Core::Utils::DateTime GetShopEndTime() const = 0;
};

}  // namespace App::Runtime::Modules
