#pragma once
#include "framework/base/utils/DateTime.h"
#include "game/interfaces/dungeons/secret/SecretDungeonRecords.h"

namespace App::Protobuf {
class GetProgressBoxResponse;
class GetSecretDungeonShopResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

struct SecretBuffData;

/// The secret dungeon as last sent by the server: the player's progress, his run and its shop.
class ISecretDungeonModel {
 public:
  virtual ~ISecretDungeonModel() = default;

  /// The latest run, even if it is over. Null before the server has sent one, so ask again after every `co_await`.
  virtual DungeonDetail* GetChallengeDungeonDetail() = 0;
  /// Its `current_dungeon_id` is 0 while no run is open.
  virtual const Protobuf::SecretDungeonData& GetChallengeDungeonData() const = 0;
  virtual void UpdateChallengeDungeonData(const Protobuf::SecretDungeonResponse& data) = 0;

  /// What is of that kind at a position on the current floor, or null.
  template <class Module>
  Module* GetSecretModuleData(int32_t pos) {
    if (DungeonDetail* run = GetChallengeDungeonDetail())
      for (const auto& module : run->CurrentLevelData.Modules)
        if (auto* found = dynamic_cast<Module*>(module.get()); found && found->Pos == pos) return found;
    return nullptr;
  }
  /// Whatever comes first there.
  virtual ISecretModuleData* GetSecretPosData(int32_t pos) = 0;
  /// Whether the player has reached the gates to the next floor.
  virtual bool IsPlayerAtLastPos() = 0;
  virtual std::vector<SecretBuffData> GetSecretBuffDataList() = 0;
  /// Whether the player has beaten the special third floor, after which battles in that dungeon can be skipped.
  virtual bool CanSkipBattle() const = 0;
  virtual bool IsPassDungeon(int32_t dungeonId) const = 0;
  virtual int32_t KillBossCount() const = 0;

  /// The position of the running battle.
  virtual int32_t BattlePos() const = 0;
  virtual void SetBattlePos(int32_t pos) = 0;

  /// State of a floor's box: 1 not reached, 2 can be opened, 3 opened.
  virtual int32_t GetProgressBoxStatus(int32_t level) = 0;
  virtual void UpdateProgressBox(const Protobuf::GetProgressBoxResponse& data) = 0;

  virtual void UpdateDungeonShopData(const Protobuf::GetSecretDungeonShopResponse& data) = 0;
  virtual int32_t GetShopItemExchangedCount(int32_t id) const = 0;
  virtual int64_t GetShopRefreshTime() const = 0;  // Unix time; 0 until the server has sent it

  /// When runs are closed, and when the shop's purchase limits are reset; both in local time.
  virtual Kestrel::Core::Utils::DateTime GetEndTime() const = 0;
  virtual Kestrel::Core::Utils::DateTime GetShopEndTime() const = 0;
};

}  // namespace App::Runtime::Modules
