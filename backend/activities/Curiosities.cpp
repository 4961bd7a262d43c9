/*
 * Keeps for each activity how many daily rewards a player has claimed and how often he has bought
 * each row of the shop. TakeDaily and Buy first pass the activity through OpenActivity, then
 * change this state and answer with the new numbers, while TellAll reports the whole of it. The
 * begin hook empties the state and the newDay hook clears only the flag of the day.
 * DropCuriosities stands apart: it rolls for items and returns them, without touching any record.
 */
#include "activities/Curiosities.h"

#include "Chance.h"
#include "Features.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "game/activities.pb.h"
#include "game/activity_records.pb.h"

/// Coins for logging in and for battles, and the shop that accepts them.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::OperationActivityCfg;
using Cfg::OperationActivityType;
using Kestrel::Protobuf::ErrorCode;

struct Exchange {
  int32_t days = 0;  // how many rewards were claimed
  bool tookToday = false;
  std::map<int32_t, int32_t> bought;  // by row
};
BOOST_DESCRIBE_STRUCT(Exchange, (), (days, tookToday, bought))

struct Curiosities {
  static constexpr std::string_view Record = "curiosities";
  std::map<int32_t, Exchange> exchanges;  // by activity
};
BOOST_DESCRIBE_STRUCT(Curiosities, (), (exchanges))

Exchange& Mine(Call& call, int32_t activity) { return call.My<Curiosities>().exchanges[activity]; }

void Tell(int32_t row, int32_t bought, G::CuriosaExchangeInfoData& info) {
  info.set_cid(row);
  info.set_exchange_count(bought);
}

void TellAll(Call& call, const OperationActivityCfg& activity, G::OperationActivityData& told) {
  const Exchange& mine = Mine(call, activity.ID);
  auto& data = *told.mutable_curiosa();
  data.set_curiosa_receive_count(mine.days);
  data.set_is_receive_curiosa_reward(mine.tookToday);
  // Rows that Buy has never touched have no entry, so they are left out of the answer.
  for (auto [row, bought] : mine.bought) Tell(row, bought, *data.add_curiosa_exchange_info_datas());
}

void TakeDaily(Call& call) {
  const auto& activity = OpenActivity(call, call.Get<G::ReceiveCuriosaRewardRequest>().op_activity_id(),
                                      OperationActivityType::CuriosaExchange);
  const auto* row = call.tables.Curiosa.GetOrDefault(activity.AcitivtySubId);
  Exchange& mine = Mine(call, activity.ID);
  // The number of claimed rewards is also the index of the next one: after three claims, days is 3
  // and picks the fourth entry. This check keeps the index inside the list, so it must come before
  // the claim.
  if (!row || mine.days >= std::ssize(row->DailyRewards)) throw Refusal("奖励已领取", ErrorCode::ReachedLimit);
  // Nothing in this file sets tookToday to true; that is left to Claim. The reward is picked
  // before the counter goes up.
  call.Claim(mine.tookToday, true, {row->DailyRewards[mine.days]});
  ++mine.days;
  auto& reply = call.Reply<G::ReceiveCuriosaRewardResponse>();
  reply.set_is_receive_reward(true);
  reply.set_curiosa_receive_count(mine.days);
}

void Buy(Call& call) {
  const auto& request = call.Get<G::ExchangeCuriosaRequest>();
  const auto& activity = OpenActivity(call, request.op_activity_id(), OperationActivityType::CuriosaExchange);
  const auto* row = call.tables.CuriosaExchange.GetOrDefault(request.curiosa_exchange_id());
  // The offer must belong to the activity that was found open, or a request could name an open
  // activity and buy from another.
  if (!row || row->OpActivityId != activity.ID) throw Refusal("There is no such offer.");
  // A reference into the record, created as 0 for a first purchase, so that the count told below
  // is the one after the exchange.
  int32_t& bought = Mine(call, activity.ID).bought[row->ID];
  call.Exchange(bought, row->ExchangeCount, row->ExchangeCost, row->ExchangeItem);
  Tell(row->ID, bought, *call.Reply<G::ExchangeCuriosaResponse>().mutable_curiosa_exchange_info_data());
}

}  // namespace

Items DropCuriosities(const Call& call, int32_t chapter, int32_t waves) {
  Items drops;
  // One open activity of this type is enough; the drops don't depend on which one it is.
  bool isOpen = std::ranges::any_of(call.tables.OperationActivity.DataList(), [&](const auto& activity) {
    return activity.ActivityType == OperationActivityType::CuriosaExchange && IsOn(call, activity);
  });
  if (!isOpen) return drops;
  for (const auto& item : call.tables.CuriosaDropItem.DataList()) {
    auto drop = item.CuriosaDropData_Index.find(chapter);
    if (drop == item.CuriosaDropData_Index.end()) continue;
    int64_t count = 0;
    // Each wave rolls on its own. With Num 2 and hits in two of three waves, the count is 4,
    // returned as a single entry.
    for (int32_t wave = 0; wave < waves; ++wave)
      if (Chance() < drop->second->Probability) count += drop->second->Num;
    if (count) drops.push_back(Cfg::item::MakeSimple(item.ID, count));
  }
  return drops;
}

void AddCuriosities(Features& all) {
  all.activities[OperationActivityType::CuriosaExchange] = {
      .begin = [](Call& call, const auto& activity) { Mine(call, activity.ID) = {}; }, .tell = TellAll};
  all.newDay.push_back([](Call& call) {
    // Leaves days alone, so a missed day skips no reward: the next claim continues where the last
    // one stopped.
    for (auto& [id, exchange] : call.My<Curiosities>().exchanges) exchange.tookToday = false;
  });
  all.Add("api/v1/operationActivity/ReceiveCuriosaReward", TakeDaily);
  all.Add("api/v1/operationActivity/ExchangeCuriosa", Buy);
}

}  // namespace Backend
