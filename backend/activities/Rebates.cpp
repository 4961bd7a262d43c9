/*
 * Records purchases with their time and, once the configured period is over, pays back gems,
 * raffle tickets and VIP experience for those made within it. The paid hook fills the list, Take
 * adds up the part that counts and claims the refund for the activity, and the tell hook reports
 * both purchases and claims.
 */
#include "Features.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Activities.h"
#include "game/offers.pb.h"

/// Refunds for purchases that were made within a certain period.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

struct Purchase {
  int64_t time = 0;
  int32_t yuan = 0;
};
BOOST_DESCRIBE_STRUCT(Purchase, (), (time, yuan))

struct Rebates {
  static constexpr std::string_view Record = "rebates";
  std::vector<Purchase> purchases;
  std::vector<int32_t> taken;  // by activity
};
BOOST_DESCRIBE_STRUCT(Rebates, (), (purchases, taken))

void TellPurchases(const Call& call, auto& reply) {
  for (const Purchase& purchase : call.My<Rebates>().purchases) {
    auto& info = *reply.add_recharge_info_datas();
    info.set_recharge_count(purchase.yuan);
    info.set_rechareg_time(purchase.time);
  }
}
void TellTaken(const Call& call, auto& reply) {
  for (int32_t id : call.My<Rebates>().taken) {
    auto& info = *reply.add_recharge_receive_info_datas();
    info.set_activity_id(id);
    info.set_is_received(true);
  }
}

void Take(Call& call) {
  const auto& ratios = call.tables.Vertical;
  const auto* activity = ratios->RechargeRebatesActivityID_Ref;
  Rebates& mine = call.My<Rebates>();
  // Nothing can be claimed before the period ends, so the refund is worked out over the whole of
  // it.
  if (!activity || !activity->IsCanReceive || call.now < Rules::MomentOf(activity->EndTime))
    throw Refusal("暂无可领取奖励", ErrorCode::LevelLow);
  int64_t yuan = 0;
  // Both ends of the period are included.
  for (const Purchase& purchase : mine.purchases)
    if (purchase.time >= Rules::MomentOf(activity->StartTime) && purchase.time <= Rules::MomentOf(activity->EndTime))
      yuan += purchase.yuan;
  if (yuan <= 0) throw Refusal("暂无可领取奖励", ErrorCode::LevelLow);
  Items back;
  auto add = [&](Cfg::ItemType type, int64_t count) {
    // A ratio of 0 leaves its item out of the refund.
    if (count > 0) back.push_back(Cfg::item::MakeSimple(call.ItemOf(type).ID, count));
  };
  add(Cfg::ItemType::Gem, yuan * ratios->RechargeRebatesGemRatio);
  // This ratio divides instead of multiplying: with a ratio of 30, 100 yuan give 3 tickets and the
  // rest is dropped. The check also prevents a division by zero.
  if (ratios->RechargeRebatesHeroRaffleTicketsRatio > 0)
    add(Cfg::ItemType::HeroRaffleTickets, yuan / ratios->RechargeRebatesHeroRaffleTicketsRatio);
  add(Cfg::ItemType::VipExp, yuan * ratios->RechargeVipExpRatio);
  // The period and the sum have been checked above, so the condition passed here is simply true.
  call.Claim(mine.taken, activity->ID, true, back);
  TellTaken(call, call.Reply<G::ReceiveRechargeRebatesRewardResponse>());
}

}  // namespace

void AddRebates(Features& all) {
  all.tell.push_back([](Call& call) {
    auto& reply = call.Reply<G::GetRechargeRebatesDataResponse>();
    TellPurchases(call, reply);
    TellTaken(call, reply);
  });
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg&, int32_t cents) {
    // Kept in whole yuan, with each purchase rounded down by itself: 680 cents become 6.
    call.My<Rebates>().purchases.push_back({.time = call.now, .yuan = cents / 100});
    TellPurchases(call, call.Reply<G::UpdateRechargeRebatesDataResponse>());
  });
  all.Add("api/v1/RechargeRebates/ReceiveRechargeRebatesReward", Take);
}

}  // namespace Backend
