/*
 * Keeps the player's items as counts in his Bag and moves them in and out. Rewards enter through
 * Give, which first draws the random items, then hands each result either to the gain step of its
 * type or to Set. Costs leave through Pay, which checks everything before it takes anything.
 * Changes go through Set, so that the reply tells the client each new count along with the stored
 * one; only the starting items are written directly. AddItems registers what a new player begins
 * with and the list that is told.
 */
#include "Backend.h"
#include "Chance.h"
#include "Features.h"
#include "config/ClientConstants.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/LotteryCost.h"
#include "config/economy/Tasks.h"
#include "engine/base/Lists.h"
#include "game/items.pb.h"
#include "growth/Equipment.h"
#include "growth/Heroes.h"

/// The items that the player owns, as counts.
namespace Backend {

using Kestrel::Protobuf::ErrorCode;

namespace {

// `bought` can lag behind `items`: paying lowers only the count, and FillUp later trims `bought`
// to what is held.
struct Bag {
  static constexpr std::string_view Record = "items";
  std::map<int32_t, int64_t> items;
  std::map<int32_t, int64_t> bought;  // tickets among them; those of the day are used first
};
BOOST_DESCRIBE_STRUCT(Bag, (), (items, bought))

using Pool = std::vector<Cfg::PoolWeightItem>;

/// Gives all fragments to a few heroes whom the player has, so that each of them can grow at once. Those at the last
/// level only get some if there are no others.
void DrawFragments(const Call& call, const Pool& pool, int64_t count, Items& all) {
  const auto& levels = call.My<Heroes>().levels;
  Pool known;
  // A fragment qualifies if its hero has a level, so is owned, and the table has a row for the
  // next level.
  std::ranges::copy_if(pool, std::back_inserter(known), [&](const auto& fragment) {
    return std::ranges::any_of(call.tables.TbHero.DataList(), [&](const Cfg::HeroCfg& hero) {
      int32_t level = Engine::At(levels, hero.Id);
      return hero.FragmentItemId == fragment.ID && level && call.tables.TbHeroLevel.GetOrDefault(level + 1);
    });
  });
  constexpr int64_t fewest = 4, mostForOne = 8;
  Pool left;
  // Ten fragments go to four heroes as 2, 2, 3 and 3; three go to three heroes; 100 go to twelve,
  // eight times 8 and four times 9. Dividing what is left by the heroes left hands out the whole
  // count.
  for (int64_t heroes = std::min(count, std::max(fewest, count / mostForOne)); heroes > 0; --heroes) {
    // Heroes drawn already are out until the others have had their turn; then the list starts
    // anew. If nobody can grow, it is the whole pool, which may include heroes that he doesn't
    // have.
    if (left.empty()) left = known.empty() ? pool : known;
    const auto& drawn = PickByWeight(left, &Cfg::PoolWeightItem::Weight);
    int64_t share = count / heroes;
    // Has to happen before the erase, which invalidates `drawn`, a reference into `left`.
    Merge(all, drawn.ID, share * drawn.Num);
    left.erase(left.begin() + (&drawn - left.data()));
    count -= share;
  }
}

/// Replaces random items by what is drawn, and combines equal ones.
Items Draw(const Call& call, const Items& items) {
  constexpr int64_t mostDraws = 1000;  // more than any reward holds
  Items all;
  for (const auto& item : items) {
    const auto* pool = call.tables.RandomItemPool.GetOrDefault(item.Id);
    if (!pool || pool->ItemPools.empty()) {
      if (call.tables.Item.GetOrDefault(item.Id)) Merge(all, item.Id, item.Num);  // old mails may contain others
      continue;
    }
    // The first entry speaks for the whole pool: if it is a hero fragment, the count is shared out
    // instead of drawn one by one.
    if (call.tables.Item.Get(pool->ItemPools[0].ID).Type == Cfg::ItemType::HeroFragment) {
      DrawFragments(call, pool->ItemPools, item.Num, all);
      continue;
    }
    for (int64_t i = 0; i < std::min(item.Num, mostDraws); ++i) {
      const auto& drawn = PickByWeight(pool->ItemPools, &Cfg::PoolWeightItem::Weight);
      Merge(all, drawn.ID, drawn.Num);
    }
  }
  return all;
}

}  // namespace

int64_t Call::Count(int32_t item) const { return Engine::At(My<Bag>().items, item); }

// Takes the new total, not a difference. An item that changes twice in one request keeps a single
// entry in the reply, with its last count.
void Call::Set(int32_t id, int64_t count) {
  My<Bag>().items[id] = count;
  auto* items = Reply<App::Protobuf::UpdateItemData>().mutable_items();
  auto known = std::ranges::find(*items, id, [](const auto& item) { return item.id(); });
  auto& info = known == items->end() ? *items->Add() : *known;
  info.set_item_sid(id);
  info.set_id(id);
  info.set_num(count);
  info.set_monitor_change(tables.Item.Get(id).MonitorChange);
}

void Call::Give(const Items& items) {
  for (const auto& item : Draw(*this, items)) {
    const auto& kind = tables.Item.Get(item.Id);
    auto& shown = *Reply<App::Protobuf::CommonReward>().add_items();
    shown.set_id(item.Id);
    shown.set_num(item.Num);
    // Items whose type has a gain step aren't added to the bag here. The step decides what
    // happens, and may rewrite what is shown, as GiveFragments does.
    auto gain = features.gain.find(kind.Type);
    if (gain == features.gain.end())
      Set(item.Id, Count(item.Id) + item.Num);
    else
      gain->second(*this, item, shown);
  }
}

void Call::GiveFragments(const Cfg::item::Simple& item, bool isNew, int32_t fragment,
                         App::Protobuf::ItemInfoData& shown) {
  shown.set_is_new(isNew);
  // `isNew` counts as 1, so the new copy isn't converted. At 10 fragments for the quality, three
  // copies give 20 if the first is new and 30 if not; a single new one gives none.
  int64_t fragments = (item.Num - isNew) * tables.TbQualityConstant.Get(tables.Item.Get(item.Id).Quality).Fragment;
  if (fragments < 1) return;
  Set(fragment, Count(fragment) + fragments);
  if (isNew || Reply<App::Protobuf::CommonReward>().is_hide()) return;  // a draw's cards explain it themselves
  shown.set_id(fragment);
  shown.set_num(fragments);
}

// A list built only by this holds each id once, in the order of first appearance.
void Merge(Items& items, int32_t id, int64_t count) {
  auto known = std::ranges::find(items, id, &Cfg::item::Simple::Id);
  if (known == items.end())
    items.push_back(Cfg::item::MakeSimple(id, count));
  else
    known->Num += count;
}

Items ToItems(const std::map<int32_t, int64_t>& counts) {
  Items items;
  for (auto [item, count] : counts) items.push_back(Cfg::item::MakeSimple(item, count));
  return items;
}

void Call::Remind(const std::map<int32_t, int64_t>& items) {
  TellCounts(items, *Reply<App::Protobuf::CommonReward>().mutable_items());
  for (auto [item, count] : items) {
    Cfg::ItemType type = tables.Item.Get(item).Type;
    // Sets the count to itself: the amount stays, but the reply carries it again. Types with a
    // gain step are left out, as the bag needn't count them.
    if (!features.gain.contains(type)) Set(item, Count(item));
    if (type == Cfg::ItemType::Equip) TellEquipment(*this);
  }
}

bool Call::CanPay(const Items& cost) const {
  std::map<int32_t, int64_t> sums;  // `cost` may list an item twice
  // Holding 100, a cost of 60 and another 60 of the same item fails at the second entry, where the
  // sum reaches 120.
  return std::ranges::all_of(cost, [&](const auto& item) { return Count(item.Id) >= (sums[item.Id] += item.Num); });
}

void Call::Pay(const Items& cost) {
  // Nothing has been taken yet when this throws, so callers pay first and change their own state
  // afterwards.
  if (!CanPay(cost)) throw Refusal("道具不足", ErrorCode::LackItems);
  int32_t gem = ItemOf(Cfg::ItemType::Gem).ID;
  for (const auto& item : cost) {
    if (!item.Num) continue;  // free
    Set(item.Id, Count(item.Id) - item.Num);
    if (item.Id == gem) Progress<Cfg::Task::CostGem>(static_cast<int32_t>(item.Num));
  }
}

void Call::PayDraw(const Cfg::Shop::LotteryCostItem& cost) {
  const auto& ticket = cost.PriorityCost;
  // The two are never mixed: the ticket pays if he holds enough of it, otherwise the common cost
  // does in full. An id of 0 means that there is no ticket.
  Pay({ticket.Id && CanPay({ticket}) ? ticket : cost.CommonCost});
}

void Call::Claim(bool& isTaken, bool isReached, const Items& rewards) {
  if (isTaken) throw Refusal("奖励已领取", ErrorCode::ReachedLimit);
  if (!isReached) throw Refusal("未达到领取条件", ErrorCode::LevelLow);
  isTaken = true;
  Give(rewards);
}

void Call::Claim(std::vector<int32_t>& taken, int32_t which, bool isReached, const Items& rewards) {
  bool isTaken = Contains(taken, which);
  // Works on a copy of the flag. A refusal throws, so `which` is added only after a successful
  // claim.
  Claim(isTaken, isReached, rewards);
  taken.push_back(which);
}

void Call::BuyTicket(int32_t& bought, int32_t most, const Items& prices, const Cfg::item::Simple& ticket) {
  if (bought >= most || prices.empty()) throw Refusal("今日购买次数已用完", ErrorCode::TimesLimit);
  // The price depends on the purchases so far and stays at the last one: with three prices, the
  // fourth purchase costs as much as the third.
  Pay({prices[std::min(static_cast<size_t>(bought), prices.size() - 1)]});
  ++bought;
  Give({ticket});
  My<Bag>().bought[ticket.Id] += ticket.Num;
}

void Call::FillUp(int32_t ticket, int64_t count, int64_t most) {
  int64_t held = Count(ticket);
  int64_t& bought = My<Bag>().bought[ticket];
  // As the daily tickets are used first, what is missing from the bought ones shows only when he
  // holds fewer than that.
  bought = std::min(bought, held);
  // Bought tickets don't count towards the limit, and the count never falls. With `count` 5,
  // `most` 10 and 3 bought, 8 held become 13, 12 become 13 as well, and 20 stay 20.
  Set(ticket, std::max(held, std::min(held + count, std::max(count, most) + bought)));
}

void Call::Exchange(int32_t& bought, int32_t most, const Cfg::item::Simple& price, const Cfg::item::Simple& good) {
  if (bought >= most) throw Refusal("兑换次数不足！", ErrorCode::TimesLimit);
  Pay({price});
  // Comes after the payment, so that a refused one doesn't use up an exchange.
  ++bought;
  Give({good});
}

void AddItems(Features& all) {
  all.begin.push_back([](Call& call) {
    using enum Cfg::ItemType;
    bool grown = call.options.grown;
    // Replaces the whole bag, so items that an earlier begin step had put there would be lost.
    call.My<Bag>().items = {{call.ItemOf(Gold).ID, grown ? 25600 : 1000},  // in addition to the first day's reward
                            {call.ItemOf(Gem).ID, grown ? 1260 : 180},
                            {call.ItemOf(Strength).ID, 60},
                            {call.ItemOf(VipExp).ID, grown ? 310 : 0}};
  });
  all.tell.push_back([](Call& call) {
    // Goes by the table, as the player may still have items that no longer exist. Items that the client watches have to
    // be in the list even if their count is 0.
    const auto& items = call.My<Bag>().items;
    for (const auto& row : call.tables.Item.DataList()) {
      if (!row.MonitorChange && !items.contains(row.ID)) continue;
      auto& item = *call.Reply<App::Protobuf::GetItemInfoDataListResponse>().add_item_info_data_list();
      item.set_item_sid(row.ID);
      item.set_id(row.ID);
      item.set_num(call.Count(row.ID));
      item.set_monitor_change(row.MonitorChange);
    }
  });
}

}  // namespace Backend
