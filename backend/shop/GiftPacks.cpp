/*
 * Counts purchases and offers per gift pack and enforces their limits. PackOf is the common gate:
 * it finds the row and refuses packs that are sold out or locked, whether the player buys one,
 * orders one for money or is shown one. Packs that are free or cost items are given here by Buy.
 * For those sold for money, the payment code gives the content, and the hooks here check the order
 * and count the purchase. SetBack clears the counts when a day, week or month begins.
 */
#include "config/economy/GiftPacks.h"

#include "Features.h"
#include "Unlocks.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "game/gift_packs.pb.h"

/// Gift packs: how often each was bought and offered.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::GiftPackCfg;
using Kestrel::Protobuf::ErrorCode;

struct Pack {
  int32_t bought = 0, offered = 0;
  int64_t since = 0;  // when its counts were last reset
};
BOOST_DESCRIBE_STRUCT(Pack, (), (bought, offered, since))

struct GiftPacks {
  static constexpr std::string_view Record = "giftPacks";
  std::map<int32_t, Pack> packs;  // by id
};
BOOST_DESCRIBE_STRUCT(GiftPacks, (), (packs))

/// A pack's type says with one of these when its purchases are reset; with any other text, they never are.
constexpr std::string_view Daily = "0 0 0 * * *", Weekly = "0 0 0 * * 1", Monthly = "0 0 0 1 * *";

// Purchases are reset where the pack type's refresh text equals the given one, so a weekly pack
// keeps its count through the daily run. Offers are limited per day for all packs, whatever their
// type.
void SetBack(Call& call, std::string_view time) {
  for (auto& [id, pack] : call.My<GiftPacks>().packs) {
    const GiftPackCfg* row = call.tables.TbGiftPack.GetOrDefault(id);
    const auto* type = row ? call.tables.TbGiftPackUI.GetOrDefault(row->Type) : nullptr;
    if (type && type->RefreshTime == time) pack.bought = 0;
    if (time == Daily) pack.offered = 0;
    pack.since = call.now;
  }
}

void Tell(const Call& call, int32_t id, G::GiftPackDbModelPb& told) {
  Pack pack = Engine::At(call.My<GiftPacks>().packs, id);
  told.set_gift_pack_id(id);
  told.set_purchase_count(pack.bought);
  told.set_popup_count(pack.offered);
  told.set_last_refresh_time(pack.since);
}

void TellAll(Call& call) {
  auto& reply = call.Reply<G::GiftPackDataResponse>();
  reply.Clear();
  // The client learns from the free daily packs when the day began, so they have to be in the list.
  for (const GiftPackCfg& row : call.tables.TbGiftPack.DataList())
    if (row.Type == Cfg::GiftPackType::DailyGiftPack && !call.My<GiftPacks>().packs.contains(row.Id))
      call.My<GiftPacks>().packs[row.Id].since = call.now;
  // Records of packs that have left the table are kept but not sent.
  for (const auto& [id, pack] : call.My<GiftPacks>().packs)
    if (call.tables.TbGiftPack.GetOrDefault(id)) Tell(call, id, *reply.add_gift_packs());
}

const GiftPackCfg& PackOf(const Call& call, int32_t id) {
  const GiftPackCfg* row = call.tables.TbGiftPack.GetOrDefault(id);
  if (!row) throw Refusal("礼包不存在");
  // With a limit of 3, the counts 0, 1 and 2 pass and 3 is refused. A limit of 0 refuses the first
  // purchase already.
  if (Engine::At(call.My<GiftPacks>().packs, id).bought >= row->BuyTimesLimit)
    throw Refusal("礼包购买次数已达上限", ErrorCode::ReachedLimit);
  if (!AllHold(call, row->UnlockConditions)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  return *row;
}

// Doesn't check the limit itself, so callers that can still refuse go through PackOf first. The
// entry is created on the first purchase.
void CountPurchase(Call& call, int32_t id) {
  ++call.My<GiftPacks>().packs[id].bought;
  Tell(call, id, *call.Reply<G::GiftPackDataResponse>().add_gift_packs());
}

void Buy(Call& call) {
  const GiftPackCfg& row = PackOf(call, call.Get<G::GiftPackPurchaseRequest>().gift_pack_id());
  // Packs for money have to go through an order, or they would be given here without payment. The
  // null test also covers rows without a purchase type.
  if (!row.PurchaseType || dynamic_cast<const Cfg::PayPurchase*>(row.PurchaseType.get()))
    throw Refusal("The pack is sold for money.");
  // A purchase type that is neither for money nor for items costs nothing. Payment comes before
  // the gift, so a refusal there gives nothing away.
  if (const auto* price = dynamic_cast<const Cfg::ItemPurchase*>(row.PurchaseType.get())) call.Pay(price->Items);
  // This is a copy, so adding the VIP experience leaves the shared table unchanged.
  auto content = row.GiftContent;
  if (row.VipExp.Id && row.VipExp.Num > 0) content.push_back(row.VipExp);
  call.Give(content);
  CountPurchase(call, row.Id);
}

void Offer(Call& call) {
  const GiftPackCfg& row = PackOf(call, call.Get<G::GiftPackPushRequest>().gift_pack_id());
  int32_t& offered = call.My<GiftPacks>().packs[row.Id].offered;
  // With a daily number of 2, the first two offers are counted and the third is refused until
  // SetBack runs for a new day.
  if (offered >= row.DailyPopupNum) throw Refusal("礼包弹窗次数已达上限", ErrorCode::TimesLimit);
  ++offered;
  Tell(call, row.Id, *call.Reply<G::GiftPackPushResponse>().mutable_gift_pack());
}

// A pack with this package that costs items is passed over, so it isn't counted as a purchase for
// money. If several rows match, the first one counts.
const GiftPackCfg* SoldAs(const Call& call, const Cfg::MallItemCfg& package) {
  for (const GiftPackCfg& row : call.tables.TbGiftPack.DataList())
    if (row.PackageId == package.PackageId && dynamic_cast<const Cfg::PayPurchase*>(row.PurchaseType.get()))
      return &row;
  return nullptr;
}

}  // namespace

void AddGiftPacks(Features& all) {
  all.newDay.push_back([](Call& call) { SetBack(call, Daily); });
  all.newWeek.push_back([](Call& call) { SetBack(call, Weekly); });
  all.newMonth.push_back([](Call& call) { SetBack(call, Monthly); });
  all.tell.push_back(TellAll);
  all.tellDay.push_back(TellAll);
  all.order.push_back([](const Call& call, const Cfg::MallItemCfg& package) {
    // The returned row isn't needed; the call is made for its refusals.
    if (const GiftPackCfg* row = SoldAs(call, package)) PackOf(call, row->Id);
  });
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg& package, int32_t) {
    // The limit isn't checked again: the money has been paid by now, and a refusal would block the
    // delivery. The count can therefore pass the limit if several orders were open at once.
    if (const GiftPackCfg* row = SoldAs(call, package)) CountPurchase(call, row->Id);
  });
  all.Add("api/v1/GeneralGiftPack/GetGiftPackData", TellAll);
  all.Add("api/v1/GeneralGiftPack/PurchaseGiftPack", Buy);
  all.Add("api/v1/GeneralGiftPack/PushGiftPack", Offer);
}

}  // namespace Backend
