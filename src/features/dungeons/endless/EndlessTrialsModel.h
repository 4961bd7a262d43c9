/*
 * Holds the data of the endless trials in one State, which the getters read and ClearData resets.
 * IsReady depends only on the day of the last SetData. The weekly reward, the wave lists and the
 * current run are filled separately, so being ready says nothing about them.
 */
#pragma once
#include <map>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/ReadyRequest.h"
#include "game/endless_trials.pb.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"

namespace App::Runtime::Modules {

class EndlessTrialsModel : public Brook::Runtime::AbstractModel, public IEndlessTrialsModel, public IClearData {
 public:
  bool IsReady() const override { return state_.day.IsToday(); }
  void SetData(const Protobuf::GetEndlessTrialsInfoResponse& data) override;
  const Protobuf::GetEndlessTrialsInfoResponse& GetServerData() const override { return state_.data; }

  Protobuf::EndlessTrialsDifficultyItem GetDifficultyItem(int32_t levelId) const override;
  int32_t GetHistoryMaxWave(int32_t levelId) const override { return GetDifficultyItem(levelId).max_wave(); }
  int32_t GetPoint() const override { return state_.data.point(); }
  int32_t GetBuyTimes() const override { return state_.data.key_purchase_num(); }
  bool IsGetPointsReward(int32_t id) const override;

  const RankReward& WeeklyReward() const override { return state_.reward; }
  // This replaces NextSettlement too, so stored wave lists of another week count as outdated from
  // then on.
  void SetWeeklyReward(RankReward reward) override { state_.reward = std::move(reward); }

  int32_t LevelId() const override { return state_.levelId; }
  void SetLevelId(int32_t levelId) override { state_.levelId = levelId; }
  int32_t CurrentWave() const override { return state_.wave; }
  void SetCurrentWave(int32_t wave) override { state_.wave = wave; }
  bool IsNeedRequestWaveList() const override;
  void SetWaveList(std::shared_ptr<const Protobuf::GetEndlessTrialsWaveEnemyListResponse> waves) override;
  std::shared_ptr<const ::Game::Runtime::System::Battle::EnemyChapterData> GetCurrentEnemyChapterData() const override;
  bool IsOpenRefreshJoker() const override { return state_.offersJokers; }
  void SetIsOpenRefreshJoker(bool isOpen) override { state_.offersJokers = isOpen; }

  // Goes back to the initial values below, such as level 1, wave 1 and jokers on offer. The
  // subscription made in OnInit lies outside the state and stays.
  void ClearData() override { state_ = {}; }

 protected:
  void OnInit() override;

 private:
  /// Fills in the enemies of the current wave.
  void GetPoolsForWave(::Game::Runtime::System::Battle::EnemyChapterData& enemies) const;

  // The enemies drawn for one trial in one week; IsNeedRequestWaveList compares the week to tell
  // whether they still hold.
  struct WaveList {
    int64_t week = 0;  // identified by its end
    std::shared_ptr<const Protobuf::GetEndlessTrialsWaveEnemyListResponse> waves;
  };
  struct State {
    DayOfData day;
    bool offersJokers = true;
    Protobuf::GetEndlessTrialsInfoResponse data;
    RankReward reward;
    std::map<int32_t, WaveList> waves;  // by trial
    // The run that is being entered or played; uploads and drops are requested for these two.
    int32_t levelId = 1, wave = 1;
  } state_;
};

}  // namespace App::Runtime::Modules
