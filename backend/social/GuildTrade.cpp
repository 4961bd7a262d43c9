/*
 * Handles what members spend in their guild: donations, purchases in its shop, and a daily offer
 * that gets cheaper as members haggle. The discounts lie in guild.cuts, shared by all members, and
 * the price is worked out from them each time. TellMerchant has to run before the cuts are judged,
 * since it drops those of an earlier day and lets the robots haggle whose time has come. Bargain
 * and BuyOffer both call it first and then look for the player's own cut.
 */
#include "Chance.h"
#include "Features.h"
#include "Players.h"
#include "Translate.h"
#include "Unlocks.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "game/guilds.pb.h"
#include "social/Guilds.h"

/// Donations to a guild, its shop, and the travelling merchant, with whom its members bargain together.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

void Donate(Call& call) {
  MyGuild(call);
  const auto& row = NeedRow(call.tables.TbGuilDonate, call.Get<G::DonateRequest>().donate_id(), "捐献配置不存在");
  int32_t& count = call.My<GuildPart>().donated[row.Id];
  if (count >= row.MaxNum) throw Refusal("今日捐献次数已用完", ErrorCode::TimesLimit);
  if (row.BuyItem) call.Pay({*row.BuyItem});
  // Counted after Pay, so a payment that throws does not use up one of the day's donations.
  ++count;
  call.Give(row.SellItem);
  call.Reply<G::DonateResponse>();
  TellGuild(call);
}

void Buy(Call& call) {
  MyGuild(call);
  const auto& row = NeedRow(call.tables.TbGuildShop, call.Get<G::BuyShopItemRequest>().item_index(), "商店物品不存在");
  if (!AllHold(call, row.UnlockConditions)) throw Refusal("未解锁", ErrorCode::LevelLow);
  auto& bought = call.My<GuildPart>().bought;
  call.Exchange(bought[row.Id], row.MaxNum, row.BuyItem.value_or(Cfg::item::Simple{}), row.SellItem);
  TellCounts(bought, *call.Reply<G::BuyShopItemResponse>().mutable_shop_exchange_list());
}

// --- The merchant

/// Each guild has its own offer, which changes every day.
const Cfg::GuildXingShangCfg& Offer(const Call& call) {
  const auto& rows = call.tables.TbGuildXingShang.DataList();
  if (rows.empty()) throw Refusal("数据错误");
  // The choice depends on the caller's guild, so Price and Haggle fit only the guild that the
  // caller belongs to.
  return PickByWeight(rows, &Cfg::GuildXingShangCfg::Weight, FixedChance({GuildOf(call), DayNumber(call.now)}));
}

int64_t Price(const Call& call, const Guild& guild) {
  int64_t price = Offer(call).ExchangeCostItem.Num;
  // Summed up anew at each call, so the price rises again when Dismiss removes somebody's cut.
  for (auto [who, cut] : guild.cuts) price -= cut;
  return price;
}

/// Lowers the price by some percent of the original one, but never below a third of it.
void Haggle(const Call& call, Guild& guild, int64_t who) {
  const auto& range = call.tables.TbGuilConstant->BargainXingshangRange;
  // The third is rounded up: a price of 100 can fall to 34.
  int64_t first = Offer(call).ExchangeCostItem.Num, lowest = (first + 2) / 3;
  double luck = FixedChance({who, GuildOf(call), DayNumber(call.now), 1});
  double percent = range.size() < 2 ? 0 : range[0] + luck * (range[1] - range[0]);
  // 10 percent of 100 cuts 10; 10 percent of 3 rounds to 0 and is raised to 1.
  int64_t cut = std::max<int64_t>(std::lround(static_cast<double>(first) * percent / 100), 1);
  // Takes no more than what is left above the lowest price: at 40 with a lowest of 34, a cut of 10
  // becomes 6. At the lowest price a cut of 0 is stored, which still marks the member as having
  // bargained.
  guild.cuts[who] = static_cast<int32_t>(std::min(cut, Price(call, guild) - lowest));
}

void Tell(const Call& call, Guild& guild, G::XingshangItemInfo& offer,
          google::protobuf::RepeatedPtrField<G::BargainInfo>& cuts) {
  offer.set_item_id(Offer(call).ID);
  offer.set_price(static_cast<int32_t>(Price(call, guild)));
  offer.set_bargain_count(static_cast<int32_t>(guild.cuts.size()));
  for (auto [who, cut] : guild.cuts) {
    auto& told = *cuts.Add();
    const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(who);
    auto member = guild.members.find(who);
    told.set_player_id(who);
    if (robot)
      told.set_player_name(Translate(call, robot->Name));
    else if (member != guild.members.end())
      told.set_player_name(member->second.name);
    told.set_bargain_price(cut);
  }
}

Guild& AtMerchant(Call& call) {
  Guild& guild = MyGuild(call);
  if (!Rules::GuildMerchantHours(call.tables, call.now).Contains(call.now)) throw Refusal("行商不在");
  if (call.My<GuildPart>().merchantBuys) throw Refusal("今日已购买", ErrorCode::TimesLimit);
  return guild;
}

void Bargain(Call& call) {
  Guild& guild = AtMerchant(call);
  int64_t me = call.My<Player>().id;
  auto& reply = call.Reply<G::BargainXingshangItemResponse>();
  // Lets the robots bargain first.
  TellMerchant(call, guild, *reply.mutable_xingshang_item(), *reply.mutable_bargain_list());
  // Checked after TellMerchant, as a cut from an earlier day would otherwise still block him.
  if (guild.cuts.contains(me)) throw Refusal("今日已砍价", ErrorCode::TimesLimit);
  Haggle(call, guild, me);
  // Tell appends every discount again, so the entries of the first call have to go.
  reply.clear_bargain_list();
  Tell(call, guild, *reply.mutable_xingshang_item(), *reply.mutable_bargain_list());
  reply.set_bargain_discount(guild.cuts[me]);
  call.My<GuildPart>().merchantPrice = Price(call, guild);
}

void BuyOffer(Call& call) {
  Guild& guild = AtMerchant(call);
  auto& reply = call.Reply<G::BuyXingshangItemResponse>();
  TellMerchant(call, guild, *reply.mutable_xingshang_item(), *reply.mutable_bargain_list());
  if (!guild.cuts.contains(call.My<Player>().id)) throw Refusal("请先砍价");
  // If he bargained down to 70 and a member with a cut of 5 then leaves, the price is 75 but he
  // pays 70. If others bring it down to 60, he pays 60.
  int64_t price = std::min(Price(call, guild), call.My<GuildPart>().merchantPrice);
  call.Pay({Cfg::item::MakeSimple(Offer(call).ExchangeCostItem.Id, price)});
  ++call.My<GuildPart>().merchantBuys;
  call.Give(Offer(call).Items);
}

}  // namespace

void TellMerchant(const Call& call, Guild& guild, G::XingshangItemInfo& offer,
                  google::protobuf::RepeatedPtrField<G::BargainInfo>& cuts) {
  int64_t today = DayNumber(call.now);
  if (std::exchange(guild.merchantDay, today) != today) guild.cuts.clear();
  auto open = Rules::GuildMerchantHours(call.tables, call.now);
  for (const auto& [member, data] : guild.members) {
    // Gives each robot its own moment in the opening hours: open from 10:00 to 20:00, a draw of
    // 0.25 means 12:30, and the first call after that makes it haggle.
    double hour = FixedChance({member, today, 2});
    if (IsRobot(member) && !guild.cuts.contains(member) &&
        call.now >= open.start + static_cast<int64_t>(hour * static_cast<double>(open.end - open.start)))
      Haggle(call, guild, member);
  }
  Tell(call, guild, offer, cuts);
}

void AddGuildTrade(Features& all) {
  all.newDay.push_back([](Call& call) {
    call.My<GuildPart>().donated.clear();
    call.My<GuildPart>().merchantBuys = 0;
  });
  all.ForgetInTime(&Cfg::Tables::TbGuildShop, [](Call& call) -> auto& { return call.My<GuildPart>().bought; });
  const std::string path = "api/v1/guild/";
  all.Add(path + "Donate", Donate);
  all.Add(path + "BuyShopItem", Buy);
  all.Add(path + "BargainXingshangItem", Bargain);
  all.Add(path + "BuyXingshangItem", BuyOffer);
}

}  // namespace Backend
