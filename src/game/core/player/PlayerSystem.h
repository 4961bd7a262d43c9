#pragma once
#include "engine/core/Task.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/schedule/IScheduledTask.h"

namespace App::Runtime::Modules {

/// Fetches the player's data again each day, and keeps stamina up to date: each sync says when the next one is due.
class PlayerSystem : public Brook::Runtime::AbstractSystem,
                     public IPlayerSystem,
                     public IDailyScheduledTask,
                     public IClearData {
 public:
  void SetPlayerData(const Kestrel::Protobuf::LoginDataReply& data) override { model_->SetPlayerData(data); }
  int64_t GetPlayerId() const override { return model_->PlayerId(); }
  int64_t GetStrengthSyncTime() const override { return syncTime_; }
  Kestrel::Core::Utils::DateTime GetCreatePlayerTime() const override { return model_->CreatePlayerTime(); }
  int32_t GetCreatePlayerDays() const override;
  void WatchADCostItem(std::function<void(bool)> callback) override;
  /// Asks whether adverts are paid with an item. Not called yet: they are watched.
  Engine::Task<> InitWatchADInfo();

  void Execute() override;
  void ClearData() override { syncTime_ = 0; }

 protected:
  void OnInit() override;

 private:
  void SyncPlayerEnergy();
  void SyncAt(int64_t time);

  IPlayerModel* model_ = nullptr;
  int64_t syncTime_ = 0;
  std::shared_ptr<IOnceScheduledTask> nextSync_;
  bool isUpdatePlayerData_ = false;  // the daily update is on its way
};

}  // namespace App::Runtime::Modules
