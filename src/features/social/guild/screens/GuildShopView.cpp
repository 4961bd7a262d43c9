/*
 * Supplies the goods of the guild shop to the shared shop screen. The base class gets them from
 * `Offers`, which builds the list anew from the config rows and the exchange counts, so nothing
 * here has to be kept up to date between two events.
 */
#include "features/social/guild/screens/GuildShopView.h"

#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"

namespace App::Runtime::View {

using namespace Modules;

void GuildShopView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  RefreshOn<GuildShopUpdateEvent, GuildRefreshEvent>();  // the second one also comes with each new day
}

std::vector<DungeonShopItemData> GuildShopView::Offers() {
  const IGuildModel& model = *GetModel<IGuildModel>();
  std::vector<DungeonShopItemData> offers;
  // A row without `BuyItem` gets a default-built one, so the offer can be made all the same.
  for (const auto& row : model.GetGuildShopData())
    offers.push_back({.Cfg = std::make_shared<ShopOffer>(row.Id, row.SellItem, row.MaxNum,
                                                         row.BuyItem.value_or(Cfg::item::Simple{}), row.LimitType),
                      .ExchangedCount = static_cast<int32_t>(model.GetShopItemExchangedCount(row.Id)),
                      .OnClick = [this](int32_t id) { GetSystem<IGuildSystem>()->ExchangeShopItem(id); },
                      .UnlockConditions = row.UnlockConditions});
  return offers;
}

}  // namespace App::Runtime::View
