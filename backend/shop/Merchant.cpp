/*
 * Holds a personal set of offers that is drawn at random from each group of the table. No timer
 * replaces them: whenever the shop is reported or refreshed, the code checks whether a refresh
 * time has passed since the last draw and draws again if so. The player can also force a draw
 * within a daily number of free and paid refreshes. Buying works on the drawn offers, each with
 * its own purchase count, and a new draw discards those counts.
 */
#include "Chance.h"
#include "Features.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Shops.h"
#include "config/economy/Tasks.h"
#include "game/records_shop.pb.h"
#include "game/requests_items.pb.h"
#include "game/shop.pb.h"
#include "growth/Equipment.h"

/// The travelling merchant: some offers from each group, which are replaced at certain times of the day.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::Shop::XinShangResItem;
using Kestrel::Protobuf::ErrorCode;

struct Offer {
  // An offer is identified by group and id together.
  int32_t group = 0, id = 0, bought = 0;
};
BOOST_DESCRIBE_STRUCT(Offer, (), (group, id, bought))

struct Merchant {
  static constexpr std::string_view Record = "merchant";
  int64_t since = 0;  // when the offers were drawn
  std::vector<Offer> offers;
  int32_t freeUsed = 0, paidUsed = 0;  // refreshes today
  bool isNews = false;
};
BOOST_DESCRIBE_STRUCT(Merchant, (), (since, offers, freeUsed, paidUsed, isNews))

void DrawOffers(Call& call) {
  Merchant& merchant = call.My<Merchant>();
  // This also drops what was bought of each offer, so purchase limits start afresh with the new
  // set.
  merchant.offers.clear();
  for (const auto& group : call.tables.TbXingShangRes.DataList()) {
    std::vector<const XinShangResItem*> rest;
    for (const auto& row : group.Res) rest.push_back(&row);
    // A group with fewer rows than its number gives all of them: with 4 wanted and 3 present, the
    // loop ends after 3.
    for (int32_t i = 0; i < group.Num && !rest.empty(); ++i) {
      const auto* drawn = PickByWeight(rest, &XinShangResItem::Weight);
      merchant.offers.push_back({.group = group.Id, .id = drawn->ResId});
      // A drawn row leaves the pool, so it can't appear twice in one set. The pool holds pointers,
      // so the table is untouched.
      std::erase(rest, drawn);
    }
  }
  // Manual refreshes set this too, and IsDue measures from here.
  merchant.since = call.now;
  merchant.isNews = true;
}

bool IsDue(Call& call) {
  return Rules::HasNewGoods(call.tables.Vertical->ShopXingShangRefreshTime,
                            LimitTo(call.My<Merchant>().since, call.now), call.now);
}

void Tell(const Call& call, G::ShopXingShangInfoData& info) {
  const Merchant& merchant = call.My<Merchant>();
  const auto& limits = call.tables.Vertical;
  info.Clear();
  info.set_xing_shang_last_refresh_time(static_cast<double>(merchant.since));
  // The record counts refreshes used, but the client gets those left: with a limit of 5 and 2
  // used, it is told 3. The lower bound of 0 matters if the table's limit drops below what was
  // used.
  info.set_xing_shang_refresh_num(std::max(limits->XingShangRefreshNum - merchant.paidUsed, 0));
  info.set_xing_shang_free_refresh_num(std::max(limits->XingShangFreeRefreshNum - merchant.freeUsed, 0));
  info.set_is_show_xing_shang_red_dot(merchant.isNews);
  for (const Offer& offer : merchant.offers) {
    auto& told = *info.add_xing_shang_res_list();
    told.set_id(offer.id);
    told.set_parent_id(offer.group);
    told.set_purchase_num(offer.bought);
  }
}

void TellAll(Call& call) {
  if (IsDue(call)) DrawOffers(call);
  Tell(call, *call.Reply<G::GetShopDataResponse>().mutable_shop_data()->mutable_shop_xing_shang_info());
}

void Refresh(Call& call) {
  const auto& request = call.Get<G::RefreshXingShangResRequest>();
  const auto& limits = call.tables.Vertical;
  Merchant& merchant = call.My<Merchant>();
  if (request.is_manual_refresh()) {
    // A reference to the counter that applies, so the check and the increment below concern the
    // same one.
    int32_t& used = request.is_free() ? merchant.freeUsed : merchant.paidUsed;
    if (request.is_ad() || used >= (request.is_free() ? limits->XingShangFreeRefreshNum : limits->XingShangRefreshNum))
      throw Refusal("今日刷新次数已用完！", ErrorCode::TimesLimit);
    // Payment comes before the count and the draw, so a player who can't pay keeps his offers.
    if (!request.is_free()) call.Pay({limits->XingShangRefreshCost});
    ++used;
  }
  // A request that isn't manual replaces the offers if a refresh time has passed; otherwise it
  // returns the current ones.
  if (request.is_manual_refresh() || IsDue(call)) DrawOffers(call);
  Tell(call, *call.Reply<G::RefreshXingShangResResponse>().mutable_info_data());
}

void Buy(Call& call) {
  const auto& request = call.Get<G::ExchangeXingShangResRequest>();
  auto& offers = call.My<Merchant>().offers;
  auto offer = std::ranges::find_if(
      offers, [&](const Offer& o) { return o.group == request.parent_id() && o.id == request.id(); });
  const auto* group = call.tables.TbXingShangRes.GetOrDefault(request.parent_id());
  // The offer has to be in the player's set and its row still in the table, which may have changed
  // since the draw. The group is tested before its index is used.
  if (offer == offers.end() || !group || !group->Res_Index.contains(request.id())) throw Refusal("商品已下架");
  const XinShangResItem& row = *group->Res_Index.at(request.id());
  // Checked before the exchange, so a refusal here costs the player nothing.
  CheckBagFor(call, row.ResContent.Id);
  // The offer's own count goes in with the limit, and it is reported below, after the exchange.
  call.Exchange(offer->bought, row.PurchaseLimit, row.CostItem, row.ResContent);
  call.Progress<Cfg::Task::ExchangeXingShangRes>();
  auto& told = *call.Reply<G::ExchangeXingShangResResponse>().mutable_res_info();
  told.set_id(offer->id);
  told.set_parent_id(offer->group);
  told.set_purchase_num(offer->bought);
}

}  // namespace

void AddMerchant(Features& all) {
  // A new day restores the refreshes but leaves the offers alone; those follow their own times.
  all.newDay.push_back([](Call& call) { call.My<Merchant>().freeUsed = call.My<Merchant>().paidUsed = 0; });
  all.tell.push_back(TellAll);
  all.tellDay.push_back(TellAll);
  all.Add("api/v1/shop/RefreshXingShangRes", Refresh);
  all.Add("api/v1/shop/ExchangXingShangRes", Buy);
  all.Add("api/v1/shop/EnterXingShang", [](Call& call) {
    // Each draw sets this flag, and entering the shop clears it along with the red dot.
    call.My<Merchant>().isNews = false;
    call.Reply<G::EnterXingShangResponse>().set_is_show_xing_shang_red_dot(false);
  });
}

}  // namespace Backend
