/*
 * Answers the battle's questions about a secret dungeon from two public fields that a test fills
 * in. `Run` is handed out by address, so the battle and the test work on the same object, and
 * `Position` is the answer for whatever position is asked for. The other getters give fixed
 * values, and the updates are dropped, so nothing else changes between calls.
 */
#pragma once
#include "features/dungeons/secret/SecretScreenData.h"
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"

namespace Game::Runtime::System::Battle {

/// Stands in for the secret dungeon's model: one position to fight for, and what is left from the battles before it.
class PlainSecretRun final : public Brook::Runtime::AbstractModel, public App::Runtime::Modules::ISecretDungeonModel {
 public:
  App::Runtime::Modules::DungeonDetail Run;
  // Null until a test sets it, and `GetSecretPosData` then returns null.
  std::shared_ptr<App::Runtime::Modules::ISecretModuleData> Position;
  // A reference into `Run`, so what is changed here is what `GetChallengeDungeonDetail` shows.
  App::Protobuf::SaveBattleData& Left() { return Run.SaveBattleData; }

  App::Runtime::Modules::DungeonDetail* GetChallengeDungeonDetail() override { return &Run; }
  const App::Protobuf::SecretDungeonData& GetChallengeDungeonData() const override {
    // The getter returns a reference, and protobuf's default instance outlives every caller.
    return App::Protobuf::SecretDungeonData::default_instance();
  }
  void UpdateChallengeDungeonData(const App::Protobuf::SecretDungeonResponse&) override {}
  App::Runtime::Modules::ISecretModuleData* GetSecretPosData(int32_t) override { return Position.get(); }
  bool IsPlayerAtLastPos() override { return false; }
  std::vector<App::Runtime::Modules::SecretBuffData> GetSecretBuffDataList() override { return {}; }
  bool CanSkipBattle() const override { return false; }
  bool IsPassDungeon(int32_t) const override { return false; }
  int32_t KillBossCount() const override { return 0; }
  int32_t BattlePos() const override { return 0; }
  // Dropped, so `BattlePos` stays 0.
  void SetBattlePos(int32_t) override {}
  int32_t GetProgressBoxStatus(int32_t) override { return 1; }
  void UpdateProgressBox(const App::Protobuf::GetProgressBoxResponse&) override {}
  void UpdateDungeonShopData(const App::Protobuf::GetSecretDungeonShopResponse&) override {}
  int32_t GetShopItemExchangedCount(int32_t) const override { return 0; }
  int64_t GetShopRefreshTime() const override { return 0; }
  Kestrel::Core::Utils::DateTime GetEndTime() const override { return {}; }
  Kestrel::Core::Utils::DateTime GetShopEndTime() const override { return {}; }
};

}  // namespace Game::Runtime::System::Battle
