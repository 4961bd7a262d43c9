#include "features/activities/festival/FestivalActivityModel.h"

#include "features/activities/festival/FestivalActivitySystem.h"
#include "game/interfaces/shop/funds/IGrowthFundSystem.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void FestivalActivityModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetFestivalActivityDataResponse>([this](const auto& reply) {
    int32_t days = ActivityLoginDays();
    if (reply.has_data()) data_ = reply.data();
    if (ActivityLoginDays() != days) SendEvent<GrowthFundDataUpdateEvent>();  // login days unlock rows of the fund
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::ClaimTaskRewardResponse>([this](const auto& reply) {
    *data_.mutable_tasks() = reply.tasks();
    SendEvent<RefreshFestivalActivityTaskEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::BoardGameMoveResponse>([this](const auto& reply) {
    data_.set_cur_step(reply.final_step());
    data_.set_finish_round_count(reply.finish_round_count());
    *data_.mutable_grid_items() = reply.grid_items();
    SendEvent(BoardGameMoveEvent{&reply});
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::ClaimRoundRewardResponse>([this](const auto& reply) {
    data_.set_round_reward_bit_status(reply.round_reward_bit_status());
    SendEvent<ClaimRoundRewardEvent>();
  }));
}

}  // namespace App::Runtime::Modules
