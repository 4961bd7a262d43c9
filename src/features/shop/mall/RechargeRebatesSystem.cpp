/*
 * Feeds the server's messages into RechargeRebatesModel and answers what the rebate screen and its
 * entry need to know. The first message sets purchases and claims, the update only purchases;
 * claims change again when a claim request is accepted. All calculations concern activity 0, and
 * the model holds all the state.
 */
#include "features/shop/mall/RechargeRebatesSystem.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "features/shop/mall/RechargeRebatesModel.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/offers.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/platform/FunctionApi.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;

void RechargeRebatesSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetRechargeRebatesDataResponse>(
      [this](const auto& data) { GetModel<RechargeRebatesModel>()->InitData(data); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::UpdateRechargeRebatesDataResponse>(
      [this](const auto& data) { GetModel<RechargeRebatesModel>()->UpdateData(data.recharge_info_datas()); }));
}

int64_t RechargeRebatesSystem::GetRechargeRewardCount(Cfg::ItemType type) const {
  // The count is widened to 64 bits before it is multiplied: 30000 times a ratio of 100000 is
  // 3000000000, too much for 32 bits.
  int64_t count = GetModel<RechargeRebatesModel>()->GetRechargeCount(0);
  const auto& ratios = Rows().Vertical;
  switch (type) {
    case Cfg::ItemType::Gem:
      return count * ratios->RechargeRebatesGemRatio;
    case Cfg::ItemType::VipExp:
      return count * ratios->RechargeVipExpRatio;
    case Cfg::ItemType::HeroRaffleTickets: {
      int32_t ratio = ratios->RechargeRebatesHeroRaffleTicketsRatio;
      // Here the ratio is the amount needed for one ticket, so it divides and the rest is lost:
      // 250 at a ratio of 100 gives 2. A ratio of 0 gives no tickets.
      return ratio ? count / ratio : 0;
    }
    default:
      return 0;
  }
}

Engine::Task<bool> RechargeRebatesSystem::IsShowRechargeRebates() const {
  const RechargeRebatesModel& model = *GetModel<RechargeRebatesModel>();
  if (!StaticHelper::IsCanPay || !StaticHelper::IsAuditPassed) co_return false;
  // The entry stays visible after the period as long as a refund is waiting. The local checks come
  // first, so the remote question is asked only if they pass.
  if (!model.ActivityIsOpen(0) && !model.ActivityIsCanReceive(0)) co_return false;
  co_return co_await Kestrel::App::Api::FunctionApi::IsOpenRechargeBates();
}

void RechargeRebatesSystem::ReceiveReward() {
  const RechargeRebatesModel& model = *GetModel<RechargeRebatesModel>();
  if (!model.ActivityIsReceive(0) && !model.IsCanReceiveToCfg(0)) return;
  api_.ReceiveRechargeRebatesReward([this](const Kestrel::App::Api::Reply& reply) {
    auto received = reply.Accepted<Protobuf::ReceiveRechargeRebatesRewardResponse>();
    // A reply that was not accepted leaves the claims as they are and sends no event.
    if (!received) return;
    GetModel<RechargeRebatesModel>()->UpdateReceiveState(received->recharge_receive_info_datas());
    SendEvent<GameLogic::ReceiveRechargeRebatesRewardEvent>();
  });
}

}  // namespace App::Runtime::Modules
