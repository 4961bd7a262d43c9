/*
 * Keeps the client's copy of the secret dungeon: the server's data, the current run, the shop
 * purchases and the position being fought. The Update methods take in server responses, and
 * getters such as GetChallengeDungeonDetail hand out pointers or references into that state. The
 * seeds live beside it rather than in it, so they have their own way of being cleared.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"

namespace App::Runtime::Modules {

/// A random number for a position, kept when the game restarts.
struct SeedData {
  int32_t PosIndex = 0, Seed = 0;
};
// A new field must be listed here too, or code that walks the described members won't see it.
BOOST_DESCRIBE_STRUCT(SeedData, (), (PosIndex, Seed))

class SecretDungeonModel : public Brook::Runtime::AbstractModel, public ISecretDungeonModel, public IClearData {
 public:
  // Null without a run. The pointer leads into state_, so fetch it again after a wait.
  DungeonDetail* GetChallengeDungeonDetail() override { return state_.run ? &*state_.run : nullptr; }
  const Protobuf::SecretDungeonData& GetChallengeDungeonData() const override { return state_.data; }
  void UpdateChallengeDungeonData(const Protobuf::SecretDungeonResponse& data) override;

  ISecretModuleData* GetSecretPosData(int32_t pos) override;
  bool IsPlayerAtLastPos() override;
  std::vector<SecretBuffData> GetSecretBuffDataList() override;
  bool CanSkipBattle() const override;
  bool IsPassDungeon(int32_t dungeonId) const override;
  int32_t KillBossCount() const override { return state_.data.kill_boss_count(); }

  int32_t BattlePos() const override { return state_.battlePos; }
  void SetBattlePos(int32_t pos) override { state_.battlePos = pos; }

  int32_t GetProgressBoxStatus(int32_t level) override;
  void UpdateProgressBox(const Protobuf::GetProgressBoxResponse& data) override;

  void UpdateDungeonShopData(const Protobuf::GetSecretDungeonShopResponse& data) override;
  int32_t GetShopItemExchangedCount(int32_t id) const override;
  int64_t GetShopRefreshTime() const override { return state_.shopRefreshed; }

  Kestrel::Core::Utils::DateTime GetEndTime() const override;
  Kestrel::Core::Utils::DateTime GetShopEndTime() const override;

  /// From 0 to 99; stays the same until all seeds are cleared.
  int32_t GetPosSeed(int32_t posIndex);
  void ClearSeed();

  // Replaces everything in state_ at once, but leaves seeds_ as it is.
  void ClearData() override { state_ = {}; }

 private:
  void Take(const Protobuf::DungeonDetail& detail);
  std::vector<SeedData>& Seeds();

  struct State {
    Protobuf::SecretDungeonData data;
    std::optional<DungeonDetail> run;
    int64_t shopRefreshed = 0;
    std::map<int32_t, int32_t> exchanged;  // number of purchases, by row
    // 0 means no battle, as positions count from 1.
    int32_t battlePos = 0;
  } state_;
  std::optional<std::vector<SeedData>> seeds_;  // read on first use
};

}  // namespace App::Runtime::Modules
