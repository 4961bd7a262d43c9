#pragma once
#include "features/activities/festival/IFestivalActivitySystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/festivals.pb.h"

namespace App::Runtime::Modules {

class FestivalActivityModel : public Brook::Runtime::AbstractModel, public IFestivalActivityModel, public IClearData {
 public:
  using GridItems = google::protobuf::RepeatedPtrField<Protobuf::FestivalActivityGridItemPb>;

  void SetData(const Protobuf::FestivalActivityDataPb& data) { data_ = data; }
  void SetTaskData(const Protobuf::ClaimTaskRewardResponse& reply) { *data_.mutable_tasks() = reply.tasks(); }
  /// The state after a move, before anybody has seen it.
  void SetMove(const Protobuf::BoardGameMoveResponse& reply) {
    data_.set_cur_step(reply.final_step());
    data_.set_finish_round_count(reply.finish_round_count());
    *data_.mutable_grid_items() = reply.grid_items();
  }
  void SetRoundRewardBitStatus(int32_t bits) { data_.set_round_reward_bit_status(bits); }

  int32_t ActivityLoginDays() const override { return data_.activity_login_days(); }
  /// Null for one that was never counted.
  const Protobuf::FestivalActivityTaskPb* GetTaskData(int32_t taskId) const {
    auto task = std::ranges::find(data_.tasks(), taskId, [](const auto& told) { return told.id(); });
    return task == data_.tasks().end() ? nullptr : &*task;
  }
  const GridItems& GridItemsData() const { return data_.grid_items(); }
  int32_t CurStep() const { return data_.cur_step(); }
  int32_t FinishRoundCount() const { return data_.finish_round_count(); }
  bool IsRoundRewardClaimed(int32_t index) const {
    return static_cast<uint32_t>(data_.round_reward_bit_status()) >> (index % 32) & 1;
  }

  void ClearData() override { data_.Clear(); }

 protected:
  void OnInit() override {}

 private:
  Protobuf::FestivalActivityDataPb data_;
};

}  // namespace App::Runtime::Modules
