/*
 * Delivers purchased packs in daily parts and keeps, for each pack, how many parts were given and
 * on which day. A payment stores the pack with its first day done, and GiveFirstChargeDays hands
 * out the second and third on later days. That method runs for a new day, when the client lists
 * its orders, and when the player claims, so it has to be harmless to repeat. The reward for
 * rating has a separate record and can be claimed once the client has reported a rating.
 */
#include "shop/FirstCharge.h"

#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "config/economy/Shops.h"
#include "game/items.pb.h"
#include "game/offers.pb.h"

/// The packs for first purchases, which are sold one after another, and each delivered over three days. Also the reward
/// for rating the game.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;
using Pack = Cfg::ChargeGiftActivityCfg;

struct Bought {
  int32_t days = 0;     // how many days were delivered
  int64_t lastDay = 0;  // when the last one was
};
BOOST_DESCRIBE_STRUCT(Bought, (), (days, lastDay))

struct FirstCharge {
  static constexpr std::string_view Record = "firstCharge";
  std::map<int32_t, Bought> packs;  // by id
};
BOOST_DESCRIBE_STRUCT(FirstCharge, (), (packs))

struct Rating {
  static constexpr std::string_view Record = "rating";
  bool rated = false, rewarded = false;
};
BOOST_DESCRIBE_STRUCT(Rating, (), (rated, rewarded))

constexpr int32_t Days = 3;

// The order of the table is the order of sale: this is the first pack without a record, or null
// once all were bought.
const Pack* Next(const Call& call) {
  for (const Pack& pack : call.tables.ChargeGiftActivity.DataList())
    if (!call.My<FirstCharge>().packs.contains(pack.ChargeGiftId)) return &pack;
  return nullptr;
}

/// Whether all packs were bought and completely delivered.
bool IsComplete(const Call& call) {
  // With an empty table both parts hold, so the packs count as complete and the unlock condition
  // below is false.
  return !Next(call) &&
         std::ranges::all_of(call.My<FirstCharge>().packs, [](const auto& pack) { return pack.second.days >= Days; });
}

void TellPacks(Call& call) {
  auto& data = *call.Reply<G::GetChargeGiftActivityResponse>().mutable_data();
  data.Clear();
  data.set_is_complete(IsComplete(call));
  // Completeness is reported even without packs, but front() below needs at least one row.
  if (call.tables.ChargeGiftActivity.DataList().empty()) return;
  const auto& packs = call.My<FirstCharge>().packs;
  const Pack* next = Next(call);
  data.set_activity_id(call.tables.ChargeGiftActivity.DataList().front().ActivityId);
  // 0 tells the client that no pack is left to buy.
  data.set_gift_id(next ? next->ChargeGiftId : 0);
  for (const auto& [id, pack] : packs) {
    auto& info = *data.add_charge_gift_infos();
    info.set_gift_id(id);
    info.set_receive_days(pack.days);
    if (pack.lastDay >= StartOfDay(call.now)) data.add_today_received_state(id);
  }
}

const Cfg::Activitys::IosScoreRewardCfg* RatingReward(const Call& call) {
  auto rows = call.tables.IosScoreReward.DataList();
  return rows.empty() ? nullptr : &rows.front();
}

void TellRating(Call& call) {
  const auto* row = RatingReward(call);
  if (!row) return;
  auto& info = *call.Reply<G::GetIosScoreRewardDataResponse>().mutable_ios_score_reward_info_data();
  info.set_activity_id(row->ActivityId);
  info.set_is_score(call.My<Rating>().rated);
  info.set_is_complete(call.My<Rating>().rewarded);
}

void TakeRatingReward(Call& call) {
  const auto* row = RatingReward(call);
  Rating& mine = call.My<Rating>();
  // The rating flag is set by the SetScoreIosScoreReward handler, so that request has to come
  // before the claim.
  if (!row || !mine.rated) throw Refusal("请评分后领取奖励！", ErrorCode::LevelLow);
  call.Claim(mine.rewarded, true, row->GiftContent);
  TellRating(call);
}

}  // namespace

void GiveFirstChargeDays(Call& call) {
  int64_t today = StartOfDay(call.now);
  bool given = false;
  for (auto& [id, pack] : call.My<FirstCharge>().packs) {
    const Pack* row = call.tables.ChargeGiftActivity.GetByChargeGiftId(id);
    // Skips packs that have left the table, are fully delivered, or had a part today. The last
    // test makes repeated calls on one day give a part once.
    if (!row || pack.days >= Days || LimitTo(pack.lastDay, today) == today) continue;
    // The count is read before it is raised: 1 selects the second day, 2 the third. A pack bought
    // on Monday gives its second part on Tuesday; if the player returns on Thursday, he gets the
    // third then. Missed days delay a part but don't lose it.
    call.Give(pack.days == 1 ? row->Day2GiftContent : row->Day3GiftContent);
    ++pack.days;
    pack.lastDay = today;
    given = true;
  }
  if (given) TellPacks(call);
}

void AddFirstCharge(Features& all) {
  all.Unlock<Cfg::FirstChargeUnlock>([](const Call& call) { return !IsComplete(call); });
  all.tell.push_back(TellPacks);
  all.tell.push_back(TellRating);
  all.tellDay.push_back(GiveFirstChargeDays);
  all.order.push_back([](const Call& call, const Cfg::MallItemCfg& package) {
    const Pack* pack = call.tables.ChargeGiftActivity.GetByPackageId(package.PackageId);
    // Refuses packs already bought as well as those whose turn hasn't come. Packages that aren't
    // first purchases pass.
    if (pack && pack != Next(call)) throw Refusal("礼包购买次数已达上限", ErrorCode::ReachedLimit);
  });
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg& package, int32_t) {
    const Pack* pack = call.tables.ChargeGiftActivity.GetByPackageId(package.PackageId);
    if (!pack) return;
    // Day one counts as delivered because the payment code gives the package's own content before
    // it calls this hook.
    call.My<FirstCharge>().packs[pack->ChargeGiftId] = {.days = 1, .lastDay = StartOfDay(call.now)};
    TellPacks(call);
  });
  all.Add("api/v1/Activity/ReceiveChargeAward", [](Call& call) {
    GiveFirstChargeDays(call);
    // Giving items leaves a CommonReward in the answer, so its absence shows that nothing was due.
    if (!call.Replied<G::CommonReward>()) throw Refusal("暂无可领取奖励", ErrorCode::TimesLimit);
    call.Reply<G::ReceiveChargeAwardResponse>().set_result_msg("领取成功");
  });
  all.Add("api/v1/Activity/SetScoreIosScoreReward", [](Call& call) {
    call.My<Rating>().rated = true;
    TellRating(call);
  });
  all.Add("api/v1/Activity/ReceiveIosScoreReward", TakeRatingReward);
}

}  // namespace Backend
