#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/festivals.pb.h"
#include "game/interfaces/activities/festival/IFestivalActivitySystem.h"

namespace App::Runtime::Modules {

class FestivalActivityModel : public Brook::Runtime::AbstractModel, public IFestivalActivityModel, public IClearData {
 public:
  int32_t ActivityLoginDays() const override { return data_.activity_login_days(); }
  const Protobuf::FestivalActivityTaskPb* GetTaskData(int32_t taskId) const override {
    auto task = std::ranges::find(data_.tasks(), taskId, [](const auto& told) { return told.id(); });
    return task == data_.tasks().end() ? nullptr : &*task;
  }
  const GridItems& GridItemsData() const override { return data_.grid_items(); }
  int32_t CurStep() const override { return data_.cur_step(); }
  int32_t FinishRoundCount() const override { return data_.finish_round_count(); }
  bool IsRoundRewardClaimed(int32_t index) const override {
    return static_cast<uint32_t>(data_.round_reward_bit_status()) >> (index % 32) & 1;
  }

  void ClearData() override { data_.Clear(); }

 protected:
  void OnInit() override;

 private:
  Protobuf::FestivalActivityDataPb data_;
};

}  // namespace App::Runtime::Modules
