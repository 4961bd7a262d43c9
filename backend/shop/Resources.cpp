/*
 * Runs the resource page of the shop from one record per player, which holds today's free and
 * advert counts and the rows ever bought. Gifts are taken through a request, which checks the
 * count against the row's limit before it gives the goods. Purchases come in through the paid hook
 * instead. The newDay hook empties both daily counts, while tell and tellDay send the whole page.
 */
#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "engine/base/Lists.h"
#include "game/records_shop.pb.h"
#include "game/requests_items.pb.h"
#include "game/shop.pb.h"

/// Resources that are free, for an advert, or for money.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::Shop::ShopResCfg;
using Kestrel::Protobuf::ErrorCode;

struct Resources {
  static constexpr std::string_view Record = "resources";
  std::map<int32_t, int32_t> free, adverts;  // taken today, by row
  std::vector<int32_t> bought;               // ever bought
};
BOOST_DESCRIBE_STRUCT(Resources, (), (free, adverts, bought))

void TellCounter(const Call& call, const ShopResCfg& row, G::ShopResNumInfo& info) {
  const Resources& mine = call.My<Resources>();
  info.set_id(row.Id);
  // Clients are told what remains, not what was taken: a limit of 3 with 1 taken gives 2. The
  // floor of 0 covers a count above the limit, as after the tables lower it.
  info.set_free_num(std::max(row.GetTimes.FreeTimes - Engine::At(mine.free, row.Id), 0));
  info.set_ad_num(std::max(row.GetTimes.AdTimes - Engine::At(mine.adverts, row.Id), 0));
}

void Tell(Call& call) {
  auto& info = *call.Reply<G::GetShopDataResponse>().mutable_shop_data()->mutable_shop_res_info();
  // The add_ calls below append, so a second run on the same reply would repeat every row without
  // this.
  info.Clear();
  for (int32_t id : call.My<Resources>().bought) info.add_already_buy_res(id);
  info.set_today_already_buy_energy_times(call.My<Player>().staminaBought);
  info.set_today_is_enter_buy_energy(call.My<Player>().sawStaminaShop);
  for (const ShopResCfg& row : call.tables.TbShopRes.DataList())
    if (row.GetTimes.FreeTimes || row.GetTimes.AdTimes) TellCounter(call, row, *info.add_res_num_info());
}

void Take(Call& call) {
  const auto& request = call.Get<G::ShopWatchAdRequest>();
  const ShopResCfg* row = call.tables.TbShopRes.GetById(request.free_res_id());
  if (!row || row->ResBuyType != Cfg::ShopResBuyType::Free) throw Refusal("There is no such gift.");
  Resources& mine = call.My<Resources>();
  // A reference into the record, so that the increment below is kept. The first take of a row
  // creates its count at 0.
  int32_t& taken = (request.is_ad() ? mine.adverts : mine.free)[row->Id];
  if (taken >= (request.is_ad() ? row->GetTimes.AdTimes : row->GetTimes.FreeTimes))
    throw Refusal("今日次数已用完", ErrorCode::TimesLimit);
  ++taken;
  call.Give(row->GiftContent);
  TellCounter(call, *row, *call.Reply<G::ShopWatchAdNumChangeResponse>().add_res_num_info());
}

/// The first purchase gives three times as much.
void Buy(Call& call, const Cfg::MallItemCfg& package) {
  const ShopResCfg* row = call.tables.TbShopRes.GetByPackageId(package.PackageId);
  if (!row || row->ResBuyType != Cfg::ShopResBuyType::Charge) return;
  auto& bought = call.My<Resources>().bought;
  if (!Contains(bought, row->Id)) {
    bought.push_back(row->Id);
    // Twice the content, 200 for a package of 100, comes on top of the package itself, which isn't
    // given here. The doubling works on a copy because the package is a row of the tables.
    auto more = package.GiftContent;
    for (auto& item : more) item.Num *= 2;
    call.Give(more);
  }
  auto& reply = call.Reply<G::PurchaseShopResResponse>();
  for (int32_t id : bought) reply.add_already_buy_res(id);
}

}  // namespace

void AddResources(Features& all) {
  // The list of bought rows stays, since the bonus is for the first purchase ever and not for the
  // first of a day.
  all.newDay.push_back([](Call& call) {
    call.My<Resources>().free.clear();
    call.My<Resources>().adverts.clear();
  });
  all.tell.push_back(Tell);
  all.tellDay.push_back(Tell);
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg& package, int32_t) { Buy(call, package); });
  all.Add("api/v1/shop/WatchResAd", Take);
}

}  // namespace Backend
