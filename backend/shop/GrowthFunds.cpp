/*
 * Tracks, for each fund, which paid columns the player owns and which rewards he has taken. A
 * reward is addressed by a row and a column; Take decides whether it is available and marks it,
 * and the single claim, the claim of everything and the collection at the end of a fund all go
 * through it. Purchases arrive through the order and paid hooks. Since marking and giving are
 * separate steps, whoever calls Take or CollectFund has to hand out the items that come back.
 */
#include "shop/GrowthFunds.h"

#include "Features.h"
#include "Mails.h"
#include "Unlocks.h"
#include "activities/Festival.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "game/gift_packs.pb.h"

/// Growth funds: which columns were bought, and which rewards were claimed.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::GrowthFundRewardCfg;
using Cfg::GrowthFundType;
using Kestrel::Protobuf::ErrorCode;

struct Fund {
  // Ids from the purchase table, matched against the PurchaseId of a column.
  std::vector<int32_t> bought;                    // purchases
  // For each reward row's id, the indexes of the columns already claimed.
  std::map<int32_t, std::vector<int32_t>> taken;  // columns, by row
};
BOOST_DESCRIBE_STRUCT(Fund, (), (bought, taken))

struct Funds {
  static constexpr std::string_view Record = "growthFunds";
  std::map<int32_t, Fund> funds;  // by type
};
BOOST_DESCRIBE_STRUCT(Funds, (), (funds))

void Tell(const Call& call, GrowthFundType type, G::GrowthFundDbModelPb& told) {
  Fund fund = Engine::At(call.My<Funds>().funds, static_cast<int32_t>(type));
  told.set_growth_fund_type(static_cast<int32_t>(type));
  for (int32_t id : fund.bought) told.add_purchased_cfg_id_records(id);
  for (const auto& [id, columns] : fund.taken) {
    auto& row = *told.add_reward_list();
    row.set_growth_fund_reward_cfg_id(id);
    for (int32_t column : columns) row.add_reward_received_records(column);
  }
}

/// Claims a reward. Returns nothing if it isn't available now.
Items Take(Call& call, const GrowthFundRewardCfg& row, int32_t column) {
  const auto* fund = call.tables.TbGrowthFund.GetByType(row.Type);
  auto place = static_cast<size_t>(column);
  // The column can come from the client, so it has to exist both in the fund and in this row. A
  // negative number becomes a huge one in place, but column < 0 rejects it before any access.
  if (!fund || column < 0 || place >= fund->ColumnDataList.size() || place >= row.RewardList.size()) return {};
  Fund& mine = call.My<Funds>().funds[static_cast<int32_t>(row.Type)];
  int32_t purchase = fund->ColumnDataList[place].PurchaseId;
  // A column whose purchase id is 0 or less is free; others need the matching purchase.
  if (purchase > 0 && !Contains(mine.bought, purchase)) return {};
  if (Contains(mine.taken[row.Id], column) || !Holds(call, *row.UnlockCondition)) return {};
  // Marked before the items are returned, so a second call for the same place yields nothing.
  // Items dropped by the caller are lost to the player.
  mine.taken[row.Id].push_back(column);
  return row.RewardList[place].Reward;
}

void TakeOne(Call& call) {
  const auto& request = call.Get<G::GrowthFundGetRewardByIndexRequset>();
  const auto* row = call.tables.TbGrowthFundReward.GetOrDefault(request.growth_fund_reward_cfg_id());
  auto rewards = row ? Take(call, *row, request.column_index()) : Items();
  // A missing row also leads here, so row isn't null below.
  if (rewards.empty()) throw Refusal("无可领取的奖励", ErrorCode::LevelLow);
  call.Give(rewards);
  Tell(call, row->Type, *call.Reply<G::GrowthFundReceiveRewardResponse>().mutable_model());
}

void TakeAll(Call& call) {
  auto type = static_cast<GrowthFundType>(call.Get<G::GrowthFundOneKeyGetRewardRequset>().growth_fund_type());
  auto rewards = CollectFund(call, type);
  if (rewards.empty()) throw Refusal("无可领取的奖励", ErrorCode::LevelLow);
  call.Give(rewards);
  Tell(call, type, *call.Reply<G::GrowthFundReceiveRewardResponse>().mutable_model());
}

}  // namespace

// Tries each column of the fund's rows and leaves the choice to Take. If column 0 is free and
// column 1 isn't bought, this yields the first column of the rows reached so far; after the
// purchase, another call yields the second column of those same rows.
Items CollectFund(Call& call, GrowthFundType type) {
  Items all;
  for (const auto& row : call.tables.TbGrowthFundReward.DataList())
    for (int32_t column = 0; row.Type == type && column < std::ssize(row.RewardList); ++column) {
      auto rewards = Take(call, row, column);
      Append(all, rewards);
    }
  return all;
}

void ForgetFund(Call& call, GrowthFundType type) {
  // Tell runs after the removal so that the client gets the reset state. Rewards of paid columns
  // can't be collected once the purchases are gone, so CollectFund has to come first if they are
  // still owed.
  if (call.My<Funds>().funds.erase(static_cast<int32_t>(type)))
    Tell(call, type, *call.Reply<G::GrowthFundDataResponse>().add_list());
}

void AddGrowthFunds(Features& all) {
  all.tell.push_back([](Call& call) {
    auto& reply = call.Reply<G::GrowthFundDataResponse>();
    for (const auto& [type, fund] : call.My<Funds>().funds)
      Tell(call, static_cast<GrowthFundType>(type), *reply.add_list());
  });
  all.order.push_back([](const Call& call, const Cfg::MallItemCfg& package) {
    const auto* purchase = call.tables.TbGrowthFundPurchase.GetByPackageId(package.PackageId);
    // Looks at paid purchases, so an order that is still open doesn't block another one.
    if (purchase &&
        Contains(Engine::At(call.My<Funds>().funds, static_cast<int32_t>(purchase->Type)).bought, purchase->Id))
      throw Refusal("已购买", ErrorCode::ReachedLimit);
    if (purchase && IsFestivalOver(call, purchase->Type)) throw Refusal("活动已结束");
  });
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg& package, int32_t) {
    const auto* purchase = call.tables.TbGrowthFundPurchase.GetByPackageId(package.PackageId);
    if (!purchase) return;
    auto& bought = call.My<Funds>().funds[static_cast<int32_t>(purchase->Type)].bought;
    // Two orders for the same purchase may both be paid; the id is still stored once.
    if (!Contains(bought, purchase->Id)) bought.push_back(purchase->Id);
    // Has to follow the entry above, because Take gives the paid columns only when it finds the
    // purchase there.
    if (IsFestivalOver(call, purchase->Type)) SendUnclaimed(call, CollectFund(call, purchase->Type));  // paid too late
    Tell(call, purchase->Type, *call.Reply<G::GrowthFundDataResponse>().add_list());
  });
  all.Add("api/v1/GrowthFund/OneKeyGetReward", TakeAll);
  all.Add("api/v1/GrowthFund/GetRewardByIndex", TakeOne);
}

}  // namespace Backend
